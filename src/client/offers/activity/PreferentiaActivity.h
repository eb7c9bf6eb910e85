// The discount offer: something that the server lets the player buy once, for less.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace PreferentiaActivity {

void receiveInfoPacket(BuffPacket& packet); // there is an offer

// --- The entry in the city's menu
bool getShowOrHide();
bool getFlash();

void createWindow();

} // namespace PreferentiaActivity
