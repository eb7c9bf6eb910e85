// The window of another player: a page for each of his heroes and, on request, what that hero brings to a battle.
#pragma once

namespace playerShow {

void createWindow(); // of whom the server has told last (PlayerPopupMenu.h); nothing while one is open

} // namespace playerShow
