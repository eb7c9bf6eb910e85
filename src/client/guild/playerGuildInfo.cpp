#include "client/guild/playerGuildInfo.h"

#include "base/unbuilt.h"

namespace playerGuildInfo {

void receivePlayerGuildInfo(BuffPacket&) { unbuilt("playerGuildInfo.receivePlayerGuildInfo"); }
void requestPlayerGuildInfo() { unbuilt("playerGuildInfo.requestPlayerGuildInfo"); }
bool hasGuild() { return unbuilt<bool>("playerGuildInfo.hasGuild"); }

} // namespace playerGuildInfo
