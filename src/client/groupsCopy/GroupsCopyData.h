// State of the team instances.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace GroupsCopyData {

void receiveTeamFull(BuffPacket& packet);
void receiveTeammessage(BuffPacket& packet);

} // namespace GroupsCopyData
