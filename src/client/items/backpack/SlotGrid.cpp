#include "client/items/backpack/SlotGrid.h"

namespace {

constexpr int ROWS = 4;
constexpr float FIRST_X = 19, FIRST_Y = 424; // of the upper left cell
constexpr float STEP_X = 97, STEP_Y = 98;
constexpr float PAGES_Y = 112; // over the buttons at the foot of the panel

bool showsAlready(const gameItem& cell, const packData::SlotEntry& item) {
    return cell.getHasItem() && cell.getID() == item.wuPingId && cell.getCount() == item.count &&
           cell.getItmeImage() == item.image && cell.getChangeCardStatus() == item.changeCardStatus;
}

} // namespace

void showItem(gameItem& cell, const packData::SlotEntry* item) {
    if (item && showsAlready(cell, *item))
        return;
    cell.removeItem();
    if (item)
        cell.addItem(item->wuPingId, item->count, item->image, item->goodTempleId, item->changeCardStatus);
}

Ref<SlotGrid> SlotGrid::create(const Look& look) {
    auto grid = engine::make<SlotGrid>();
    grid->setFrame(engine::wholeOf(IMAGE("ui/common/sudoku3.png")), {10, 10, 31, 31});
    grid->setContentSize(look.panel);
    grid->setAnchor(0, 0);
    grid->items_ = look.items;
    grid->perPage_ = static_cast<size_t>(ROWS * look.columns);
    Size page{look.panel.width - 1, look.panel.height - PAGES_Y};
    grid->pages_ = DottedList::create(page, page);
    grid->pages_->setPosition(0, PAGES_Y);
    grid->addChild(grid->pages_);
    while (std::ssize(grid->cells_) < look.cells)
        grid->pages_->add(grid->createPage(look));
    grid->pages_->reload();
    grid->redraw();
    return grid;
}

Ref<Node> SlotGrid::createPage(const Look& look) {
    auto page = native::ZQDataListItem::create();
    for (int row = 0; row < ROWS; ++row)
        for (int column = 0; column < look.columns; ++column) {
            auto pos = static_cast<int64_t>(cells_.size());
            auto cell = gameItem::create({.pos = pos, .kind = look.kind, .isLock = pos >= look.open});
            cell->setPosition(FIRST_X + STEP_X * static_cast<float>(column),
                              FIRST_Y - PAGES_Y - STEP_Y * static_cast<float>(row));
            page->addChild(cell);
            cells_.push_back(cell);
        }
    return page;
}

void SlotGrid::redraw() {
    auto items = items_();
    for (size_t pos = 0; pos < cells_.size(); ++pos) {
        auto item = items.find(static_cast<int64_t>(pos));
        showItem(*cells_[pos], item == items.end() ? nullptr : &item->second);
    }
    gameItem::followItem();
}

void SlotGrid::showSlot(int64_t pos) {
    int page = 1 + static_cast<int>(pos / static_cast<int64_t>(perPage_));
    if (page != this->page())
        pages_->list().trunPage(page);
}

Vec2 SlotGrid::middleOf(int64_t pos) const {
    const gameItem& cell = *cells_.at(static_cast<size_t>(pos));
    return pages_->position() + cell.position() + Vec2{cell.width() / 2, cell.height() / 2};
}

gameItem* SlotGrid::cellAt(Vec2 screenPoint) const {
    if (!pages_->isVisible() || !pages_->list().holds(screenPoint))
        return nullptr;
    size_t first = static_cast<size_t>(page() - 1) * perPage_;
    for (size_t pos = first; pos < std::min(first + perPage_, cells_.size()); ++pos)
        if (cells_[pos]->holds(screenPoint))
            return cells_[pos].get();
    return nullptr;
}

gameItem* SlotGrid::itemAt(Vec2 screenPoint) const {
    gameItem* cell = cellAt(screenPoint);
    return cell && cell->getHasItem() && cell->itemImage()->holds(screenPoint) ? cell : nullptr;
}
