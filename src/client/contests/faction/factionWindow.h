// The window of the faction battle. The player joins there and is fought for by the server, one battle after the other;
// after a victory he joins again by himself, after a defeat only if he has ticked it.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace factionWindow {

void showFactionWindow();
void closeFactionWindow();
void endFaction(BuffPacket& packet); // the evening's battle is over

} // namespace factionWindow
