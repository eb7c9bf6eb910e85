// The combat-power window: what the player can still improve, and how he stands among the others.
#pragma once

#include <cstdint>

namespace fightingLayer {

void pushScene();
void btnClosed();
void redraw();                         // the tab on show, when it is open
void linkCallBack(int64_t functionId); // closes it and goes where the player gets stronger

} // namespace fightingLayer
