// The player's altar; each login starts it afresh.
#pragma once

#include "client/contests/altar/altarData.h"
#include "localserver/answers/household.h"

namespace localserver {

struct Altar {
    std::vector<altarData::PillarRecord> pillars; // that are opened
    int64_t qualities[3] = {0, 1, 2};             // of the next summon, by its type
    int64_t crystals = 3;
    int64_t refreshed = 0, crystalsBought = 0; // today
};
inline Altar altar;
Replies altarToday();

} // namespace localserver
