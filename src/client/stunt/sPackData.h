// Readers of the martial-soul messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace sPackData {

void playerStuntInfo(BuffPacket& packet);
void updateWuHunInfo(BuffPacket& packet);

} // namespace sPackData
