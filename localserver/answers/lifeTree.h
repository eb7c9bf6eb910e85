// The player's life tree; each login starts its day afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct LifeTree {
    int64_t level = 75;
    int64_t fruits = 5, summons = 0; // today
};
inline LifeTree lifeTree;
Reply fruitsToday();

} // namespace localserver
