// The merchants of equipment, of props and for badges: what they offer and what they have bought, beside the pack.
#pragma once

#include <cstdint>

namespace equipTraderLayer {

void requestScene(int64_t npcId); // it opens when the server has sent its lists
void pushScene();
void popScene();

// --- What readers tell an open one
void showSold(); // the last of what can be bought back
void redrawSold();

} // namespace equipTraderLayer
