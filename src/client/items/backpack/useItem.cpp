#include "client/items/backpack/useItem.h"

#include "base/net/ItemsRequestHandler.h"
#include "client/items/backpack/heChengClickEvent.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/items/model/packAlert.h"
#include "client/items/weaponsRecast/recastDlg.h"

namespace {

std::map<int64_t, void (*)()>& openings() {
    static std::map<int64_t, void (*)()> byTemplate;
    return byTemplate;
}
std::map<int64_t, void (*)(int64_t)>& uses() {
    static std::map<int64_t, void (*)(int64_t)> byKind;
    return byKind;
}

constexpr int64_t RECAST_STONE = 4250;
bool opensChests(int64_t key) { return key >= 6285 && key <= 6287; } // the others open something elsewhere
bool isSpecial(int64_t prop) { return prop >= 6385 && prop <= 6389; }

} // namespace

OpenedBy::OpenedBy(int64_t templateId, void (*open)()) { openings()[templateId] = open; }
UsesKind::UsesKind(int64_t goodType, void (*use)(int64_t)) { uses()[goodType] = use; }

void useItem(int64_t itemId, rolePackLayer::AskedBy by) {
    using namespace packData::EGoodType;
    packAlert::alertClose();
    const GoodRecord* item = packData::getPackItem(itemId);
    if (!item)
        return;
    const int64_t good = item->wuPingTempleId, kind = packData::goodTypeOf(good);
    if (auto feature = openings().find(good); feature != openings().end()) {
        rolePackLayer::popScene();
        return feature->second();
    }
    if (auto feature = uses().find(kind); feature != uses().end())
        return feature->second(itemId);
    switch (kind) {
    case Potion:
        return packClickEvent::usePackPotion(itemId);
    case Equipment:
        return rolePackLayer::dressEquipment(itemId, by);
    case Scroll:
        return heChengClickEvent::juanZhouOpen(itemId);
    case Material:
        return good == RECAST_STONE ? recastDlg::openSingleRecastScene(itemId) : void();
    case GiftPack:
    case Chest:
        return rolePackLayer::liBaoOpen(itemId, UseMode::One, by);
    case Key:
        return opensChests(good) ? rolePackLayer::liBaoOpen(itemId, UseMode::One, by) : void();
    case ChangeCard:
        return rolePackLayer::shapesShift(itemId);
    case Prop:
        return isSpecial(good) ? rolePackLayer::Specialitems() : void();
    default:
        return;
    }
}
