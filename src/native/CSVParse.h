// A table with a header row, read by column name.
//
// Cells are separated by commas, rows by line ends of any kind; an empty line is no row. A cell in quotes may hold
// both, and a quote when it is doubled.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace native {

class CSVParse {
  public:
    // A resource name or a full path; a missing file gives an empty table and a log line.
    static CSVParse open(const std::string& file);
    static CSVParse parse(std::string content);

    size_t rowCount() const; // with the header
    std::optional<size_t> column(std::string_view name) const;
    // Row 0 is the header. A cell that is not there is empty.
    std::string_view cell(size_t row, size_t column) const;
    std::string_view value(std::string_view columnName, size_t row) const;

  private:
    std::unique_ptr<std::string> content_; // the cells point into it, also after a move
    std::vector<std::string_view> cells_;
    std::vector<size_t> rows_; // where each begins in cells_, and the end
    std::unordered_map<std::string, size_t> columns_;
};

} // namespace native
