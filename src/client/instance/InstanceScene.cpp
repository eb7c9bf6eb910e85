#include "client/instance/InstanceScene.h"

#include "client/unbuilt.h"

namespace InstanceScene {

void receiveInstancePro(BuffPacket&) { unbuilt("InstanceScene.receiveInstancePro"); }
bool getInstanceState() { return unbuilt<bool>("InstanceScene.getInstanceState"); }

} // namespace InstanceScene
