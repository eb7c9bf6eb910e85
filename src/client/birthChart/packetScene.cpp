#include "client/birthChart/packetScene.h"

#include "client/unbuilt.h"

namespace packetScene {

void requestPacket(int64_t) { unbuilt("packetScene.requestPacket"); }

} // namespace packetScene
