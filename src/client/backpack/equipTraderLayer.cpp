#include "client/backpack/equipTraderLayer.h"

#include "base/unbuilt.h"

namespace equipTraderLayer {

void requestScene(int64_t) { unbuilt("equipTraderLayer.requestScene"); }
void pushScene() { unbuilt("equipTraderLayer.pushScene"); }
void popScene() { unbuilt("equipTraderLayer.popScene"); }
void showSold() { unbuilt("equipTraderLayer.showSold"); }
void redrawSold() { unbuilt("equipTraderLayer.redrawSold"); }

} // namespace equipTraderLayer
