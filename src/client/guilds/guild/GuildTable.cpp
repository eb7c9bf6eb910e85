#include "client/guilds/guild/GuildTable.h"

#include "base/common/GameString.h"
#include "base/kit/putLine.h"

namespace {
constexpr size_t PER_PAGE = 5;
constexpr float HEADER = 36, GAP = 4;
} // namespace

GuildTable::GuildTable(Size size, std::span<const Column> columns)
    : columns_(columns) {
    setContentSize(size);
    auto header = Node::create();
    header->setContentSize(size.width, HEADER);
    put(header, {0, size.height - HEADER});
    for (size_t column = 0; column < columns.size(); ++column)
        write(*header, column, text(columns[column].caption), ccLYELLOW);
}

void GuildTable::showRows(size_t count, const std::function<Ref<Node>(size_t row, Size size)>& createRow) {
    const Size view{width(), height() - HEADER};
    const float rowHeight = view.height / PER_PAGE;
    pages_ = native::ZQDataList::create(view, view, true);
    for (size_t first = 0; first < count; first += PER_PAGE) {
        auto page = native::ZQDataListItem::create();
        for (size_t row = first; row < std::min(first + PER_PAGE, count); ++row)
            page->put(createRow(row, {view.width, rowHeight - GAP}),
                      {0, view.height - static_cast<float>(row - first + 1) * rowHeight + GAP}, {.anchor = {{0, 0}}});
        pages_->addDataItem(page);
    }
    pages_->reloadData();
    put(pages_, {0, 0}, {.anchor = {{0, 0}}});
}

engine::Label& GuildTable::write(Node& row, size_t column, const std::string& words, Color3 color) const {
    const Column& place = columns_[column];
    return putLine(row, words, {row.width() * place.middle, row.height() / 2}, row.width() * place.width, FONT_SMM_SIZE,
                   color);
}

void GuildTable::rewrite(engine::Label& cell, size_t column, const std::string& words) const {
    setLine(cell, words, width() * columns_[column].width);
}

std::string arenaRankText(int64_t rank) {
    constexpr int64_t LAST = 100000;
    return std::to_string(rank > LAST ? 0 : rank + 1);
}
