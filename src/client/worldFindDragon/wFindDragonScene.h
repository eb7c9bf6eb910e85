// The card game: what a row of dragons earns.
#pragma once

#include <array>
#include <cstdint>

namespace wFindDragonScene {

void pushScene();

struct Reward {
    int64_t gold = 0, items = 0, experience = 0;
};
const std::array<Reward, 7>& getArr(); // by the number of dragons

} // namespace wFindDragonScene
