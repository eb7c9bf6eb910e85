// The colosseum: how far the player has come in it, and what he has fought today. Each login starts the day afresh.
#pragma once

#include "localserver/answers.h"

#include <set>

namespace localserver {

struct Colosseum {
    int64_t beaten = 0; // the highest stage
    std::set<int64_t> today;
    int64_t resets = 0;
};
inline Colosseum colosseum;
struct PlayerData;
Replies colosseumToday();

} // namespace localserver
