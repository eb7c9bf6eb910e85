// The captive window: the player's captives in his jail, and the lists of those whom he may rescue or capture.
#pragma once

#include "client/contests/henchman/henchmanData.h"

namespace henchmanWindow {

void showHenchmanWindow();
void capture(const henchmanData::Player& player); // a battle decides

} // namespace henchmanWindow
