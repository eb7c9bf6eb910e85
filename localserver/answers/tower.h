// The tower: the player's run and his record; each login starts the day afresh.
#pragma once

#include "localserver/answers.h"

#include <array>

namespace localserver {

struct PlayerData;

struct Tower {
    int64_t bestFloor = 0, bestStars = 0; // ever
    int64_t challenges = 1, used = 0;     // today
    int64_t revivals = 0;                 // today
    struct Run {
        bool isUnderWay = false, isFallen = false;
        int64_t floor = 0; // cleared
        int64_t stars = 0, unspent = 0, sinceBox = 0;
        int64_t points = 0; // for the bonus at the start
        bool buffDue = false, boxDue = false;
        std::array<int64_t, 5> bonuses{}; // by the numbers of their attributes
    } run;
};
inline Tower tower;
Reply towerToday();

} // namespace localserver
