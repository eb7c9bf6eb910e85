// The month in which the player signs in day after day. The notices of the server come by themselves.
#pragma once

#include "localserver/answers.h"

#include <set>

namespace localserver {

struct SignedMonth {
    int64_t firstDay = 1; // that counts
    std::set<int64_t> days, claimed;
};
inline SignedMonth signedMonth;
Reply monthToday();

} // namespace localserver
