// State of the egg smashing.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace smashEggData {

void receiveSmashEggRadioAwardInfo(BuffPacket& packet);

} // namespace smashEggData
