#include "client/contests/championship/ContestTable.h"

#include "base/kit/putLine.h"

namespace {
constexpr float HEADER = 36, ROW_HEIGHT = 52, GAP = 4, MARGIN = 6;
}

ContestTable::ContestTable(std::vector<Column> columns, float height)
    : columns_(std::move(columns)) {
    float width = 0;
    bool isTitled = false;
    for (const Column& column : columns_) {
        putLine(*this, column.title, {width + column.width / 2, height - HEADER / 2}, column.width, FONT_SMM_SIZE,
                ccLYELLOW);
        width += column.width;
        isTitled |= !column.title.empty();
    }
    setContentSize({width, height});
    setAnchor(0, 0);
    list_ = native::ZQDataList::create({width, height - (isTitled ? HEADER : 0)}, {width, ROW_HEIGHT}, false);
    list_->setVerticalFillOrder(true);
    addChild(list_);
    empty_ = &putLine(*this, "", {width / 2, height / 2}, width);
}

void ContestTable::show(const std::vector<Row>& rows, const std::string& whenEmpty) {
    setLine(*empty_, rows.empty() ? whenEmpty : "", width() - 2 * MARGIN);
    list_->removeAll();
    for (const Row& cells : rows)
        list_->addDataItem(rowOf(cells));
    list_->reloadData();
}

Ref<Node> ContestTable::rowOf(const Row& cells) const {
    auto row = native::ZQDataListItem::create();
    const Size size{width(), ROW_HEIGHT};
    row->setContentSize(size);
    row->put(engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, {size.width, size.height - GAP}),
             {size.width / 2, size.height / 2});
    float x = 0;
    for (size_t i = 0; i < cells.size(); ++i) {
        const float room = columns_[i].width;
        if (const auto& cell = cells[i]) {
            cell->setScale(std::min(1.0F, (room - 2 * MARGIN) / std::max(1.0F, cell->width())));
            row->put(cell, {x + room / 2, size.height / 2}, {.anchor = {{0.5F, 0.5F}}});
        }
        x += room;
    }
    return row;
}

Ref<Node> ContestTable::words(const std::string& text, Color3 color) {
    auto label = engine::Label::create(text, {.size = FONT_SMM_SIZE});
    label->setColor(color);
    return label;
}

Ref<engine::MenuItem> ContestTable::link(const std::string& text, Color3 color) {
    auto label = engine::Label::create(text, {.size = FONT_SMM_SIZE, .underline = true});
    label->setColor(color);
    return engine::MenuItem::ofLabel(label);
}
