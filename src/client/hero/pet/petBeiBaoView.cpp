#include "client/hero/pet/petBeiBaoView.h"

#include "base/globals.h"
#include "base/kit/itemCell.h"
#include "base/kit/readWhile.h"
#include "client/hero/pet/PetHandler.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/pet/petData.h"
#include "client/hero/pet/petLook.h"
#include "client/items/backpack/gameItem.h"
#include "client/items/backpack/packData_buttons.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/model/packAlert.h"

namespace {

Weak<petBeiBaoView> shown;
std::map<int64_t, int64_t> places; // by cell, the position in the bag of what it shows

void sortPlaces() {
    places.clear();
    for (const petData::PetBagEntry& entry : petData::getNewBackpackData())
        places[static_cast<int64_t>(places.size())] = entry.pos;
}

packData::Slots shownItems() {
    packData::Slots slots;
    const auto& bag = petData::getPetBackpackData();
    for (auto [cell, pos] : places)
        if (auto entry = bag.find(pos); entry != bag.end()) {
            const auto* good = packData::getGoodTemple(entry->second.tempId);
            slots[cell] = {.wuPingId = entry->second.wuPingId,
                           .goodTempleId = entry->second.tempId,
                           .image = iconOf(good ? good->iconId : 0),
                           .count = entry->second.goodCount};
        }
    return slots;
}

} // namespace

void petBeiBaoView::openBeiBao() {
    if (shown) // it has asked again
        return followChanges();
    sortPlaces();
    engine::runningScene()->addChild(engine::make<petBeiBaoView>(), 65535);
}

petBeiBaoView::petBeiBaoView()
    : InventoryScreen({.panel = PACK_PANEL, .items = shownItems}, 236) {
    shown = this;
    addCloseButton(panel(), [this] { free(); });
    panel().put(petLook::label(text("Pet_Label63"), petLook::GOLD, FONT_DEF_SIZE), {panel().width() / 2, 622});
    auto tidy = smallButton(text("PackWindow_butBackpack"));
    tidy->setTapHandler([this] { zhengLiBeiBao(); });
    addButtonRow(pack(), {tidy});
    readWhile(*this, NetPacketID::KPetBackpackID, petData::receivePetBackpack);
    askAgainWhile(*this, PetHandler::SendPetBackpack);
}

void petBeiBaoView::zhengLiBeiBao() {
    sortPlaces();
    redraw();
    pack().showSlot(0);
}

void petBeiBaoView::followChanges() {
    const auto& bag = petData::getPetBackpackData();
    std::erase_if(places, [&](auto& place) { return !bag.contains(place.second); });
    for (auto& [pos, entry] : bag) {
        if (std::any_of(places.begin(), places.end(), [&](auto& place) { return place.second == pos; }))
            continue;
        int64_t cell = 0;
        while (places.contains(cell))
            ++cell;
        places[cell] = pos;
    }
    if (shown)
        shown->redraw();
}

void petBeiBaoView::tapped(Node& target) {
    auto* cell = dynamic_cast<gameItem*>(&target);
    auto tip = cell ? packData::getWuPingInfo(cell->getID(), packData::TipPlace::Pack) : std::nullopt;
    if (!tip)
        return;
    if (tip->goodId == petData::CHARM || tip->goodId == petData::PILL)
        tip->buttonTab.clear();
    packAlert::btnAlertFun(*tip, panel(), packAlert::getWordPos(*cell));
}

// It changes places with what lies there.
bool petBeiBaoView::dropped(gameItem& item, Vec2 point) {
    gameItem* target = pack().cellAt(point);
    if (!target || target == &item)
        return false;
    auto from = places.extract(item.getItemPos()), there = places.extract(target->getItemPos());
    if (from)
        places[target->getItemPos()] = from.mapped();
    if (there)
        places[item.getItemPos()] = there.mapped();
    redraw();
    return false;
}
