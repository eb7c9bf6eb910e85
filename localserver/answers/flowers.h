// The flowers that people give each other. Each login starts them afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct Garden {
    struct Gift {
        int64_t giver = 0;
        int64_t flowers = 0;
        int64_t time = 0;
    };
    std::map<int64_t, std::vector<Gift>> gifts; // by receiver, the newest first
    int64_t bouquets = 5;                       // that the player may still give today
};
inline Garden garden;
Reply bouquetsToday();

} // namespace localserver
