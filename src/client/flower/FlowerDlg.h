// The flowers that the player was given, and who has most.
#pragma once

#include <cstdint>

namespace FlowerDlg {

void clickFlower();
void sendFindFlower(int64_t playerId); // asks how many somebody has
void rankingToClose2();                // closes the ranking, if it is open

} // namespace FlowerDlg
