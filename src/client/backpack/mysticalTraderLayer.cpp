#include "client/backpack/mysticalTraderLayer.h"

#include "base/common/FunctionConfig.h"
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/unbuilt.h"

namespace mysticalTraderLayer {

namespace {

constexpr int64_t REFRESHING = GEnum::EFunctionConfig::RefeshBlackMarket;
const Hears refreshing(playerInfo::events(), std::to_string(REFRESHING),
                       [] { FunctionConfig::getRemainCD(REFRESHING) == 0 ? requestUpdate() : updateRefreshTime(); });

} // namespace

void pushScene() { unbuilt("mysticalTraderLayer.pushScene"); }
void redraw() { unbuilt("mysticalTraderLayer.redraw"); }
void requestUpdate() { unbuilt("mysticalTraderLayer.requestUpdate"); }
void updateRefreshTime() { unbuilt("mysticalTraderLayer.updateRefreshTime"); }

} // namespace mysticalTraderLayer
