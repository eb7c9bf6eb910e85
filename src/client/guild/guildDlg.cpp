#include "client/guild/guildDlg.h"

#include "base/unbuilt.h"

namespace guildScene {

void callbackReceivePacket(BuffPacket&) { unbuilt("guildScene.callbackReceivePacket"); }
void pushScene() { unbuilt("guildScene.pushScene"); }
bool isRequested(int64_t) { return unbuilt<bool>("guildScene.isRequested"); }
void setRequestedGuildId(int64_t) { unbuilt("guildScene.setRequestedGuildId"); }
int64_t getRequestedJoinCount() { return unbuilt<int64_t>("guildScene.getRequestedJoinCount"); }

} // namespace guildScene
