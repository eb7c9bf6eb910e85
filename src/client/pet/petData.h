// The player's pets.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace petData {

void receiveChuZhanOrXiuXi(BuffPacket& packet);
void receivePetEggHeCheng(BuffPacket& packet); // a pet was made of fragments
void receivePetEggUse(BuffPacket& packet);

} // namespace petData
