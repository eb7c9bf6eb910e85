// The mine war: the map of an area with its mines, the player's own ones beside it, and what he does there.
#pragma once

#include <cstdint>

namespace mineWarScene {

constexpr int64_t BATTLEGROUND = 1105;

void createScene();
bool getInMineWarScene();
void restartMineInfoPanel(); // one of the player's mines was attacked, and perhaps is his no more

} // namespace mineWarScene
