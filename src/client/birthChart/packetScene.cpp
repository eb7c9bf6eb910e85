#include "client/birthChart/packetScene.h"

#include "base/unbuilt.h"

namespace packetScene {

void requestPacket(int64_t) { unbuilt("packetScene.requestPacket"); }

} // namespace packetScene
