// The window of the new events.
#pragma once

namespace EventNewWin {

void createWindow();
void refresh(); // the window, while it is open

} // namespace EventNewWin
