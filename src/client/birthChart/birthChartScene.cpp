#include "client/birthChart/birthChartScene.h"

#include "client/unbuilt.h"

namespace birthChartScene {

void callbackReceivePacket(BuffPacket&) { unbuilt("birthChartScene.callbackReceivePacket"); }

} // namespace birthChartScene
