// How far the player is in the dragon lairs; each login starts the day afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct DragonLair {
    int64_t record = 0, today = 0; // floors cleared, ever and today
    int64_t refreshes = 0;         // today
    int64_t multiple = 1;          // of the day's crystals, that he has asked for
};
inline DragonLair dragonLair;
Reply lairRefreshesToday();
Replies takeDragonCrystals();

} // namespace localserver
