// Broadcasts that become notices instead of chat lines.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace ReceiveNoticePack {

void receiveArenaNotice(BuffPacket& packet); // the arena has changed: asks for its list again
void stuntNotice(BuffPacket& packet);
void dragonLairNotice(BuffPacket& packet);
void pellamNotice(BuffPacket& packet);
void flowerNotice(BuffPacket& packet);

} // namespace ReceiveNoticePack
