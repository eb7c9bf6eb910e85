// The pairs of one round, a row for each, or the two finalists: who has won, and a button to bet or to see the fights.
#pragma once

#include "base/UiFrame/LButton.h"
#include "client/contests/championship/contestRecords.h"

struct Contest;

class BracketPanel : public Node {
  public:
    static constexpr Size SIZE{764, 420};
    using Look = std::function<void(Node& name, const Contender& player)>; // at who was tapped

    // The list opens at that page, which follows the player from then on.
    BracketPanel(Contest& contest, const Bracket& bracket, int64_t group, int64_t round, int& page, Look look);

  private:
    void addPairs(int64_t round, int& page);
    Ref<Node> pairRow(const ContestPair& pair);
    void addVictory(Node& row, const ContestPair& pair);

    void addFinal();
    void addFinalist(const Contestant& player, float x);

    void addName(Node& to, const Contestant& player, Vec2 place);
    void addButton(Node& to, const ContestPair& pair, Vec2 place);
    Ref<LButton> betButton(const ContestPair& pair);
    Ref<LButton> placedBetButton(const ContestPair& pair);
    Ref<LButton> reportButton(const ContestPair& pair);

    Contest& contest_;
    const Bracket& bracket_;
    int64_t group_;
    Look look_;
};
