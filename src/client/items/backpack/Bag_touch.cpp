// What taps and drops do in the bag.
#include "base/globals.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "client/items/backpack/Bag.h"
#include "client/items/backpack/packData_buttons.h"
#include "client/items/backpack/useItem.h"
#include "client/items/model/packAlert.h"

using namespace packData;
using rolePackLayer::AskedBy;

namespace {

bool isWorn(const gameItem& cell) { return cell.getItemInventoryType() == SlotKind::Worn; }

const SlotEntry* entryOf(const Slots& pack, const gameItem& cell) {
    auto entry = pack.find(cell.getItemPos());
    return entry == pack.end() ? nullptr : &entry->second;
}

} // namespace

// --- What is touched

Node* Bag::targetAt(Vec2 point) {
    if (getSendState()) { // what is being put on or taken off would be asked for again
        forgetTaps();
        return left_->holds(point) && heroPage().figure().holds(point) ? &heroPage().figure() : nullptr;
    }
    if (!left_->holds(point))
        return InventoryScreen::targetAt(point);
    if (heroPage().figure().holds(point))
        return &heroPage().figure();
    return heroPage().cellAt(point);
}

bool Bag::hasSecondTap(Node& target) {
    auto* cell = dynamic_cast<gameItem*>(&target);
    return cell && cell->getHasItem();
}

void Bag::setTurning(bool turns) {
    InventoryScreen::setTurning(turns);
    heroes_->list().setScrollEnabled(turns);
}

// --- Taps

void Bag::tapped(Node& target) {
    auto* cell = dynamic_cast<gameItem*>(&target);
    if (!cell) { // the figure
        setCheckCapability(true);
        PlayerDataRequestHandler::SendPlayerBattleInfoPacket(playerInfo::getPlayerID(), getCurrentRoleId());
    } else if (!cell->getHasItem()) {
        offerFor(*cell);
    } else if (auto tip = getWuPingInfo(cell->getID(), isWorn(*cell) ? TipPlace::Worn : TipPlace::Pack)) {
        packAlert::btnAlertFun(*tip, panel(), packAlert::getWordPos(*cell));
    }
}

void Bag::offerFor(gameItem& emptySlot) {
    if (auto offer = getBuyGoodInfo(emptySlot.getItemPos()))
        packAlert::btnAlertFun2(offer->tip, panel(), packAlert::getWordPos(emptySlot));
}

void Bag::doubleTapped(gameItem& item) {
    int64_t id = item.getID();
    if (isWorn(item))
        return rolePackLayer::undressEquipment(id);
    switch (goodTypeOf(item.getID() ? getPackItem(id)->wuPingTempleId : 0)) {
    case EGoodType::PetEgg:
    case EGoodType::PetFragment:
        return; // only by their button
    case EGoodType::ChangeCard:
        return item.getShowType() == 2 ? tapped(item) : useItem(id, AskedBy::TwoTaps); // first it must be activated
    default:
        return useItem(id, AskedBy::TwoTaps);
    }
}

// --- Drops

bool Bag::dropped(gameItem& item, Vec2 point) {
    if (side() != Side::Pack)
        return false;
    if (left_->holds(point)) {
        gameItem* slot = heroPage().cellAt(point);
        return !isWorn(item) && (slot || heroPage().figure().holds(point)) && dropOnHero(item, slot);
    }
    gameItem* target = pack().cellAt(point);
    return target && target != &item && dropInPack(item, *target);
}

bool Bag::dropOnHero(gameItem& item, gameItem* slot) {
    auto pack = getPackWuPingToPos();
    const SlotEntry* entry = entryOf(pack, item);
    if (!entry || entry->goodType != EGoodType::Equipment)
        return false;
    std::string refusal = dressCheck(entry->wuPingId);
    if (refusal.empty() && slot && slot->getItemPos() != entry->childrenId)
        refusal = text("PackDataProxy_tipNoEquimentplace");
    if (!refusal.empty()) {
        showMessage(refusal);
        return false;
    }
    rolePackLayer::sendDressPack(entry->wuPingId);
    return slot != nullptr; // on the figure it is still seen in the pack until the server has moved it
}

bool Bag::dropInPack(gameItem& item, gameItem& target) {
    auto pack = getPackWuPingToPos();
    const SlotEntry* there = entryOf(pack, target);
    if (!isWorn(item)) {
        target.removeItem();
        ItemsRequestHandler::SendkMoveItemsPacket({Inventory::Bag, item.getItemPos(), item.getID()},
                                                  {Inventory::Bag, target.getItemPos(), there ? there->wuPingId : 0});
        return true;
    }
    std::string refusal;
    if (!there) {
        if (target.getItemPos() < playerInfo::getRoleGoodCapacity()) {
            rolePackLayer::undressEquipment(item.getID(), target.getItemPos());
            return true;
        }
        refusal = text("PackDataProxy_tipIllegalPosition");
    } else if (there->goodType != EGoodType::Equipment) {
        refusal = text("PackDataProxy_tipIllegalGoods");
    } else if (refusal = dressCheck(there->wuPingId); refusal.empty()) {
        if (there->childrenId == item.getItemPos()) {
            rolePackLayer::sendDressPack(there->wuPingId); // they change places
            return true;
        }
        refusal = text("PackDataProxy_tipNoEquimentplace");
    }
    showMessage(refusal);
    return false;
}
