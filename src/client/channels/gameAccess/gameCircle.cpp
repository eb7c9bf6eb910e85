#include "client/channels/gameAccess/gameCircle.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/unbuilt.h"

namespace gameCircle {

namespace {

const Hears ranks(playerInfo::events(), Event::Event_Leaderboard, [](const EventData& data) {
    auto ranked = data.as<playerInfo::Ranked>();
    addCircleRank(ranked.kind, ranked.value);
});

} // namespace

void receiveAchievementReached(BuffPacket&) { unbuilt("gameCircle.receiveAchievementReached"); }
void receiveAchievementValChange(BuffPacket&) { unbuilt("gameCircle.receiveAchievementValChange"); }
void addCircleRank(int64_t, int64_t) { unbuilt("gameCircle.addCircleRank"); }
void showGameCricleBtn() { unbuilt("gameCircle.showGameCricleBtn"); }
void removeGameCricleBtn() { unbuilt("gameCircle.removeGameCricleBtn"); }

} // namespace gameCircle
