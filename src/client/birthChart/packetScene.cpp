#include "client/birthChart/packetScene.h"

#include "base/unbuilt.h"

namespace packetScene {

void pushScene() { unbuilt("packetScene.pushScene"); }
void requestPacket(int64_t) { unbuilt("packetScene.requestPacket"); }

} // namespace packetScene
