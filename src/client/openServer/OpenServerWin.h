// The window of the server-opening events.
#pragma once

namespace OpenServerWin {

void createWindow();

} // namespace OpenServerWin
