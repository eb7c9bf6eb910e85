// The player's wing, as household.h has his items; each login starts it afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct Wing {
    bool isActivated = false;
    int64_t level = 1, stars = 0, exp = 0;
    int64_t fragmentsBought = 0; // today

    int64_t power() const; // that it adds to the team
};
inline Wing wing;
Reply wingOnMap();
Reply wingOnMap(int64_t player, int64_t level); // 0: none

} // namespace localserver
