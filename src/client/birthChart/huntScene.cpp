#include "client/birthChart/huntScene.h"

#include "client/unbuilt.h"

namespace huntScene {

void callbackReceivePacket(BuffPacket&) { unbuilt("huntScene.callbackReceivePacket"); }
void setAutoCompose(bool) { unbuilt("huntScene.setAutoCompose"); }
void pushScene() { unbuilt("huntScene.pushScene"); }

} // namespace huntScene
