#include "client/birthChart/huntScene.h"

#include "base/unbuilt.h"

namespace huntScene {

void callbackReceivePacket(BuffPacket&) { unbuilt("huntScene.callbackReceivePacket"); }
void setAutoCompose(bool) { unbuilt("huntScene.setAutoCompose"); }
void pushScene() { unbuilt("huntScene.pushScene"); }

} // namespace huntScene
