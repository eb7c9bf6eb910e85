// The player's crystals, as household.h has his items; each login starts them afresh.
#pragma once

#include "client/items/beset/besetData.h"
#include "localserver/answers/household.h"

namespace localserver {

using besetData::CrystalRecord, besetData::Crystals;

struct CrystalChest {
    Crystals pack;
    std::map<int64_t, Crystals> worn; // by hero, on his weapon
    int64_t shards = 320;
    int64_t freeReforgings = 3;                      // that are left today
    std::map<int64_t, besetData::PropertyTab> batch; // the last one's results, until one is saved

    CrystalRecord* find(int64_t playerCrystalId);
    bool give(CrystalRecord crystal);  // false when the crystal bag is full
    Replies tell(const Reply& result); // all that has changed, then the result; also of household.h
    Replies changes();                 // only those here

    struct Told {
        std::map<int64_t, Crystals> crystals; // by inventory
        int64_t shards = 0;
    };
    Told now() const;
    Told told;
};
inline CrystalChest chest;
CrystalRecord newCrystal(int64_t crystalId, int64_t bars = 1);

} // namespace localserver
