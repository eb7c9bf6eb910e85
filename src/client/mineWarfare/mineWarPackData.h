// Readers of the mine war.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace mineWarPackData {

void receiveNullPlacePack(BuffPacket& packet);
void receiveAttackedNoticePack(BuffPacket& packet);

} // namespace mineWarPackData
