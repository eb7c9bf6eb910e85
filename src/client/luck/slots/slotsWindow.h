// The slot machine: three reels that free spins and tickets turn. What they bring waits in it until the player takes
// it.
#pragma once

namespace slotsWindow {

void showSlotsWindow();

} // namespace slotsWindow
