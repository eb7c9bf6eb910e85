// The window of the new events.
#pragma once

namespace EventNewWin {

void createWindow();

} // namespace EventNewWin
