// The three reels of the slot machine. They roll down and stop one after the other, from the left.
#pragma once

#include "base/lib/Common.h"

#include <array>

class SlotReels : public Node {
  public:
    static constexpr size_t REELS = 3;
    using Goods = std::array<int64_t, REELS>; // templates, from the left

    explicit SlotReels(std::vector<int64_t> symbols); // placed by its lower left corner

    // The reward three times, or in the last place only and never three times the same.
    Goods showRandomGoods(bool isMatch, int64_t reward) const;
    void roll(const Goods& goods, const std::function<void()>& stopped); // to them

  private:
    int64_t randomSymbol() const;

    struct Reel {
        Ref<Node> window;
        Ref<Node> strip; // the pictures that roll through it, the first at the bottom
        int64_t shown = 0;
    };
    void fill(Reel& reel, const std::vector<int64_t>& goods);

    std::vector<int64_t> symbols_;
    std::array<Reel, REELS> reels_;
};
