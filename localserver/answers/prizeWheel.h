// The prize wheel: what hangs on it, and the player's free turns of the day.
#pragma once

#include "localserver/answers.h"

namespace localserver {

struct PrizeWheel {
    struct Prize {
        int64_t type = 0, id = 0, count = 0; // 1 gold, 2 dragon coins, 4 stamina, 6 prestige, 11 an item
    };
    std::vector<Prize> prizes; // ten of them, once somebody has looked
    int64_t hung = 0;          // when, in spans of six hours
    int64_t freeTurns = 1;
};
inline PrizeWheel prizeWheel;

} // namespace localserver
