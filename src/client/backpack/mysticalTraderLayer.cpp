#include "client/backpack/mysticalTraderLayer.h"

#include "base/unbuilt.h"

namespace mysticalTraderLayer {

void requestUpdate() { unbuilt("mysticalTraderLayer.requestUpdate"); }
void updateRefreshTime() { unbuilt("mysticalTraderLayer.updateRefreshTime"); }

} // namespace mysticalTraderLayer
