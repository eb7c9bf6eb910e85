// The leaderboards that publisher WEX's players have on their phones: gold, prestige, combat power and level.
#pragma once

#include <cstdint>

namespace iosRankInterface {

void updateRankData(int64_t kind, int64_t value); // one of the four has changed
void openRankWindows();

} // namespace iosRankInterface
