// The nine cells inside the ring on which the player stacks his chips.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/kit/spend.h"
#include "client/luck/gamble/GambleRequestHandler.h"

#include <array>

namespace roulette {

struct Chip {
    int64_t value = 0;
    const char* picture = "";
};
const std::array<Chip, 5>& chipsOf(Purse currency); // the smallest first

} // namespace roulette

class BettingTable : public Node {
  public:
    explicit BettingTable(const std::function<void(size_t cell)>& onTap); // placed by its lower left corner

    void setEnabled(bool enabled);
    void addChip(size_t cell, Purse currency, int64_t value);
    void clearAllChips();
    int64_t total(Purse currency) const;
    std::vector<GambleBetEntry> bets() const; // of the cells with chips

  private:
    struct Stake {
        int64_t longBi = 0, gold = 0;
        Ref<Node> piles;
    };
    void showPiles(size_t cell);

    std::vector<Ref<LButton>> cells_;
    std::vector<Stake> stakes_;
};
