// The arena's ladder, on which the player stands among his rivals; each login starts it afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct Gladiator {
    int64_t id = 0; // the second half
    std::string name;
    int64_t role = 1501, level = 1;
};

struct Arena {
    std::vector<Gladiator> ladder; // the best first
    struct Challenge {
        int64_t time = 0;
        Gladiator by, of;
        bool isWon = false;
        int64_t place = 0; // the player's since then, from 1 on
    };
    std::vector<Challenge> history;                // of the player, the latest last
    int64_t challenges = 10, used = 0, bought = 0; // today
    int64_t nextAward = 0;

    size_t rankOf(int64_t id) const; // from 0 on
    size_t ownRank() const;
};
inline Arena arena;
Arena startingArena(const std::string& nick, int64_t role, int64_t level);
Replies arenaToday();     // what a login tells of it
Replies takeArenaAward(); // of the player's place

} // namespace localserver
