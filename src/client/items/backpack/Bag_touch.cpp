#include "base/globals.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "client/items/backpack/Bag.h"
#include "client/items/backpack/heChengClickEvent.h"
#include "client/items/backpack/packAlert.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/weaponsRecast/recastDlg.h"
#include "client/luck/slots/slotsWindow.h"
#include "client/luck/smashEgg/smashEggScene.h"
#include "client/luck/treasureHouse/treasure.h"

using namespace packData;
using rolePackLayer::AskedBy;

namespace {

constexpr int64_t RECAST_STONE = 4250, FIRST_KEY = 6285, LAST_KEY = 6287; // other keys only open chests

bool isWorn(const gameItem& cell) { return cell.getItemInventoryType() == SlotKind::Worn; }

const SlotEntry* entryOf(const Slots& pack, const gameItem& cell) {
    auto entry = pack.find(cell.getItemPos());
    return entry == pack.end() ? nullptr : &entry->second;
}

// A prop that starts a game does so in place of the bag.
void leaveFor(void (*game)()) {
    rolePackLayer::popScene();
    game();
}

void useProp(int64_t templateId) {
    constexpr int64_t HAMMER = 6150, TREASURE_KEY = 6151, SLOT_COIN = 6180, FIRST_SPECIAL = 6385, LAST_SPECIAL = 6389;
    if (templateId == HAMMER)
        leaveFor(smashEggScene::requestScene);
    else if (templateId == TREASURE_KEY)
        leaveFor(treasure::createWindow);
    else if (templateId == SLOT_COIN)
        leaveFor(slotsWindow::showSlotsWindow);
    else if (templateId >= FIRST_SPECIAL && templateId <= LAST_SPECIAL)
        rolePackLayer::Specialitems();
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
    if (isWorn(item)) {
        rolePackLayer::undressEquipment(id);
        return;
    }
    auto pack = getPackWuPingToPos();
    const SlotEntry* entry = entryOf(pack, item);
    if (!entry)
        return;
    switch (entry->goodType) {
    case EGoodType::Potion:
        return packClickEvent::usePackPotion(id);
    case EGoodType::Equipment:
        return rolePackLayer::dressEquipment(id, AskedBy::TwoTaps);
    case EGoodType::Scroll:
        return heChengClickEvent::juanZhouOpen(id);
    case EGoodType::Material:
        if (entry->goodTempleId == RECAST_STONE)
            recastDlg::openSingleRecastScene(id);
        return;
    case EGoodType::GiftPack:
    case EGoodType::Chest:
        return rolePackLayer::liBaoOpen(id, UseMode::One, AskedBy::TwoTaps);
    case EGoodType::Key:
        if (entry->goodTempleId >= FIRST_KEY && entry->goodTempleId <= LAST_KEY)
            rolePackLayer::liBaoOpen(id, UseMode::One, AskedBy::TwoTaps);
        return;
    case EGoodType::ChangeCard:
        return item.getShowType() == 2 ? tapped(item) : rolePackLayer::shapesShift(id); // first it must be activated
    case EGoodType::Prop:
        return useProp(entry->goodTempleId);
    default:
        return;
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
