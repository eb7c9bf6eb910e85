// The window of the super-value offers: what can be bought for a few days, and the ranking of recharges.
#pragma once

namespace superValueWin {

// --- The entry in the city's menu
bool getShowOrHide();
bool getFlash();

// --- The window
void createWindow();
void closeWindow();
void refresh(); // what it shows has changed

} // namespace superValueWin
