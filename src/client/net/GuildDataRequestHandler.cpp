#include "client/net/GuildDataRequestHandler.h"

#include "client/unbuilt.h"

namespace GuildDataRequestHandler {

void requestGuildList(int64_t) { unbuilt("GuildDataRequestHandler.requestGuildList"); }

} // namespace GuildDataRequestHandler
