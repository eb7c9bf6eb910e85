// Lets the player handle what lies in a grid: a tap tells of an item, and one that he holds for a moment follows his
// finger to another cell. It lies behind the pages, which see a swipe first:
//     grid->put(engine::make<DragTool>(*grid, tellOf, exchange), {0, 0}, {.z = -1});
#pragma once

#include "client/items/backpack/SlotGrid.h"

class DragTool : public Node {
  public:
    using ClickHandler = std::function<void(gameItem& clicked)>;
    using MoveEndHandler = std::function<void(gameItem& moved, gameItem& target)>;
    DragTool(SlotGrid& grid, ClickHandler click, MoveEndHandler moveEnd);

  private:
    bool onTouch(const engine::Touch& touch);
    void lift();
    void putDown();
    void release(Vec2 point);

    SlotGrid& grid_;
    ClickHandler click_;
    MoveEndHandler moveEnd_;
    Weak<gameItem> selected_; // under the finger when it came down
    bool hasMoved_ = false;
    Ref<engine::Sprite> moving_; // the item's picture, while it follows the finger
    Vec2 finger_;
};
