// Broadcasts that become notices.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace ReceiveNoticePack {

void dragonLairNotice(BuffPacket& packet);
void pellamNotice(BuffPacket& packet);

} // namespace ReceiveNoticePack
