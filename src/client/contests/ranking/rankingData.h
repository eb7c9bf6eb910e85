// The rankings that the server runs. Three of them are weekly ones, of which a player sees the first; others belong to
// an event.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

using native::BuffPacket;

namespace rankingData {

enum Id : int64_t { Reputation = 2, Gold = 4, Stage = 6, GiftCatching = 8 };

std::optional<int64_t> getActiveWeeklyRankingID(); // none while none runs

void receiveActiveRankings(BuffPacket& packet);

// What RankingRequestHandler asks for.
struct Ranked {
    int64_t rank = 0, playerId = 0;
    std::string playerName;
    int64_t value = 0;
};
struct Ranking {
    int64_t id = 0;
    int64_t ownValue = 0;
    std::vector<Ranked> players;
};
Ranking readRanking(BuffPacket& packet);

} // namespace rankingData
