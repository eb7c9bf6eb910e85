// The weekend's gifts. Each login brings them afresh.
#pragma once

#include "localserver/answers.h"

namespace localserver {

struct WeekendGift {
    bool isEarned = false, isTaken = false;
};
inline std::map<int64_t, WeekendGift> weekend; // by their number

} // namespace localserver
