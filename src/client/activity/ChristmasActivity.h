// The consumption rebate: its list, its window and its menu entry.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace ChristmasActivity {

void receiveRebateList(BuffPacket& packet);
bool getMenuFlahing();
void setMenuFlahing(bool flashing);
void createWindow();

} // namespace ChristmasActivity
