#include "client/items/backpack/rolePackLayer.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/lib/ControlHelper.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/sendOnce.h"
#include "client/items/backpack/Bag.h"
#include "client/items/backpack/openInventory.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/model/packAlert.h"

namespace rolePackLayer {

void pushScene() {
    if (isOpen())
        return;
    playerInfo::dispatchEvent(Event_BagOpens);
    auto bag = engine::make<Bag>();
    ControlHelper::addPopFunc(*bag, popScene);
    openInventory::show(bag);
}

void popScene() {
    packAlert::alertClose();
    if (Bag* bag = Bag::open())
        bag->free();
}

void btnClosed() {
    Bag::guideAway();
    popScene();
}

bool isOpen() { return Bag::open() != nullptr; }

// --- Worn equipment

namespace {

// Until the answer comes, or for so long, nothing else is put on or taken off.
void awaitDressing() {
    constexpr double PATIENCE = 10;
    constexpr int WAITING = 7104;
    packData::setSendState(true);
    packReceive::updateCombatVal();
    if (Bag* bag = Bag::open()) {
        bag->stopAction(WAITING);
        bag->runAction(act::sequence(act::delay(PATIENCE), act::call([] { packData::setSendState(false); })), WAITING);
    }
}

} // namespace

void sendDressPack(int64_t itemId) {
    packAlert::alertClose();
    ItemsRequestHandler::SendDressEquipmentPacket(packData::getPackItem(itemId)->pos, itemId,
                                                  packData::getCurrentRoleId());
    awaitDressing();
}

void dressEquipment(int64_t itemId, AskedBy by) {
    packAlert::alertClose();
    if (!packData::getPackItem(itemId))
        return;
    std::string refusal = packData::dressCheck(itemId);
    refusal.empty() ? sendDressPack(itemId) : showMessage(refusal);
    if (Bag* bag = Bag::open())
        bag->guideDressed(by, refusal.empty());
}

void undressEquipment(int64_t itemId, int64_t toPos) {
    packAlert::alertClose();
    if (!packData::isExistSelectedGoodId(itemId))
        return;
    ItemsRequestHandler::SendUndressEquipmentPacket(packData::getCurrentRoleId(), itemId, toPos);
    awaitDressing();
}

// --- Using and losing

void liBaoOpen(int64_t itemId, UseMode mode, AskedBy by) {
    packAlert::alertClose();
    auto* item = packData::getPackItem(itemId);
    if (!item)
        return;
    if (playerInfo::getExpLevel() < packData::getGoodTemple(item->wuPingTempleId)->requiredLevel) {
        showMessage(text("Error_LevelNotEnough"));
        return;
    }
    if (Bag* bag = Bag::open())
        bag->guideOpened(by);
    ItemsRequestHandler::SendUseItemPacket(Inventory::Bag, item->pos, itemId, mode);
}

void goodDiuQiTiXing(int64_t itemId) {
    packAlert::alertClose();
    showMessage(text("PackWindow_tipGoodsDiscard"),
                {.owner = openInventory::window(), .confirm = [itemId] {
                     if (auto* item = packData::getPackItem(itemId))
                         ItemsRequestHandler::SendDestroyItemsPacket(Inventory::Bag, item->pos, itemId);
                 }});
}

void Specialitems() {
    packAlert::alertClose();
    sendOnce(NetPacketID::KSpecialitemsID, [] { ItemsRequestHandler::SendSpecialitemsPacket(1); });
}

// --- Transformation cards

void shapesShift(int64_t itemId) {
    packAlert::alertClose();
    auto shift = [itemId] {
        auto* card = packData::getPackItem(itemId);
        if (!card)
            return;
        sendOnce({NetPacketID::kShapesShiftChangeID, NetPacketID::kUseItemID}, // the latter may refuse
                 [=] { ItemsRequestHandler::SendUseItemPacket(Inventory::Bag, card->pos, itemId); });
        if (Bag* bag = Bag::open())
            bag->guideShifted();
    };
    if (playerInfo::getShapeshiftId() > 0)
        showMessage(text("ShapesShift_tip5"), {.owner = Bag::open(), .confirm = shift});
    else
        shift();
}

void shapesShiftActive(int64_t itemId) {
    packAlert::alertClose();
    const auto* card = packData::getPackItem(itemId);
    if (!card || card->changeCardStatus != 0) // since the tip opened
        return;
    sendOnce(NetPacketID::kShapesShiftActiveID, [=] { ItemsRequestHandler::SendShapeshiftActivePacket(itemId); });
}

} // namespace rolePackLayer
