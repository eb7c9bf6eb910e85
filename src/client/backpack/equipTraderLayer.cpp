#include "client/backpack/equipTraderLayer.h"

#include "base/unbuilt.h"

namespace equipTraderLayer {

void requestScene(int64_t) { unbuilt("equipTraderLayer.requestScene"); }
void pushScene() { unbuilt("equipTraderLayer.pushScene"); }
void showSold(int64_t) { unbuilt("equipTraderLayer.showSold"); }
void redrawSold() { unbuilt("equipTraderLayer.redrawSold"); }

} // namespace equipTraderLayer
