// The walk through an instance.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace InstanceScene {

void receiveInstancePro(BuffPacket& packet);
bool getInstanceState(); // the player is in one

} // namespace InstanceScene
