// Chat.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace chatScene {

void callbackReceivePacket(BuffPacket& packet);
void pushScene();
bool isFriend(int64_t playerId);

} // namespace chatScene
