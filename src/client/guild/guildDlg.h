// The guild.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace guildScene {

void callbackReceivePacket(BuffPacket& packet);
void pushScene();

// --- Guilds that the player has applied to
bool isRequested(int64_t guildId);
void setRequestedGuildId(int64_t guildId);
int64_t getRequestedJoinCount();

} // namespace guildScene
