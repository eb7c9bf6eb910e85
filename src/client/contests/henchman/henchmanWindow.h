// The captive window: the player's captives in his jail, and the lists of those whom he may rescue or capture.
#pragma once

#include <cstdint>

namespace henchmanWindow {

void showHenchmanWindow();
void capture(int64_t playerID); // a battle decides

} // namespace henchmanWindow
