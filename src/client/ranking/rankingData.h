// The rankings that the server runs. Three of them are weekly ones, of which a player sees the first.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>

using native::BuffPacket;

namespace rankingData {

enum Weekly : int64_t { Reputation = 2, Gold = 4, Stage = 6 };

std::optional<int64_t> getActiveWeeklyRankingID(); // none while none runs

void receiveActiveRankings(BuffPacket& packet);

} // namespace rankingData
