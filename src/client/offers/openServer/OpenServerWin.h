// The window of a new server's events.
#pragma once

namespace OpenServerWin {

void createWindow();
void closeWindow();
void refresh(); // the window, while it is open

} // namespace OpenServerWin
