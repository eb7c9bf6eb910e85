// The weekend's gifts. Each login brings them afresh.
#pragma once

#include "localserver/answers.h"

namespace localserver {

struct WeekendGift {
    bool isEarned = false, isTaken = false;
};
using Weekend = std::map<int64_t, WeekendGift>; // by their number
inline const Weekend STARTING_WEEKEND{{1, {.isEarned = true}}, {2, {.isEarned = true}}, {3, {}}};
inline Weekend weekend;

} // namespace localserver
