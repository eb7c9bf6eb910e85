// The ring of 32 cells around the betting table, and the light that runs over it to the cell that was drawn.
#pragma once

#include "base/lib/Common.h"

namespace roulette {

struct Cell { // also what a draw gives
    int64_t symbol = 0;
    int64_t colour = 0; // 0 none, 1 green, 2 blue
    bool operator==(const Cell&) const = default;
};
const std::vector<Cell>& ringCells(); // in the order of the light, from the lower left corner upwards
std::string symbolPicture(int64_t symbol);
Ref<Node> pictureOf(const Cell& cell); // the symbol on its colour; empty where one is unknown

// Over which cells the light runs, counted from 0 and beyond the ring's end, and how long it stays on each but the
// last.
struct LightRun {
    int64_t first = 0;
    std::vector<double> stays;
    int64_t last() const { return first + static_cast<int64_t>(stays.size()); }
};
// Five rounds and the way to the target; what has no time any more is left out.
LightRun lightRun(int64_t start, int64_t target, int64_t secondsLeft);

} // namespace roulette

class RouletteRing : public Node {
  public:
    static constexpr float STEP = 72; // from cell to cell
    static constexpr Size INSIDE{10 * STEP, 4 * STEP};

    RouletteRing(); // placed by its lower left corner

    void startLottery(const roulette::Cell& drawn, int64_t secondsLeft);
    void removeLight();

  private:
    void light(int64_t cell);

    Ref<Node> light_;
};
