// The players whom the player has beaten, and may now capture into an empty cell.
#pragma once

namespace henchmanDefeatedOpponentWindow {

void showHenchmanDefeatedOpponentWindow();

} // namespace henchmanDefeatedOpponentWindow
