// The new events: periods, state and messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace EventNewData {

void receiveEventList(BuffPacket& packet);
void receivePick(BuffPacket& packet);
bool getMenuOpen();
bool getMenuFlahing();
void sendEventList();

} // namespace EventNewData
