#include "client/gameAccess/gameCircle.h"

#include "base/unbuilt.h"

namespace gameCircle {

void receiveAchievementReached(BuffPacket&) { unbuilt("gameCircle.receiveAchievementReached"); }
void receiveAchievementValChange(BuffPacket&) { unbuilt("gameCircle.receiveAchievementValChange"); }
void addCircleRank(int64_t, int64_t) { unbuilt("gameCircle.addCircleRank"); }
void showGameCricleBtn() { unbuilt("gameCircle.showGameCricleBtn"); }
void removeGameCricleBtn() { unbuilt("gameCircle.removeGameCricleBtn"); }

} // namespace gameCircle
