#include "client/chat/chatScene.h"

#include "client/unbuilt.h"

namespace chatScene {

void callbackReceivePacket(BuffPacket&) { unbuilt("chatScene.callbackReceivePacket"); }
void pushScene() { unbuilt("chatScene.pushScene"); }
bool isFriend(int64_t) { return unbuilt<bool>("chatScene.isFriend"); }

} // namespace chatScene
