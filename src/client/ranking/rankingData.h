// The weekly ranking.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace rankingData {

void receiveActiveRankings(BuffPacket& packet);

} // namespace rankingData
