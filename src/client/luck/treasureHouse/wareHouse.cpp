/*
 * Shows the warehouse as a grid of cells with a line for its capacity and two buttons, one to take
 * everything and one to order it. It holds no stock of its own: stored() translates the data of
 * treasureData for the grid. Each action sends a request with redraw() as its Done, so the window
 * changes after the server has agreed. A weak reference to the open window lets refresh() reach it
 * from outside.
 */
#include "client/luck/treasureHouse/wareHouse.h"

#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "client/items/backpack/gameItem.h"
#include "client/items/model/packAlert.h"
#include "client/items/rewards/reward.h"
#include "client/luck/treasureHouse/DragTool.h"
#include "client/luck/treasureHouse/treasureData.h"

namespace {

using namespace treasureData;

constexpr Size WINDOW{571, 636}, GRID{520, 537};
constexpr float GRID_Y = 22, TITLE_Y = 594, BUTTONS_Y = 18;

// The grid counts its cells from 0, the warehouse its slots from 1. stored() makes the opposite
// shift.
int64_t slotOf(const gameItem& cell) { return cell.getItemPos() + 1; }

packData::Slots stored() {
    packData::Slots slots;
    for (const auto& [slot, stack] : getWareData()) {
        // An item that the table does not know still fills its cell, with icon 0.
        const auto* good = packData::getGoodTemple(stack.itemID);
        slots[slot - 1] = {.wuPingId = stack.itemID,
                           .goodTempleId = stack.itemID,
                           .image = iconOf(good ? good->iconId : 0),
                           .count = stack.num};
    }
    return slots;
}

class WareHouse : public ModalWindow {
  public:
    WareHouse();
    void redraw();

  private:
    void addButton(const std::string& caption, float x, std::function<void()> act);
    void tellOf(gameItem& cell);

    Ref<SlotGrid> grid_ = SlotGrid::create(
        {.panel = GRID, .kind = SlotKind::Other, .cells = WARE_SLOTS, .open = WARE_SLOTS, .items = stored});
    // Points to the line put on the grid in the constructor; it is not owned here.
    engine::Label* capacity_ = nullptr;
};

// Becomes empty when the window is gone, which refresh() relies on.
Weak<WareHouse> shown;

WareHouse::WareHouse()
    : ModalWindow({.size = WINDOW, .closeImage = "ui/common/smallClose_downSkip.png"}) {
    panel().put(engine::Sprite::create("ui/treasure/wareTitle.png"), {WINDOW.width / 2, TITLE_Y});
    panel().put(grid_, {(WINDOW.width - GRID.width) / 2, GRID_Y});
    // The first handler gets a single cell and shows its tip; the second gets two and asks the
    // server to exchange them. Nothing is swapped on the screen before the answer.
    grid_->put(engine::make<DragTool>(
                   *grid_, [this](gameItem& cell) { tellOf(cell); },
                   [this](gameItem& moved, gameItem& target) {
                       sendExchangePacket(*this, slotOf(moved), slotOf(target), [this] { redraw(); });
                   }),
               {0, 0}, {.z = -1});
    capacity_ = &putLine(*grid_, "", {GRID.width / 2, BUTTONS_Y + 25}, 170);
    addButton(text("Treasure_PickAll"), 20, [this] {
        // With nothing stored no request is sent.
        if (!getWareData().empty())
            sendPickAllPacket(*this, [this] { redraw(); });
    });
    addButton(text("Treasure_Order"), GRID.width - 170, [this] { sendOrderPacket(*this, [this] { redraw(); }); });
    redraw();
}

void WareHouse::addButton(const std::string& caption, float x, std::function<void()> act) {
    auto button =
        LButton::create("ui/common/bigBtn_upSkin.png",
                        {.down = "ui/common/bigBtn_downSkin.png", .caption = caption, .fontSize = FONT_SMM_SIZE});
    button->setTapHandler(std::move(act));
    grid_->put(button, {x, BUTTONS_Y}, {.z = 1});
}

void WareHouse::redraw() {
    grid_->redraw();
    // Counts the slots in use, not the items: 3 stacks of 50 show as 3 of 200.
    setLine(*capacity_, format(text("Treasure_Capcity"), getWareData().size(), WARE_SLOTS), 170);
}

void WareHouse::tellOf(gameItem& cell) {
    auto tip = itemReward(cell.getID(), cell.getCount()).tip();
    if (!tip)
        return;
    // The slot is worked out now and kept by value, so the button does not depend on the cell
    // still being there or holding the same place when it is tapped.
    tip->buttonTab = {{text("Treasure_Pick"), [this, slot = slotOf(cell)] {
                           packAlert::alertClose();
                           sendPickPacket(*this, slot, [this] { redraw(); });
                       }}};
    packAlert::btnAlertFun(*tip, panel(), packAlert::getWordPos(cell));
}

} // namespace

void wareHouse::createWindow() { shown = openWindow<WareHouse>(); }

void wareHouse::refresh() {
    if (shown)
        shown->redraw();
}
