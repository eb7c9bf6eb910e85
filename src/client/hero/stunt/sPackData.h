// Readers of the martial-soul messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace sPackData {

void playerStuntInfo(BuffPacket& packet); // school, level and soul
void updateWuHunInfo(BuffPacket& packet); // the soul alone
void ascensionStunt(BuffPacket& packet);  // the answer to an upgrade, after those two

} // namespace sPackData
