#include "client/guild/GuildDataRequestHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/unbuilt.h"

namespace GuildDataRequestHandler {

void requestGuildList(int64_t) { unbuilt("GuildDataRequestHandler.requestGuildList"); }

void requestJoinGuild(int64_t guildId, bool apply) {
    sendRequest(NetPacketID::PID_GUILD_2205, u32(guildId), u8(apply));
}

} // namespace GuildDataRequestHandler
