// What the roulette's window asks of the server.
#pragma once

#include <cstdint>
#include <vector>

struct GambleBetEntry {
    enum Type : int64_t { Symbol = 1, Colour = 2 };
    int64_t betType = Symbol;
    int64_t betID = 0; // of the symbol or the colour
    int64_t longBi = 0, gold = 0;
};

namespace GambleRequestHandler {

enum Toggle : int64_t { Enter = 0, Leave = 1 };
void requestToggleGambleSystem(Toggle flag);
void requestGambleSystemStatus();
void requestBet(const std::vector<GambleBetEntry>& entries);

} // namespace GambleRequestHandler
