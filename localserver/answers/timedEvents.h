// The new events, and those of a new server. Each login starts them afresh: a player who has come far finds the
// server's opening long past.
#pragma once

#include <cstdint>
#include <set>
#include <utility>

namespace localserver {

struct TimedEvents {
    int64_t serverAge = 0;                       // in seconds
    int64_t recharged = 640;                     // dragon coins, before those that he has bought here
    int64_t wins = 12;                           // while the event runs
    std::set<std::pair<int64_t, int64_t>> taken; // rewards, by event and their own id
};
inline TimedEvents timedEvents;

} // namespace localserver
