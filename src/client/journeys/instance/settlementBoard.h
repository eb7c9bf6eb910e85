// The dialog at the end of an instance, a walk's or a team's: stars, marks, what it has brought, and who has learned
// from it. The caller adds its buttons to the board.
//
//     auto dialog = engine::make<SettlementDialog>(SettlementLook{.attackScore = 4, …});
//     dialog->board().put(confirm, {470, 90});
//     dialog->show(*engine::runningScene());
#pragma once

#include "base/lib/Common.h"
#include "native/widgets.h"

struct Prize {
    std::string name;
    int64_t count = 0;
    int64_t icon = 0; // "goodIco/<icon>.png"
    int64_t border = 0;

    bool isItem() const { return icon >= 10; }
};
std::vector<Prize> coinPrizes(int64_t copper, int64_t dragonCoins); // those that are any
Prize insightPrize(int64_t insight);
std::string doubleGoldBonus(); // "" while it is off

struct SettlementLook {
    int64_t attackScore = 0, defenceScore = 0;
    std::vector<Prize> prizes;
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
