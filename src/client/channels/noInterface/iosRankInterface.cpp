#include "client/channels/noInterface/iosRankInterface.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/unbuilt.h"

namespace iosRankInterface {

namespace {

const Hears ranks(playerInfo::events(), Event::Event_Leaderboard, [](const EventData& data) {
    auto ranked = data.as<playerInfo::Ranked>();
    updateRankData(ranked.kind, ranked.value);
});

} // namespace

void updateRankData(int64_t, int64_t) { unbuilt("iosRankInterface.updateRankData"); }
void openRankWindows() { unbuilt("iosRankInterface.openRankWindows"); }

} // namespace iosRankInterface
