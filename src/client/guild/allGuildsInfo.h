// What is known of guilds.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace allGuildsInfo {

void receiveGuildMemberInfo(BuffPacket& packet);

} // namespace allGuildsInfo
