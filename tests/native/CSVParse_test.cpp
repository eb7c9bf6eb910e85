#include "native/CSVParse.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using native::CSVParse;
using Rows = std::vector<std::vector<std::string>>;

static Rows cellsOf(const CSVParse& table) {
    Rows rows;
    for (size_t row = 0; row < table.rowCount(); ++row) {
        auto& cells = rows.emplace_back();
        for (size_t column = 0; column < 3; ++column)
            cells.emplace_back(table.cell(row, column));
    }
    return rows;
}

TEST(CSVParse, CutsRowsAndCells) {
    struct Case {
        const char* name;
        std::string content;
        Rows rows;
    };
    for (const auto& [name, content, rows] : std::vector<Case>{
             {"line ends of any kind",
              "a,b,c\n1,2,3\r\n4,5,6\r7,8,9",
              {{"a", "b", "c"}, {"1", "2", "3"}, {"4", "5", "6"}, {"7", "8", "9"}}},
             {"empty lines are no rows", "\na,b,c\n\n\r\n,,\n", {{"a", "b", "c"}, {"", "", ""}}},
             {"a short row has empty cells", "a,b,c\n1\n", {{"a", "b", "c"}, {"1", "", ""}}},
             {"quotes hold commas, line ends and quotes",
              "\"a,b\",\"x\n\"\"y\"\"\",\"\"\n1,2,3",
              {{"a,b", "x\n\"y\"", ""}, {"1", "2", "3"}}},
             {"quotes inside a cell are text", "5\" pipe,\"ab\"cd,", {{"5\" pipe", "abcd", ""}}},
             {"a quote that never ends", "a,\"b\nc,d", {{"a", "b\nc,d", ""}}},
             {"a mark for the byte order",
              "\xEF\xBB\xBF"
              "a,b,c",
              {{"a", "b", "c"}}},
             {"nothing at all", "", {}},
         })
        EXPECT_EQ(cellsOf(CSVParse::parse(content)), rows) << name;
}

TEST(CSVParse, AnswersByColumnNameAlsoAfterAMove) {
    CSVParse moved = std::move(*std::make_unique<CSVParse>(CSVParse::parse("id,name\n7,Wira\n")));
    EXPECT_EQ(moved.value("name", 1), "Wira");
    EXPECT_EQ(moved.value("Name", 1), "");
    EXPECT_EQ(moved.value("name", 2), "");
    EXPECT_EQ(CSVParse::open("csv/none.csv").rowCount(), 0U);
}
