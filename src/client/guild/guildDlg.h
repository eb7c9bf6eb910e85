// The guild.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace guildScene {

void callbackReceivePacket(BuffPacket& packet);
void pushScene();

} // namespace guildScene
