// The window of another player.
#pragma once

namespace playerShow {

void createWindow();

} // namespace playerShow
