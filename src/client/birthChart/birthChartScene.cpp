#include "client/birthChart/birthChartScene.h"

#include "base/unbuilt.h"

namespace birthChartScene {

void callbackReceivePacket(BuffPacket&) { unbuilt("birthChartScene.callbackReceivePacket"); }

} // namespace birthChartScene
