#include "base/common/GameFilterWords.h"
#include "base/common/GameString.h"
#include "base/common/UtilityFunction.h"
#include "engine/files.h"

#include <gtest/gtest.h>

using namespace UtilityFunction;

namespace {

TEST(UtilityFunction, ShortensNumbersByTheirLength) {
    GameString::read("Common_wan7=K\nCommon_wan10=M\nCommon_wan13=00M");
    struct {
        FormatValue number;
        const char* shown;
    } cases[] = {{0, "0"},
                 {9999, "9999"},
                 {"250", "250"},
                 {10000, "10K"},
                 {99999999, "99999K"},
                 {100000000, "100M"},
                 {1234567890123, "1234500M"},
                 {-12345, "-12K"}};
    for (auto& [number, shown] : cases)
        EXPECT_EQ(numFormat(number), shown);
}

TEST(UtilityFunction, FindsBannedWordsAnywhere) {
    engine::files::setResourceFolders({"resources"});
    const auto& words = GameFilterWords::words();
    ASSERT_GT(words.size(), 1U);
    EXPECT_EQ(filterChat("a" + words[1] + "b" + words[1] + words[0]), "a***b******");
    EXPECT_EQ(filterChat("Selamat pagi"), "Selamat pagi");
    EXPECT_EQ(filterCreateRole("x" + words[1] + words[0]), words[0]);
    EXPECT_EQ(filterCreateRole("Naga"), std::nullopt);
}

} // namespace
