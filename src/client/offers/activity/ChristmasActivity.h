// The consumption rebate: of what the player spends on each day of a holiday, he may claim a part.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace ChristmasActivity {

void receiveRebateList(BuffPacket& packet);

// --- The entry in the city's menu
bool getMenuFlahing();
void setMenuFlahing(bool flashing);

void createWindow();

} // namespace ChristmasActivity
