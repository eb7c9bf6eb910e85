// The slot machine; each login starts it afresh.
#pragma once

#include "localserver/answers.h"

#include <vector>

namespace localserver {

struct SlotMachine {
    struct Stack {
        int64_t templeId = 0, count = 0;
    };
    std::vector<Stack> waiting; // for the player to take them
    int64_t multiple = 0;       // of the next reward
    int64_t freeSpins = 3, spun = 0;
};
inline SlotMachine slotMachine;
Reply spinsToday();

} // namespace localserver
