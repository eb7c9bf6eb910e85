// One of the player's captives: how long he has been there, and what can be done with him.
#pragma once

#include <cstdint>
#include <string>

namespace henchmanInteractiveWindow {

void showHenchmanInteractiveWindow(int64_t playerID);
std::string transformSecondToString(int64_t seconds); // hours and minutes

} // namespace henchmanInteractiveWindow
