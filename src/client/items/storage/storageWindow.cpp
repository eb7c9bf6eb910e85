#include "client/items/storage/storageWindow.h"

#include "base/common/SoundPlay.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/sendOnce.h"
#include "client/items/backpack/InventoryScreen.h"
#include "client/items/backpack/openInventory.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/model/packAlert.h"
#include "client/items/storage/storageData.h"

namespace {

class Storage : public InventoryScreen {
  public:
    Storage();
    void showStorageSlot(int64_t pos) override { storage_->showSlot(pos); }
    void choose(int64_t storedItemId); // what the button at the foot takes out; 0 for nothing

  protected:
    void draw() override;
    Node* targetAt(Vec2 screenPoint) override;
    bool hasSecondTap(Node& target) override { return !static_cast<gameItem&>(target).isLock(); }
    void tapped(Node& target) override;
    void doubleTapped(gameItem& item) override;
    bool dropped(gameItem& item, Vec2 screenPoint) override;
    void setTurning(bool turns) override;

  private:
    void offerSlots(int64_t last);

    Ref<SlotGrid> storage_;
    Ref<LButton> takeOut_;
    int64_t chosen_ = 0;
    int64_t open_ = 0; // cells without a lock
};

Weak<Storage> shown;

bool isStored(const gameItem& cell) { return cell.getItemInventoryType() == SlotKind::Storage; }

Storage::Storage() {
    open_ = storageData::getStorageCapacity();
    addTitleAndPurse(panel(), "ui/backpack/storage.png");
    addCloseButton(panel(), storageWindow::popScene);

    storage_ = SlotGrid::create({.panel = LEFT_PANEL,
                                 .columns = 4,
                                 .kind = SlotKind::Storage,
                                 .cells = packData::STORAGE_CELLS,
                                 .open = open_,
                                 .items = packData::getStorageWuPingToPos});
    panel().put(storage_, {LEFT, BOTTOM});
    takeOut_ = LButton::create("ui/common/advance_upSkin.png", {.down = "ui/common/advance_downSkin.png",
                                                                .disabled = "ui/common/advance_disabledSkin.png",
                                                                .caption = text("StorageWindow_Quchu")});
    takeOut_->setTapHandler([this] { storageWindow::clickQuChu(chosen_); });
    addButtonRow(*storage_, {takeOut_});
    choose(0);

    addPackButtons(storageWindow::popScene);

    readWhile(*this, NetPacketID::kArrangeInventoryID, packReceive::receiveArrangeInventory);
    readWhile(*this, NetPacketID::kMoveItemsID, packReceive::receiveMoveItems);
}

void Storage::draw() {
    InventoryScreen::draw();
    storage_->redraw();
    for (int64_t now = std::min(storageData::getStorageCapacity(), packData::STORAGE_CELLS); open_ < now; ++open_)
        storage_->cell(open_).unLock();
    if (!packData::getStorageItem(chosen_))
        choose(0);
}

void Storage::choose(int64_t storedItemId) {
    chosen_ = storedItemId;
    takeOut_->setEnabled(chosen_ != 0);
}

void Storage::setTurning(bool turns) {
    InventoryScreen::setTurning(turns);
    storage_->setTurning(turns);
}

// --- Taps

Node* Storage::targetAt(Vec2 point) {
    choose(0);
    gameItem* stored = storage_->cellAt(point);
    if (stored)
        return stored->getHasItem() || stored->isLock() ? stored : nullptr;
    return InventoryScreen::targetAt(point);
}

void Storage::tapped(Node& target) {
    auto& cell = static_cast<gameItem&>(target);
    if (cell.isLock()) {
        offerSlots(cell.getItemPos() + 1);
        return;
    }
    if (auto tip = storageData::getWuPingInfo(cell.getID()))
        packAlert::btnAlertFun(*tip, panel(), packAlert::getWordPos(cell));
    if (isStored(cell))
        choose(cell.getID());
}

void Storage::doubleTapped(gameItem& item) {
    if (isStored(item) ? storageWindow::clickQuChu(item.getID()) : storageWindow::clickCunRu(item.getID()))
        awaitMove(item);
}

// All locked cells up to the tapped one.
void Storage::offerSlots(int64_t last) {
    if (isAwaited(NetPacketID::kExpandInventoryID)) // the next ones have another price
        return;
    int64_t first = open_ + 1, count = last - open_;
    for (int64_t slot = first; slot <= last; ++slot)
        storage_->cell(slot - 1).addBorder2();
    auto unmark = [this, first, last] {
        for (int64_t slot = first; slot <= last; ++slot)
            storage_->cell(slot - 1).removeBorder2();
    };
    showMessage(format(text("StorageWindow_Tip"), storageData::priceOfSlots(first, last), count),
                {.owner = this,
                 .confirm =
                     [unmark, count] {
                         unmark();
                         sendOnce(NetPacketID::kExpandInventoryID, [count] {
                             ItemsRequestHandler::SendExpandInventoryPacket(Inventory::Warehouse, count);
                         });
                     },
                 .cancel = unmark,
                 .unanswered = unmark});
}

// --- Drops

bool Storage::dropped(gameItem& item, Vec2 point) {
    gameItem* target = storage_->cellAt(point);
    if (!target)
        target = pack().cellAt(point);
    if (!target || target == &item)
        return false;
    auto inventoryOf = [](const gameItem& cell) { return isStored(cell) ? Inventory::Warehouse : Inventory::Bag; };
    if (target->isLock()) // to a free cell instead, if it isn't there already
        return !isStored(item) && storageWindow::clickCunRu(item.getID());
    if (isStored(item) && !isStored(*target) && !target->getHasItem() &&
        target->getItemPos() >= playerInfo::getRoleGoodCapacity()) {
        showMessage(text("PackDataProxy_tipInvertoryFull"));
        return false;
    }
    ItemsRequestHandler::SendkMoveItemsPacket(
        {inventoryOf(item), item.getItemPos(), item.getID()},
        {inventoryOf(*target), target->getItemPos(), target->getHasItem() ? target->getID() : 0});
    target->removeItem();
    return true;
}

} // namespace

namespace storageWindow {

void pushScene() {
    SoundPlay::sceneSoundEffect(6);
    auto storage = engine::make<Storage>();
    shown = storage;
    openInventory::show(storage);
}

void popScene() {
    packAlert::alertClose();
    if (shown)
        shown->free();
}

bool clickCunRu(int64_t packItemId) {
    packAlert::alertClose();
    auto* item = packData::getPackItem(packItemId);
    const bool isFull = std::ssize(playerInfo::getRoleStorageGoodList()) >= storageData::getStorageCapacity();
    if (isFull)
        showMessage(text("StorageWindow_Tip2"));
    else if (item)
        ItemsRequestHandler::SendkMoveItemsPacket({Inventory::Bag, item->pos, packItemId}, {Inventory::Warehouse});
    return item && !isFull;
}

bool clickQuChu(int64_t storedItemId) {
    packAlert::alertClose();
    if (shown)
        shown->choose(0); // a second tap would ask for it again
    auto* item = packData::getStorageItem(storedItemId);
    const bool isFull = packData::isFull();
    if (isFull)
        showMessage(text("PackDataProxy_tipPackFull"));
    else if (item)
        ItemsRequestHandler::SendkMoveItemsPacket({Inventory::Warehouse, item->pos, storedItemId}, {Inventory::Bag});
    return item && !isFull;
}

} // namespace storageWindow
