// The table of the dragon card games: six columns of cards, dealt face down, and one drawn from each.
#pragma once

#include "base/lib/Common.h"

#include <array>
#include <bitset>

class CardTable : public Node {
  public:
    static constexpr size_t COLUMNS = 6;
    static constexpr int64_t DRAGON = 0, FACES = 9;
    using Cards = std::array<int64_t, COLUMNS>; // their faces, by column
    using Columns = std::bitset<COLUMNS>;
    static inline const Columns ALL = Columns().set();
    static constexpr double DEAL = 1.3; // seconds

    struct Look {
        Vec2 top;  // the middle of the first column's highest card
        Vec2 step; // to the next column, and down to the next card of a column
        float rise = 100;
        float card = 1, drawn = 1; // their scales
    };
    explicit CardTable(const Look& look);

    void deal(Columns columns = ALL);                     // each rises as one stack and then fans out
    void pulse(Columns columns = ALL);                    // twice through the cards, down one column and up the next
    void show(const Cards& drawn, Columns columns = ALL); // face up over what has gone grey

  private:
    static constexpr size_t ROWS = 6;
    Vec2 placeOf(size_t column, size_t row) const;
    engine::Sprite& addCard(size_t column, const std::string& picture, Vec2 place, float scale);

    Look look_;
    std::array<Ref<Node>, COLUMNS> columns_;
};
