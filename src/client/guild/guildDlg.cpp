#include "client/guild/guildDlg.h"

#include "client/unbuilt.h"

namespace guildScene {

void callbackReceivePacket(BuffPacket&) { unbuilt("guildScene.callbackReceivePacket"); }
void pushScene() { unbuilt("guildScene.pushScene"); }

} // namespace guildScene
