// What the player has made of himself: his talents and his martial soul. As household.h has his items; each login
// starts them afresh.
#pragma once

#include "base/staticData/characterTables.h"
#include "localserver/answers/household.h"

namespace localserver {

struct Growth {
    std::map<int64_t, int64_t> talents; // levels
    int64_t school = 1, points = 0;     // of the martial soul
};
inline Growth growth;
Growth startingGrowth(int64_t playerLevel);
int64_t startingSoul(int64_t playerLevel);
Reply talentLevels();
Reply martialSoul();
int64_t soulSkill(const commonData::Role& main); // of the last complete school; 0 before the first

} // namespace localserver
