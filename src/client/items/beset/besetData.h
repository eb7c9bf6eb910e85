// The player's crystals: what lies in the crystal bag, and in the slots on the weapon of the hero on show. Only the
// server changes them; the screens draw what stands here.
#pragma once

#include "base/common/playerInfo.h"

#include <map>

namespace besetData {

constexpr int64_t PACK_CELLS = 16;
constexpr int64_t DONE = 1; // the result of what the server has carried out
constexpr int64_t PACK = 0; // an inventory; any other is the slots of the hero of that template

struct CrystalProperty { // an opened bar
    int64_t pos = 0;     // 1 to 3
    int64_t propertyId = 0;
    int64_t value = 0;
    bool isLock = false; // a reforging leaves it as it is
    bool operator==(const CrystalProperty&) const = default;
};
using PropertyTab = std::map<int64_t, CrystalProperty>; // by position

struct CrystalRecord {
    int64_t playerCrystalId = 0; // 0: an empty cell
    int64_t crystalId = 0;       // its row of the table
    PropertyTab propertyTab;
    bool isActive = true; // of a slot: it is open
    bool operator==(const CrystalRecord&) const = default;
};
using Crystals = std::map<int64_t, CrystalRecord>; // by position, in the bag from 0, of slots from 1

struct CrystalOffer {
    int64_t crystalId = 0;
    int64_t pointId = 0; // what is paid
    int64_t price = 0;
};

const Crystals& getPackCrystalInfo();
const Crystals& getEquipCrystalInfo(); // every slot of the hero on show, none before the server has told
const CrystalRecord* findCrystal(int64_t playerCrystalId);
int64_t crystalsInPack();
int64_t slotOf(const CrystalRecord& crystal);         // the one that it fits
const std::map<int64_t, CrystalOffer>& getShopInfo(); // by crystal

int64_t getRequestRoleId();                 // the hero on show
void setRequestRoleId(int64_t heroId);      // his slots are not known yet
void release();                             // the scene has closed
const GoodRecord* weaponOf(int64_t heroId); // that he wears; without one he has no slots

CrystalProperty readProperty(BuffPacket& packet);
PropertyTab readProperties(BuffPacket& packet); // their number first

// --- Readers. The first two are the session's: shards come from anywhere, and the slots before the scene opens.
void BesetUpdateCrystalReceive(BuffPacket& packet);
void BesetEquipInfoReceive(BuffPacket& packet);
void BesetPackContentReceive(BuffPacket& packet); // opens the scene
void BesetCrystalChangeReceive(BuffPacket& packet);
void BesetCrystalMoveReceive(BuffPacket& packet);
void BesetCrystalSellReceive(BuffPacket& packet);
void BesetPropertyLockReceive(BuffPacket& packet);
void BesetShopContentSave(BuffPacket& packet); // opens the shop

} // namespace besetData
