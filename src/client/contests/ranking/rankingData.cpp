#include "client/contests/ranking/rankingData.h"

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

Ranking readRanking(BuffPacket& packet) {
    Ranking ranking{.id = packet.ReadUInt16()};
    packet.ReadUInt32(); // the places that were asked for
    packet.ReadUInt32();
    ranking.ownValue = packet.ReadUInt32();
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        Ranked player{.rank = packet.ReadUInt32()};
        player.playerId = packet.ReadUInt64();
        player.playerName = packet.ReadString();
        packet.ReadUInt16(); // his role
        player.value = packet.ReadUInt32();
        ranking.players.push_back(std::move(player));
    }
    return ranking;
}

} // namespace rankingData
