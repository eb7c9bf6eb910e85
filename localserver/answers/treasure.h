// The treasure house: the player's draws and the warehouse that they go to. Each login starts it afresh.
#pragma once

#include "localserver/answers.h"

#include <vector>

namespace localserver {

struct TreasureHouse {
    struct Stack {
        int64_t templeId = 0, count = 0;
    };
    std::map<int64_t, Stack> ware{{0, {6335, 10}}, {1, {4250, 1}}, {3, {6151, 1}}}; // by slot
    std::vector<std::vector<Stack>> draws{{{4250, 1}}, {{6335, 10}}};
    bool hasDrawnFifty = false; // today
};
inline TreasureHouse treasureHouse;

} // namespace localserver
