// The flowers that the player was given, and the ranking of those who have most.
#pragma once

#include <cstdint>

namespace FlowerDlg {

void clickFlower();     // opens his own flowers
void inRankingList();   // opens the ranking, in their place or over whatever else led here
void rankingToClose2(); // closes it, if it is open

void sendFindFlower(int64_t playerId); // asks for somebody's flowers
void sendFindFlowerRanking();

} // namespace FlowerDlg
