// The escort.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace escortScene {

void receiveBeBuddha(BuffPacket& packet);
void receiveLanjie(BuffPacket& packet);
void receiveLanjieLog(BuffPacket& packet);
void receiveSuccessHusong(BuffPacket& packet);
void receiveBeLanjie(BuffPacket& packet);
void receiveRepelLanjie(BuffPacket& packet);
int64_t getCallToQueen();
void pushScene(bool summoning = false); // with the window that summons the best grade

} // namespace escortScene
