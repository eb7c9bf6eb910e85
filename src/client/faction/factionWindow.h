// The window of the faction battle.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace factionWindow {

void endFaction(BuffPacket& packet);

} // namespace factionWindow
