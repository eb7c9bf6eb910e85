// The dialog at the end of an instance, a walk's or a team's: stars, marks, what it has brought, and who has learned
// from it. The caller adds its buttons to the board.
//
//     auto dialog = engine::make<SettlementDialog>(SettlementLook{.attackScore = 4, …});
//     dialog->board().put(confirm, {470, 90});
//     dialog->show(*engine::runningScene());
#pragma once

#include "base/lib/Common.h"
#include "client/items/rewards/reward.h"
#include "native/widgets.h"

std::vector<Reward> coinPrizes(int64_t copper, int64_t dragonCoins); // those that are any
std::string doubleGoldBonus();                                       // "" while it is off

struct SettlementLook {
    int64_t attackScore = 0, defenceScore = 0;
    std::vector<Reward> prizes;
    std::string prizeBonus;
    std::vector<std::string> fighters; // each of them has gained that much
    int64_t exp = 0;
    std::string expBonus;
};

class SettlementDialog : public native::ZQPopupLayer {
  public:
    explicit SettlementDialog(const SettlementLook& look);
    Node& board() { return *board_; }
    void show(Node& scene, int z = 999);

  private:
    Ref<engine::Sprite> board_;
};
