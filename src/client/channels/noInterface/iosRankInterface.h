// Leaderboards.
#pragma once

#include <cstdint>

namespace iosRankInterface {

void updateRankData(int64_t kind, int64_t value);
void openRankWindows();

} // namespace iosRankInterface
