// The window of the limited buys.
#pragma once

namespace superValueWin {

bool getShowOrHide();
bool getFlash();
bool getInited(); // it is open
void createWindow();

} // namespace superValueWin
