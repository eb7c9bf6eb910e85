// A table of 100,000 rows read into its records, against a pass that cuts the same file into fields and keeps nothing.
#include "bench/compare.h"

#include "base/staticData/Table.h"
#include "engine/files.h"

#include <filesystem>
#include <fmt/format.h>
#include <malloc.h>
#include <stdexcept>

namespace {

constexpr int ROWS = 100'000;

struct Item {
    int64_t id = 0;
    std::string name;
    int64_t category = 0;
    std::string description;
    int64_t level = 0, stack = 0, price = 0, icon = 0;
    std::optional<int64_t> rating;
};

std::string itemFile() {
    std::string text = "ItemID,Name,CategoryID,Description,RequiredLevel,StackUpper,Price,IconID,Rating\n";
    for (int id = 1; id <= ROWS; ++id)
        text += fmt::format("{},Pil Kekuatan {},7,\"Menambah kekuatan, tetapi kurang setiap kali\",{},99,{},{},{}\n",
                            id, id, id % 100, id * 3, id, id % 2 ? "4" : "");
    return text;
}

size_t recordsOf(const std::string& file) {
    Table<Item> items{file,
                      {{"ItemID", &Item::id},
                       {"Name", &Item::name},
                       {"CategoryID", &Item::category},
                       {"Description", &Item::description},
                       {"RequiredLevel", &Item::level},
                       {"StackUpper", &Item::stack},
                       {"Price", &Item::price},
                       {"IconID", &Item::icon},
                       {"Rating", &Item::rating}}};
    return items.all().size();
}

// Reads the file and finds where each field begins and ends, quotes and all.
size_t fieldsOf(const std::string& file) {
    const std::string text = engine::files::read(engine::files::find("csv/" + file)).value();
    size_t fields = 0;
    bool isQuoted = false;
    for (char c : text) {
        isQuoted ^= c == '"';
        fields += !isQuoted && (c == ',' || c == '\n');
    }
    return fields;
}

// Memory stays with the program between the runs: what fresh pages cost differs tenfold from machine to machine, and a
// table is read once.
void keepMemory() {
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, 1 << 30);
    mallopt(M_TOP_PAD, 256 << 20);
}

} // namespace

int main() {
    keepMemory();
    const std::string folder = std::filesystem::temp_directory_path() / "tables_bench/";
    engine::files::setResourceFolders({folder});
    engine::files::write(folder + "csv/items.csv", itemFile());

    if (recordsOf("items.csv") != ROWS || fieldsOf("items.csv") != (ROWS + 1) * 9)
        throw std::runtime_error("the table was not read whole");
    bool isFast = bench::compare(
        "a table of 100,000 rows into records", 5, [] { recordsOf("items.csv"); }, [] { fieldsOf("items.csv"); });
    std::filesystem::remove_all(folder);
    return isFast ? 0 : 1;
}
