// The list of pictures to make, one a row: path, width, height, kind, look and, for a path with "*", the names it is
// made for: words, ranges as 1..9, and columns of the data tables as @file:column.
#pragma once

#include <optional>
#include <string>
#include <vector>

namespace art {

struct Row {
    std::string path;
    int width = 0;
    int height = 0;
    std::string kind;
    std::string look;
    std::string names;
};

class List {
  public:
    explicit List(const std::string& resources); // the folder with pictures.tsv and csv/

    std::vector<Row> all() const;                           // patterns turned into the names they are made for
    std::optional<Row> find(const std::string& path) const; // also a name that only a pattern covers

  private:
    std::vector<std::string> names(const std::string& description) const;

    std::string resources_;
    std::vector<Row> rows_;
};

std::vector<std::string> wordsAndRanges(const std::string& description); // "1..3 a" are 1, 2, 3 and a

// The rows of a table whose cells are parted by tabs, without its heading.
std::vector<std::vector<std::string>> readTable(const std::string& file);

} // namespace art
