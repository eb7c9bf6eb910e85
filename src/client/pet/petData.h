// The player's pets.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace petData {

void receiveChuZhanOrXiuXi(BuffPacket& packet);

} // namespace petData
