// The merchants of equipment, of props and for badges.
#pragma once

#include <cstdint>

namespace equipTraderLayer {

void requestScene(int64_t npcId); // it opens when the server has sent its lists
void pushScene();

void showSold(int64_t itemId); // turns to what can be bought back
void redrawSold();

} // namespace equipTraderLayer
