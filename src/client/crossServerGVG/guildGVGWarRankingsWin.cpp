/*
 * Reports the call by name through unbuilt; neither the ranking nor the number is read.
 */
#include "client/crossServerGVG/guildGVGWarRankingsWin.h"

#include "base/unbuilt.h"

namespace guildGVGWarRankingsWin {

void createScene(const std::map<int64_t, Ranked>&, int64_t) { unbuilt("guildGVGWarRankingsWin.createScene"); }

} // namespace guildGVGWarRankingsWin
