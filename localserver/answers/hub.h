// What the activities hub counts and no other feature plays: bought stamina, the daily salary, and the awards for an
// active day. Each login starts the day afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct HubDay {
    int64_t staminaBought = 0;
    int64_t salaries = 0, awards = 0; // taken
};
inline HubDay hubDay;
Replies hubToday();

} // namespace localserver
