// Pages of item cells with a dot for each page, in their panel: the pack and the warehouse. It shows what the item
// model says; a cell is touched only where that has changed.
#pragma once

#include "base/kit/dottedList.h"
#include "client/items/backpack/gameItem.h"
#include "client/items/model/packData.h"

class SlotGrid : public engine::NineSlice {
  public:
    struct Look {
        Size panel;
        int columns = 5; // of four rows to a page
        SlotKind kind = SlotKind::Pack;
        int64_t cells = packData::PACK_CELLS;
        int64_t open = packData::PACK_CELLS; // from there on they are locked
        packData::Slots (*items)() = packData::getPackWuPingToPos;
    };
    static Ref<SlotGrid> create(const Look& look); // placed by its lower left corner

    void redraw();
    void showSlot(int64_t pos); // turns to its page
    int page() const { return pages_->list().getPageIndex(); }
    void setPagesVisible(bool visible) { pages_->setVisible(visible); } // a panel takes their place
    void setTurning(bool turns) { pages_->list().setScrollEnabled(turns); }

    gameItem& cell(int64_t pos) { return *cells_.at(pos); }
    Vec2 middleOf(int64_t pos) const;         // on the panel, once its page shows
    gameItem* cellAt(Vec2 screenPoint) const; // on the page that shows, if any does
    gameItem* itemAt(Vec2 screenPoint) const; // the finger must be on the picture

  private:
    Ref<Node> createPage(const Look& look);

    packData::Slots (*items_)() = nullptr;
    size_t perPage_ = 0;
    Ref<DottedList> pages_;
    std::vector<Ref<gameItem>> cells_; // by position
};

// Draws an item in a cell, or none, unless it shows that already.
void showItem(gameItem& cell, const packData::SlotEntry* item);
