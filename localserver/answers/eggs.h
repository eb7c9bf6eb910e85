// The player's eggs; each login starts his day afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct Eggs {
    int64_t freeSmashes = 3, smashes = 0;            // today
    std::map<int64_t, int64_t> cooling;              // by egg: until when
    std::vector<std::pair<int64_t, int64_t>> prizes; // the last ones: 1 and the gold, or 2 and the item
};
inline Eggs eggs;
Reply eggsToday();

} // namespace localserver
