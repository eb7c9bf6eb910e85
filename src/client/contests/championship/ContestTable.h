// The table in most of a championship's windows: titles over its columns, and rows that scroll.
//
//     table_->show({{ContestTable::words("1"), ContestTable::words("Awang", ccRED)}, …});
#pragma once

#include "base/lib/Common.h"
#include "engine/menu.h"
#include "native/ZQDataList.h"

class ContestTable : public Node {
  public:
    struct Column {
        std::string title;
        float width = 0;
    };
    ContestTable(std::vector<Column> columns, float height); // placed by its lower left corner

    using Row = std::vector<Ref<Node>>; // a cell for each column, or none; drawn smaller where it is too wide
    void show(const std::vector<Row>& rows, const std::string& whenEmpty = ""); // in place of those before

    static Ref<Node> words(const std::string& text, Color3 color = ccWHITE);
    static Ref<engine::MenuItem> link(const std::string& text, Color3 color);

  private:
    Ref<Node> rowOf(const Row& cells) const;

    std::vector<Column> columns_;
    Ref<native::ZQDataList> list_;
    engine::Label* empty_ = nullptr;
};
