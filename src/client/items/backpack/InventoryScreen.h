// What the bag, the warehouse and the merchants have in common: the window with the pack at its right, and one way to
// touch the items in it.
//
//     a tap         tells about the item, once it can't be the first of two
//     two taps      do at once what the item is for
//     holding it    lifts it; it follows the finger until it is dropped, and the pages stand still
//     a swipe       turns the page and does nothing else
//
// A screen derives from this, adds its left part to panel(), and says what its taps and drops mean:
//
//     class Storage : public InventoryScreen { … };
//     openInventory::show(engine::make<Storage>());
#pragma once

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "client/items/backpack/SlotGrid.h"

class InventoryScreen : public LBaseDlg {
  public:
    InventoryScreen();
    InventoryScreen(const SlotGrid::Look& pack, float packX); // with other items, or another place for them

    Node& panel() const { return bgSprite(); }
    SlotGrid& pack() const { return *pack_; }

    // --- What readers tell it (openInventory.h)
    void redraw();
    virtual void showStorageSlot(int64_t) {}
    virtual void heroLeft(int64_t) {}

  protected:
    virtual void draw() { pack_->redraw(); } // all it shows of items and heroes

    // --- The window's parts
    static constexpr float LEFT = 25, BOTTOM = 20;
    static constexpr Size LEFT_PANEL{413, 537}, PACK_PANEL{520, 537};
    Node& addLeftPanel();
    static Ref<LButton> smallButton(const std::string& caption);
    static Ref<Node> addButtonRow(Node& panel, const std::vector<Ref<LButton>>& buttons); // at its foot
    void addPackButtons(void (*leave)()); // back to the bag, and one that arranges the pack

    // --- Its touches
    // What a press takes: the cell of an item, something else to tap, or nothing. This knows the pack's items.
    virtual Node* targetAt(Vec2 screenPoint);
    virtual bool hasSecondTap(Node&) { return true; } // otherwise a tap counts without delay
    virtual void tapped(Node& target) = 0;
    virtual void doubleTapped(gameItem& item) = 0;
    // Whether the server was asked to move it: its cell stays empty meanwhile. Otherwise it lies there again at once.
    virtual bool dropped(gameItem& item, Vec2 screenPoint) = 0;
    virtual void setTurning(bool turns) { pack_->setTurning(turns); } // the pages of all its lists

    void awaitMove(gameItem& item); // asked for by taps: its cell stays empty, as after a drop
    void forgetTaps();              // also those that wait for a second one

  private:
    // InventoryScreen_touch.cpp
    bool onTouch(const engine::Touch& touch);
    void press(const engine::Touch& touch);
    void release(Vec2 point);
    void answerTaps();
    void lift();
    void putDown();
    void follow(Vec2 point);

    Ref<SlotGrid> pack_;

    Weak<Node> target_;   // of the last press
    int64_t item_ = 0;    // that lay there
    int taps_ = 0;        // on it, not answered yet
    double firstTap_ = 0; // when the first of them ended
    bool hasMoved_ = false;
    Vec2 finger_;
    Weak<gameItem> lifted_;
    Ref<engine::Sprite> ghost_;
};
