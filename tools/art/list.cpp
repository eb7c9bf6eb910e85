/*
 * Loads the table of pictures and answers which are to be made and how. Rows are kept as written,
 * patterns included; all turns patterns into single paths by way of names and wordsAndRanges, and
 * takes each such path's row from find, so that both agree on which row counts.
 */
#include "list.h"

#include "pixels.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

namespace art {

namespace {

std::vector<std::string> split(const std::string& line, char mark) {
    // Gives at least one cell, even for an empty line. Quotes are dropped and shield the mark
    // between them: with a comma as mark, a,"b,c", makes three cells: a, then b,c and an empty
    // one.
    std::vector<std::string> cells(1);
    bool isQuoted = false;
    for (char c : line)
        if (c == '"')
            isQuoted = !isQuoted;
        else if (c == mark && !isQuoted)
            cells.emplace_back();
        else if (c != '\r')
            cells.back() += c;
    return cells;
}

} // namespace

std::vector<std::vector<std::string>> readTable(const std::string& file) {
    std::ifstream in(file);
    if (!in)
        throw std::runtime_error("can't read " + file);
    std::vector<std::vector<std::string>> rows;
    std::string line;
    std::getline(in, line);
    while (std::getline(in, line))
        if (!line.empty() && line[0] != '#')
            rows.push_back(split(line, '\t'));
    return rows;
}

List::List(const std::string& resources)
    : resources_(resources) {
    for (auto& cells : readTable(resources + "/pictures.tsv")) {
        // Missing cells at the end become empty and surplus ones go. Width and height still have
        // to start with a number, or stoi throws.
        cells.resize(6);
        rows_.push_back({cells[0], std::stoi(cells[1]), std::stoi(cells[2]), cells[3], cells[4], cells[5]});
    }
}

std::vector<std::string> wordsAndRanges(const std::string& description) {
    std::vector<std::string> found;
    std::istringstream words(description);
    for (std::string word; words >> word;)
        if (size_t dots = word.find(".."); dots == word.npos)
            found.push_back(word);
        else
            for (int i = std::stoi(word), last = std::stoi(word.substr(dots + 2)); i <= last; ++i)
                found.push_back(std::to_string(i));
    return found;
}

std::vector<std::string> List::names(const std::string& description) const {
    std::vector<std::string> found;
    for (const std::string& word : wordsAndRanges(description)) {
        if (word[0] == '@') {
            size_t colon = word.find(':');
            std::ifstream in(resources_ + "/csv/" + word.substr(1, colon - 1));
            std::string line;
            std::getline(in, line);
            auto heading = split(line, ',');
            // An unknown column gets the number of headings as its index, which the size check
            // below turns into no names for rows no longer than the heading.
            size_t column = std::find(heading.begin(), heading.end(), word.substr(colon + 1)) - heading.begin();
            while (std::getline(in, line))
                if (auto cells = split(line, ','); column < cells.size() && !cells[column].empty())
                    found.push_back(cells[column]);
        } else {
            found.push_back(word);
        }
    }
    return found;
}

std::vector<Row> List::all() const {
    // Keeps one row a path and sorts them by path.
    std::map<std::string, Row> made;
    for (const Row& row : rows_) {
        size_t star = row.path.find('*');
        if (star == row.path.npos)
            made[row.path] = row;
        else
            for (const std::string& name : names(row.names))
                if (std::string path = row.path.substr(0, star) + name + row.path.substr(star + 1); !made.count(path))
                    made[path] = *find(path);
    }
    std::vector<Row> rows;
    for (auto& [path, row] : made)
        rows.push_back(row);
    return rows;
}

std::optional<Row> List::find(const std::string& path) const {
    const Row* best = nullptr;
    for (const Row& row : rows_)
        if (fits(row.path, path) && (!best || row.path.find('*') == row.path.npos ||
                                     (best->path.find('*') != best->path.npos && row.path.size() > best->path.size())))
            best = &row;
    if (!best)
        return {};
    Row found = *best;
    // The copy gets the path asked for in place of the pattern; the stored row stays as it is.
    found.path = path;
    return found;
}

} // namespace art
