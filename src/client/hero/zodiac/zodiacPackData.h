// Readers of the zodiac messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace zodiacPackData {

void receivePassCheckPoint(BuffPacket& packet);
void receiveEarningsPack(BuffPacket& packet);

} // namespace zodiacPackData
