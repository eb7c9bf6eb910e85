#include "native/CSVParse.h"

#include "engine/files.h"
#include "engine/log.h"

namespace native {

namespace {

bool endsCell(char c) { return c == ',' || c == '\n' || c == '\r'; }

// The text of a quoted cell, moved together where quotes were doubled; `at` goes from its opening quote to its end.
std::string_view quotedCell(std::string& content, size_t& at) {
    size_t from = ++at, to = from;
    for (; at < content.size(); ++at) {
        if (content[at] == '"' && (++at >= content.size() || content[at] != '"'))
            break;
        content[to++] = content[at];
    }
    while (at < content.size() && !endsCell(content[at])) // what follows the closing quote belongs to the cell
        content[to++] = content[at++];
    return std::string_view(content).substr(from, to - from);
}

std::string_view nextCell(std::string& content, size_t& at) {
    if (at < content.size() && content[at] == '"')
        return quotedCell(content, at);
    size_t from = at;
    while (at < content.size() && !endsCell(content[at]))
        ++at;
    return std::string_view(content).substr(from, at - from);
}

} // namespace

CSVParse CSVParse::open(const std::string& file) {
    auto content = engine::files::read(engine::files::find(file));
    if (!content)
        engine::log("no table {}", file);
    return parse(std::move(content).value_or(""));
}

CSVParse CSVParse::parse(std::string text) {
    CSVParse table;
    table.content_ = std::make_unique<std::string>(std::move(text));
    std::string& content = *table.content_;
    constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";
    for (size_t at = content.starts_with(BYTE_ORDER_MARK) ? BYTE_ORDER_MARK.size() : 0; at < content.size(); ++at) {
        if (content[at] == '\n' || content[at] == '\r')
            continue;
        table.rows_.push_back(table.cells_.size());
        table.cells_.push_back(nextCell(content, at));
        while (at < content.size() && content[at] == ',')
            table.cells_.push_back(nextCell(content, ++at));
    }
    table.rows_.push_back(table.cells_.size());
    for (size_t i = 0; table.rowCount() > 0 && i < table.rows_[1]; ++i)
        table.columns_.emplace(table.cells_[i], i);
    return table;
}

size_t CSVParse::rowCount() const { return rows_.size() - 1; }

std::optional<size_t> CSVParse::column(std::string_view name) const {
    auto found = columns_.find(std::string(name));
    return found == columns_.end() ? std::nullopt : std::optional(found->second);
}

std::string_view CSVParse::cell(size_t row, size_t column) const {
    return row < rowCount() && column < rows_[row + 1] - rows_[row] ? cells_[rows_[row] + column] : std::string_view{};
}

std::string_view CSVParse::value(std::string_view columnName, size_t row) const {
    auto at = column(columnName);
    return at ? cell(row, *at) : std::string_view{};
}

} // namespace native
