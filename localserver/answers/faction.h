// The faction battle: players of two groups by level, who fight each other round after round while the player watches,
// and him too once he has joined. Each login starts it afresh; it runs for half an hour, then again after a while.
#pragma once

#include "localserver/answers.h"

#include <string>

namespace localserver {

struct FactionFighter {
    int64_t id = 0;
    std::string name;
    int64_t level = 20, role = 1501;
    int64_t streak = 0;
    bool isResting = false; // after a defeat
};

struct FactionBattle {
    int64_t end = 0; // 0: none is running
    std::vector<FactionFighter> rivals;
    bool isWatched = false, isJoined = false; // by the player
    int64_t streak = 0, longestStreak = 0, wins = 0, losses = 0, reputation = 0, gold = 0;
    int64_t inspiration = 0; // in percent
    size_t pairings = 0;     // of the player with somebody, or nobody
};
inline FactionBattle factionBattle;
FactionBattle startingFactionBattle();

Replies factionRound(); // one battle, the player's if he has joined
Replies factionEnd();   // of the evening

} // namespace localserver
