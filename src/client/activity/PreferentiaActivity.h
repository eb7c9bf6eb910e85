// The discount offer.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace PreferentiaActivity {

void receiveInfoPacket(BuffPacket& packet);
bool getShowOrHide();
bool getFlash();
void createWindow();

} // namespace PreferentiaActivity
