// Who has climbed highest in the dragon lairs.
#pragma once

namespace dragonLairRankingDlg {

void openRankingDlg();
void rankingToClose();

} // namespace dragonLairRankingDlg
