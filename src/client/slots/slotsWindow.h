// The slot machine.
#pragma once

namespace slotsWindow {

void showSlotsWindow();

} // namespace slotsWindow
