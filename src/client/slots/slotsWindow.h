// The slot machine.
#pragma once

namespace slotsWindow {

void pushScene();

} // namespace slotsWindow
