// The privilege pack: bought once, it pays back more than its price, some of it each day.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace PrivilegeActivity {

void receiveInfoPacket(BuffPacket& packet); // what the player has of it

// --- The entry in the city's menu
bool getShowOrHide();
bool getFlash();

void createWindow();

} // namespace PrivilegeActivity
