// The page of one hero: what he wears around his figure, his experience and his attributes.
#pragma once

#include "client/items/backpack/gameItem.h"
#include "client/items/model/packData.h"
#include "native/ZQDataList.h"

class roleItem : public native::ZQDataListItem {
  public:
    static constexpr Size SIZE{412, 432};
    static Ref<roleItem> create(int64_t heroId); // of the player

    void redraw();
    gameItem* cellAt(Vec2 screenPoint) const;
    Node& figure() const { return *figure_; } // what is dropped there, he wears

  protected:
    void build(const packData::RoleSheet& hero); // all but what show() fills in
    void show(const packData::RoleSheet& hero, const packData::Slots& worn);
    const std::vector<Ref<gameItem>>& cells() const { return cells_; }

  private:
    void addCells();
    void addFigure(const packData::RoleSheet& hero);
    void addAttributes(const packData::RoleSheet& hero);

    int64_t heroId_ = 0;
    std::vector<Ref<gameItem>> cells_; // that of a slot has its category as its position
    Ref<Node> figure_;
    Ref<Node> bar_; // experience
    Ref<engine::Label> name_, experience_;
    std::vector<Ref<engine::Label>> values_;
};
