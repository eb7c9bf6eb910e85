#include "client/contests/championship/contestRecords.h"

#include <algorithm>

const std::vector<ContestPair>& Bracket::pairsOf(int64_t round) const {
    static const std::vector<ContestPair> none;
    return round >= 1 && round <= static_cast<int64_t>(rounds.size()) ? rounds[round - 1] : none;
}

bool Bracket::getPlayWinRecord(const std::string& name, int64_t round) const {
    if (name.empty())
        return false;
    if (round > FINAL)
        return champion.playerName == name;
    const auto& pairs = pairsOf(round);
    return std::any_of(pairs.begin(), pairs.end(), [&](const ContestPair& pair) {
        return pair.playerA.playerName == name || pair.playerB.playerName == name;
    });
}

int64_t Match::winNum(bool ofA) const {
    return std::count_if(fights.begin(), fights.end(), [&](const Fight& fight) { return fight.isWonByA == ofA; });
}
