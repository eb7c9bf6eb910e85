// The player's own guild.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace playerGuildInfo {

void receivePlayerGuildInfo(BuffPacket& packet);
void requestPlayerGuildInfo();
bool hasGuild();

} // namespace playerGuildInfo
