#include "client/luck/gamble/RouletteRing.h"

#include <cmath>

namespace roulette {

namespace {
constexpr int64_t CELLS = 32;
}

const std::vector<Cell>& ringCells() {
    enum Symbol : int64_t { Heart = 1, Polygon, Club, Triangle, Star, Dot, Skull, Dragon };
    enum Colour : int64_t { None, Green, Blue };
    static const std::vector<Cell> cells = [] {
        const std::vector<Cell> half{{Dragon, None}, {Triangle, Green}, {Star, Blue},     {Dot, Green},
                                     {Skull, None},  {Dragon, None},    {Heart, Green},   {Polygon, Blue},
                                     {Club, Green},  {Triangle, Blue},  {Star, Green},    {Dot, Blue},
                                     {Skull, None},  {Heart, Blue},     {Polygon, Green}, {Club, Blue}};
        std::vector<Cell> both = half;
        both.insert(both.end(), half.begin(), half.end());
        return both;
    }();
    return cells;
}

std::string symbolPicture(int64_t symbol) {
    static const char* const NAMES[] = {"heartShaped", "polygon", "club", "triangle", "star", "dot", "skull", "dragon"};
    const bool isKnown = symbol >= 1 && symbol <= static_cast<int64_t>(std::size(NAMES));
    return isKnown ? format("ui/gamble/%s.png", NAMES[symbol - 1]) : "";
}

Ref<Node> pictureOf(const Cell& cell) {
    auto picture = Node::create();
    if (cell.colour == 1 || cell.colour == 2)
        picture->addChild(engine::Sprite::create(cell.colour == 1 ? "ui/gamble/green.png" : "ui/gamble/blue.png"));
    if (const std::string symbol = symbolPicture(cell.symbol); !symbol.empty())
        picture->addChild(engine::Sprite::create(symbol));
    return picture;
}

LightRun lightRun(int64_t start, int64_t target, int64_t secondsLeft) {
    constexpr double SLOWEST = 1.0 / 6, CHANGE = 1.0 / 150, FASTEST = SLOWEST - 20 * CHANGE;
    constexpr int64_t ROUNDS = 5, WHOLE_LOTTERY = 10, SPEEDING = 20, BRAKING = 20;
    const int64_t way = ROUNDS * CELLS + (target - start + CELLS) % CELLS;
    if (secondsLeft < 2)
        return {.first = start + way, .stays = {}};
    const auto late = static_cast<int64_t>(std::ceil(static_cast<double>(WHOLE_LOTTERY - secondsLeft) / FASTEST));
    int64_t moves = way - late;
    int64_t step = 1;
    double stay = SLOWEST;
    if (moves <= SPEEDING + BRAKING) {
        moves = BRAKING - 1;
        step = SPEEDING + 1;
        stay = FASTEST + CHANGE;
    }
    LightRun run{.first = start + way - moves, .stays = {}};
    for (; moves > 0; --moves, ++step) {
        run.stays.push_back(stay);
        if (step <= SPEEDING)
            stay -= CHANGE;
        else if (moves <= BRAKING)
            stay += CHANGE;
    }
    return run;
}

} // namespace roulette

using namespace roulette;

namespace {

constexpr int COLUMNS = 12, ROWS = 6;

// Up the left side, along the top, down the right side and back along the bottom.
Vec2 placeOf(int64_t cell) {
    constexpr int TOP = ROWS - 1, RIGHT = COLUMNS - 1;
    const int at = static_cast<int>((cell % CELLS + CELLS) % CELLS);
    int column = 0, row = at;
    if (at > TOP + RIGHT + TOP)
        column = CELLS - at, row = 0;
    else if (at > TOP + RIGHT)
        column = RIGHT, row = TOP + RIGHT + TOP - at;
    else if (at > TOP)
        column = at - TOP, row = TOP;
    return {(static_cast<float>(column) + 0.5F) * RouletteRing::STEP,
            (static_cast<float>(row) + 0.5F) * RouletteRing::STEP};
}

} // namespace

RouletteRing::RouletteRing() {
    setContentSize(COLUMNS * STEP, ROWS * STEP);
    for (int64_t cell = 0; cell < CELLS; ++cell)
        put(pictureOf(ringCells()[static_cast<size_t>(cell)]), placeOf(cell));
}

void RouletteRing::startLottery(const Cell& drawn, int64_t secondsLeft) {
    const int64_t start = randomBetween(0, CELLS - 1);
    int64_t target = start + 1;
    while (target <= start + CELLS && ringCells()[static_cast<size_t>(target % CELLS)] != drawn)
        ++target;
    if (target > start + CELLS)
        return; // no such cell
    removeLight();
    light_ = engine::Sprite::create("ui/gamble/bg_GambleRoll_background.png");
    addChild(light_, 1);
    const LightRun run = lightRun(start, target % CELLS, secondsLeft);
    light(run.first);
    std::vector<engine::ActionPtr> steps;
    for (int64_t cell = run.first; double stay : run.stays) {
        steps.push_back(act::delay(stay));
        steps.push_back(act::call([this, next = ++cell] { light(next); }));
    }
    if (!steps.empty())
        light_->runAction(act::sequence(std::move(steps)));
}

void RouletteRing::removeLight() {
    if (light_)
        light_->removeFromParent();
    light_ = nullptr;
}

void RouletteRing::light(int64_t cell) { light_->setPosition(placeOf(cell)); }
