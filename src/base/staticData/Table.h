// A static table is described, not coded: its file, and which column fills which field.
//
//     Table<Career> carrerDataArr{"zhiye.csv", {{"mv2_ZhiYeID", &Career::id}, {"mv2_ZhiYeMing", &Career::name}}};
//
// It is read when somebody first asks for it, and kept. Its first columns are the keys, as many as its shape asks for:
// a row without a number in one of them is left out, and of two rows with the same keys the later one counts.
#pragma once

#include "base/staticData/shapes.h"
#include "native/CSVParse.h"

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <variant>

namespace tables {

std::optional<double> number(std::string_view cell); // blanks around it are allowed
std::optional<int64_t> whole(std::string_view cell); // without its fraction

// A column and the field that its cells go to; a key that the record does without has none.
template <typename Record>
struct Column {
    std::string name;
    std::variant<std::monostate, std::string Record::*, int64_t Record::*, std::optional<int64_t> Record::*,
                 double Record::*>
        field;
};

template <typename Record>
std::vector<Column<Record>> joined(std::vector<Column<Record>> columns, const std::vector<Column<Record>>& more) {
    columns.insert(columns.end(), more.begin(), more.end());
    return columns;
}

// What tables of all records have in common. It also knows every one of them, by its file.
class AnyTable {
  public:
    AnyTable(std::string file, std::vector<std::string> columns);
    AnyTable(const AnyTable&) = delete;
    virtual ~AnyTable();

    const std::string& file() const { return file_; }
    bool isLoaded() const { return isLoaded_; }
    void load(); // once; a missing file leaves the table empty

    static const std::vector<AnyTable*>& described();
    static void load(const std::string& file); // all that is described as being read from it

  protected:
    // The cells of one row, in the order of the columns.
    struct Row {
        const native::CSVParse& csv;
        const std::vector<std::optional<size_t>>& places;
        std::vector<size_t>& gaps; // by column, in how many rows a number is missing that each should have
        size_t number = 0;

        std::string_view text(size_t column) const;
        std::optional<int64_t> whole(size_t column) const { return tables::whole(text(column)); }
    };
    virtual void reserve(size_t rows) = 0;
    virtual void add(const Row& row) = 0;

  private:
    std::string file_;
    std::vector<std::string> columnNames_;
    bool isLoaded_ = false;
};

struct Amount { // the record of a table that has a bare number under each key
    int64_t value = 0;
};

// How many keys lead to the records of a shape, and how a record finds its place in it.
template <typename Shape>
constexpr size_t KEYS_OF = 0;
template <typename Inner>
constexpr size_t KEYS_OF<std::map<int64_t, Inner>> = 1 + KEYS_OF<Inner>;

template <typename Record>
void place(const Record*& slot, const Record& record, const int64_t*) {
    slot = &record;
}
template <typename Record>
void place(List<Record>& list, const Record& record, const int64_t*) {
    list.push_back(&record);
}
inline void place(int64_t& slot, const Amount& amount, const int64_t*) { slot = amount.value; }
template <typename Inner, typename Record>
void place(std::map<int64_t, Inner>& shape, const Record& record, const int64_t* keys) {
    place(shape.try_emplace(shape.end(), *keys)->second, record, keys + 1);
}

} // namespace tables

template <typename Record, typename Shape = ById<Record>>
class Table : public tables::AnyTable {
  public:
    // `complete` works out the fields that no column fills.
    Table(const std::string& file, std::vector<tables::Column<Record>> columns,
          std::function<void(Record&)> complete = {})
        : AnyTable("csv/" + file, namesOf(columns))
        , columns_(std::move(columns))
        , complete_(std::move(complete)) {}

    const Shape& all() {
        load();
        return shape_;
    }
    auto find(int64_t id) { return recordOf(all(), id); }
    auto find(int64_t id, int64_t second) {
        auto inner = find(id);
        return inner ? recordOf(*inner, second) : nullptr;
    }
    const std::vector<Record>& rows() { // in file order, also those that the shape leaves out
        load();
        return rows_;
    }
    const std::vector<Record>& loadedRows() const { return rows_; } // none before somebody has asked
    template <typename Field>
    std::map<Field, const Record*> by(Field Record::*field); // another way to the same records

  private:
    static std::vector<std::string> namesOf(const std::vector<tables::Column<Record>>& columns);
    void reserve(size_t rows) override { rows_.reserve(rows); }
    void add(const Row& row) override;
    void fill(Record& record, const Row& row, size_t column) const;

    std::vector<tables::Column<Record>> columns_;
    std::function<void(Record&)> complete_;
    std::vector<Record> rows_; // all at once reserved, so that they stay where they are
    Shape shape_;
};

template <typename Record, typename Shape>
void Table<Record, Shape>::add(const Row& row) {
    Record& record = rows_.emplace_back();
    for (size_t i = 0; i < columns_.size(); ++i)
        fill(record, row, i);
    if (complete_)
        complete_(record);

    int64_t keys[tables::KEYS_OF<Shape> + 1];
    for (size_t i = 0; i < tables::KEYS_OF<Shape>; ++i) {
        auto key = row.whole(i);
        if (!key)
            return;
        keys[i] = *key;
    }
    tables::place(shape_, record, keys);
}

template <typename Record, typename Shape>
void Table<Record, Shape>::fill(Record& record, const Row& row, size_t column) const {
    auto required = [&](auto value) {
        row.gaps[column] += !value;
        return value.value_or(0);
    };
    const auto& field = columns_[column].field;
    if (auto text = std::get_if<std::string Record::*>(&field))
        record.*(*text) = row.text(column);
    else if (auto whole = std::get_if<int64_t Record::*>(&field))
        record.*(*whole) = required(row.whole(column));
    else if (auto optional = std::get_if<std::optional<int64_t> Record::*>(&field))
        record.*(*optional) = row.whole(column);
    else if (auto number = std::get_if<double Record::*>(&field))
        record.*(*number) = required(tables::number(row.text(column)));
}

template <typename Record, typename Shape>
template <typename Field>
std::map<Field, const Record*> Table<Record, Shape>::by(Field Record::*field) {
    std::map<Field, const Record*> index;
    for (const Record& record : rows())
        index[record.*field] = &record;
    return index;
}

template <typename Record, typename Shape>
std::vector<std::string> Table<Record, Shape>::namesOf(const std::vector<tables::Column<Record>>& columns) {
    std::vector<std::string> names;
    names.reserve(columns.size());
    for (const auto& column : columns)
        names.push_back(column.name);
    return names;
}
