#include "client/items/beset/besetData.h"

#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/resultText.h"
#include "base/staticData/growthTables.h"
#include "client/items/beset/besetExchange.h"
#include "client/items/beset/besetScene.h"
#include "client/items/model/packData.h"

#include <algorithm>

namespace besetData {

namespace {

struct State {
    Crystals pack;
    Crystals slots;
    int64_t hero = 0;
    std::map<int64_t, CrystalOffer> offers;
};
State state;
const ForgetsPlayer forgets([] { state = {}; });

// What a message says of a crystal, behind its place.
CrystalRecord readCrystal(BuffPacket& packet) {
    CrystalRecord crystal;
    crystal.playerCrystalId = packet.ReadUInt32();
    crystal.crystalId = packet.ReadUInt16();
    crystal.propertyTab = readProperties(packet);
    return crystal;
}

void redraw() {
    if (auto* scene = besetScene::open())
        scene->redraw();
}

// Some message may still be about the hero who was on show before.
bool isOfAnotherHero(int64_t inventory) {
    return inventory != state.hero && playerInfo::getMainCharacter().contains(inventory);
}

struct Change {
    int64_t inventory = 0, pos = 0;
    CrystalRecord crystal;
};

void apply(Change change) {
    if (change.inventory == PACK) {
        if (change.crystal.playerCrystalId == 0)
            state.pack.erase(change.pos);
        else
            state.pack[change.pos] = std::move(change.crystal);
    } else if (!isOfAnotherHero(change.inventory)) {
        state.slots[change.pos] = std::move(change.crystal); // an emptied slot stays open
    }
}

} // namespace

const Crystals& getPackCrystalInfo() { return state.pack; }
const Crystals& getEquipCrystalInfo() { return state.slots; }
const std::map<int64_t, CrystalOffer>& getShopInfo() { return state.offers; }

const CrystalRecord* findCrystal(int64_t playerCrystalId) {
    auto in = [&](const Crystals& crystals) -> const CrystalRecord* {
        auto found = std::find_if(crystals.begin(), crystals.end(),
                                  [&](auto& entry) { return entry.second.playerCrystalId == playerCrystalId; });
        return found == crystals.end() ? nullptr : &found->second;
    };
    if (playerCrystalId == 0)
        return nullptr;
    if (const auto* crystal = in(state.pack))
        return crystal;
    return in(state.slots);
}

int64_t crystalsInPack() { return static_cast<int64_t>(state.pack.size()); }

int64_t slotOf(const CrystalRecord& crystal) {
    const auto* row = commonData::getCrystalData(crystal.crystalId);
    return row ? row->type : 0;
}

int64_t getRequestRoleId() { return state.hero; }

void setRequestRoleId(int64_t heroId) {
    state.hero = heroId;
    state.slots.clear();
}

void release() {
    state.pack.clear();
    setRequestRoleId(0);
}

const GoodRecord* weaponOf(int64_t heroId) {
    const auto& worn = playerInfo::getRoleEquipmentList();
    const auto* pieces = worn ? recordOf(*worn, heroId) : nullptr;
    if (!pieces)
        return nullptr;
    for (const auto& [id, piece] : *pieces)
        if (const auto* good = packData::getGoodTemple(piece.wuPingTempleId);
            good && good->categoryId == packData::ECategory::Weapon)
            return &piece;
    return nullptr;
}

// --- What the server tells

CrystalProperty readProperty(BuffPacket& packet) {
    CrystalProperty bar;
    bar.pos = packet.ReadUInt8();
    bar.propertyId = packet.ReadUInt8();
    bar.value = packet.ReadUInt32();
    bar.isLock = packet.ReadUInt8() == 1;
    return bar;
}

PropertyTab readProperties(BuffPacket& packet) {
    PropertyTab bars;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        CrystalProperty bar = readProperty(packet);
        bars[bar.pos] = bar;
    }
    return bars;
}

void BesetUpdateCrystalReceive(BuffPacket& packet) { playerInfo::setCrystalShard(packet.ReadUInt32()); }

void BesetEquipInfoReceive(BuffPacket& packet) {
    int64_t hero = packet.ReadUInt16();
    Crystals slots;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t pos = packet.ReadUInt8();
        bool isActive = packet.ReadUInt8() == 1;
        CrystalRecord& slot = slots[pos] = readCrystal(packet);
        slot.isActive = isActive;
    }
    if (hero != state.hero)
        return;
    state.slots = std::move(slots);
    if (auto* scene = besetScene::open())
        scene->updateRightArea();
}

void BesetPackContentReceive(BuffPacket& packet) {
    Crystals pack;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        int64_t pos = packet.ReadUInt16();
        pack[pos] = readCrystal(packet);
    }
    state.pack = std::move(pack);
    besetScene::pushScene();
}

// In their order: a crystal that moves leaves one place and comes to another.
void BesetCrystalChangeReceive(BuffPacket& packet) {
    std::vector<Change> changes;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        Change change{packet.ReadUInt16()};
        change.pos = packet.ReadUInt16();
        change.crystal = readCrystal(packet);
        changes.push_back(std::move(change));
    }
    for (Change& change : changes)
        apply(std::move(change));
    redraw();
}

void BesetCrystalMoveReceive(BuffPacket& packet) {
    packet.ReadUInt16(); // the request again
    packet.ReadUInt16();
    packet.ReadUInt32();
    packet.ReadUInt16();
    packet.ReadInt32();
    packet.ReadUInt32();
    int64_t result = packet.ReadUInt8();
    if (result == DONE)
        return;
    showMessage(resultText("BESET_result", result));
    redraw(); // it lies where it was
}

void BesetCrystalSellReceive(BuffPacket& packet) {
    int64_t id = packet.ReadUInt32();
    if (packet.ReadUInt8() == DONE || !findCrystal(id)) // one that has gone was sold, whatever the result is called
        return;
    sayRefused();
    redraw();
}

void BesetPropertyLockReceive(BuffPacket& packet) {
    int64_t id = packet.ReadUInt32(), pos = packet.ReadUInt8();
    bool isLock = packet.ReadUInt8() == 1;
    if (packet.ReadUInt8() != DONE)
        return sayRefused();
    auto lock = [&](Crystals& crystals) {
        for (auto& [place, crystal] : crystals)
            if (auto bar = crystal.propertyTab.find(pos);
                crystal.playerCrystalId == id && bar != crystal.propertyTab.end())
                bar->second.isLock = isLock;
    };
    lock(state.pack);
    lock(state.slots);
}

void BesetShopContentSave(BuffPacket& packet) {
    std::map<int64_t, CrystalOffer> offers;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        CrystalOffer offer{packet.ReadUInt16()};
        offer.pointId = packet.ReadUInt8();
        offer.price = packet.ReadUInt32();
        offers[offer.crystalId] = offer;
    }
    state.offers = std::move(offers);
    besetExchange::createExchangeWindow();
}

} // namespace besetData
