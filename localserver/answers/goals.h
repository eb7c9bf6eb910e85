// The systems that have opened to the player, and whose awards he has taken.
#pragma once

#include "localserver/answers.h"

#include <set>

namespace localserver {

constexpr int64_t GOLD_BETS = 94; // no screen needs it, so it can be the one that is still to open

struct Goals {
    std::set<int64_t> accepted; // by system
    std::set<int64_t> closed{GOLD_BETS};
};
inline Goals goals;

// People grow into the systems, by their level. A test finds all of them open at once.
inline bool systemsOpenByLevel = false;

Reply openedSystems();

} // namespace localserver
