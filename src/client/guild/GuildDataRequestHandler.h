// Writers of the guild messages.
#pragma once

#include <cstdint>

namespace GuildDataRequestHandler {

void requestGuildList(int64_t page);
void requestJoinGuild(int64_t guildId, bool apply = true); // or withdraws the application

} // namespace GuildDataRequestHandler
