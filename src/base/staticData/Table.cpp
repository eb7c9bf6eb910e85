#include "base/staticData/Table.h"

#include "engine/log.h"
#include "engine/readText.h"

#include <cmath>

namespace tables {

namespace {

std::vector<AnyTable*>& registry() {
    static std::vector<AnyTable*> tables;
    return tables;
}

} // namespace

std::optional<double> number(std::string_view cell) { return engine::numberIn(engine::withoutBlanks(cell)); }

std::optional<int64_t> whole(std::string_view cell) {
    if (auto value = engine::wholeIn(engine::withoutBlanks(cell)))
        return value;
    constexpr double LIMIT = 9e18; // beyond it no int64_t holds the number
    auto value = number(cell);
    return value && std::abs(*value) < LIMIT ? std::optional(static_cast<int64_t>(*value)) : std::nullopt;
}

AnyTable::AnyTable(std::string file, std::vector<std::string> columns)
    : file_(std::move(file))
    , columnNames_(std::move(columns)) {
    registry().push_back(this);
}

AnyTable::~AnyTable() { std::erase(registry(), this); }

const std::vector<AnyTable*>& AnyTable::described() { return registry(); }

void AnyTable::load(const std::string& file) {
    for (AnyTable* table : registry())
        if (table->file() == file)
            table->load();
}

void AnyTable::load() {
    if (std::exchange(isLoaded_, true))
        return;
    auto csv = native::CSVParse::open(file_);
    std::vector<std::optional<size_t>> places;
    for (const std::string& name : columnNames_) {
        places.push_back(csv.column(name));
        if (!places.back() && csv.rowCount() > 0)
            engine::log("{} has no column {}", file_, name);
    }
    reserve(csv.rowCount());
    std::vector<size_t> gaps(columnNames_.size());
    for (size_t row = 1; row < csv.rowCount(); ++row)
        add({csv, places, gaps, row});
    for (size_t i = 0; i < gaps.size(); ++i)
        if (gaps[i] > 0 && places[i])
            engine::log("{}: no number in {} of {} rows", file_, columnNames_[i], gaps[i]);
}

std::string_view AnyTable::Row::text(size_t column) const {
    return places[column] ? csv.cell(number, *places[column]) : std::string_view{};
}

} // namespace tables
