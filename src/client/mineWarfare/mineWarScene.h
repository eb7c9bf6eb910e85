// The mine war: the map of an area with its mines, the player's own ones beside it, and what he does there.
#pragma once

#include <cstdint>

namespace mineWarScene {

constexpr int64_t BATTLEGROUND = 1105;

void createScene();
bool getInMineWarScene();
void restartMineInfoPanel(); // the player's mines have changed

} // namespace mineWarScene
