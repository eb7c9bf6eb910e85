// Combat-power ratios and ranking.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace fightingData {

void receiveTrainingData(BuffPacket& packet);
void receiveHoroscopData(BuffPacket& packet);

} // namespace fightingData
