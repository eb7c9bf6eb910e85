// Writers of the guild messages.
#pragma once

#include <cstdint>

namespace GuildDataRequestHandler {

void requestGuildList(int64_t page);

} // namespace GuildDataRequestHandler
