// The two championships, as far as the clock has brought them: who is in them and how every fight ends always comes
// out alike, so nothing is kept but the player's own part. Each login starts that afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct ContestBet {
    int64_t group = 0, round = 0, pair = 0; // the round and the pair from 0
    bool isOnFirst = true;                  // of the two
    int64_t stake = 0;
    bool isPaid = false; // what it has won
};

struct ContestEntry {
    bool isSigned = false;
    std::vector<ContestBet> bets;
    int64_t toldPhase = 0; // so that a change is told once
    int64_t toldRounds = 0;
};
inline ContestEntry ownChampionship, ownCrossChampionship;

Replies startingChampionships(int64_t playerLevel);

} // namespace localserver
