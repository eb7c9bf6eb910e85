#include "client/instance/InstanceScene.h"

#include "base/unbuilt.h"

namespace InstanceScene {

void receiveInstancePro(BuffPacket&) { unbuilt("InstanceScene.receiveInstancePro"); }
bool getInstanceState() { return unbuilt<bool>("InstanceScene.getInstanceState"); }

} // namespace InstanceScene
