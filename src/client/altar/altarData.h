// The altar's pillars.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace altarData {

void receiveAltarData(BuffPacket& packet);
void receiveQuality(BuffPacket& packet);
int64_t getOpenedPillarsNum();
int64_t getPillarCanUseNum(); // that can summon now
int64_t getSummonedOrCoolDownPillarsNum();

} // namespace altarData
