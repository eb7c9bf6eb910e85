// The roulette's table: what the player has staked in a draw, and what became of his earlier stakes.
#pragma once

#include "localserver/answers/household.h"

#include <optional>

namespace localserver {

struct Roulette {
    struct Stake {
        int64_t type = 0, id = 0; // 1 and a symbol, or 2 and a colour
        int64_t longBi = 0, gold = 0;
    };
    struct Round {
        int64_t draw = 0;
        std::string time;
        std::vector<Stake> stakes;
        int64_t gold = 0, longBi = 0; // won
        int64_t stakedGold() const;
        int64_t stakedLongBi() const;
    };
    std::optional<Round> open; // until it is drawn
    std::vector<Round> rounds; // the latest ten, newest first
    bool isWatched = false;    // the player sits at the table
};
inline Roulette roulette;

struct Drawn {
    int64_t symbol = 0, colour = 0;
};
constexpr int64_t DRAW_SECONDS = 50; // 25 to bet, 5 to wait, 10 to turn and 10 to show the result
Drawn drawnIn(int64_t draw);         // the draws are numbered by the clock

} // namespace localserver
