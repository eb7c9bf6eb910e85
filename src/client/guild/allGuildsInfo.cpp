#include "client/guild/allGuildsInfo.h"

#include "client/unbuilt.h"

namespace allGuildsInfo {

void receiveGuildMemberInfo(BuffPacket&) { unbuilt("allGuildsInfo.receiveGuildMemberInfo"); }

} // namespace allGuildsInfo
