#include "client/net/GuildDataRequestHandler.h"

#include "client/net/NetPacketID.h"
#include "client/net/request.h"
#include "client/unbuilt.h"

namespace GuildDataRequestHandler {

void requestGuildList(int64_t) { unbuilt("GuildDataRequestHandler.requestGuildList"); }

void requestJoinGuild(int64_t guildId, bool apply) {
    sendRequest(NetPacketID::PID_GUILD_2205, u32(guildId), u8(apply));
}

} // namespace GuildDataRequestHandler
