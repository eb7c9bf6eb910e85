#include "client/guild/allGuildsInfo.h"

#include "base/unbuilt.h"

namespace allGuildsInfo {

void receiveGuildMemberInfo(BuffPacket&) { unbuilt("allGuildsInfo.receiveGuildMemberInfo"); }

} // namespace allGuildsInfo
