#include "client/ranking/rankingData.h"

#include "base/kit/forgetPlayer.h"

namespace rankingData {

namespace {
std::optional<int64_t> weekly;
const ForgetsPlayer forgets([] { weekly.reset(); });
} // namespace

std::optional<int64_t> getActiveWeeklyRankingID() { return weekly; }

void receiveActiveRankings(BuffPacket& packet) {
    std::optional<int64_t> first;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        const int64_t id = packet.ReadUInt16();
        if (!first && (id == Reputation || id == Gold || id == Stage))
            first = id;
    }
    weekly = first;
}

} // namespace rankingData
