// The privilege pack.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace PrivilegeActivity {

void receiveInfoPacket(BuffPacket& packet);
bool getShowOrHide();
bool getFlash();
void createWindow();

} // namespace PrivilegeActivity
