// The server-opening events: state and messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace OpenServerData {

void receiveOpenTime(BuffPacket& packet);
void receiveRechargeValue(BuffPacket& packet);
void receiveEventList(BuffPacket& packet);
void sendOpenTime();
void sendRechargeValue();
void sendEventList();
bool getMenuOpen();
bool getMenuFlahing();

} // namespace OpenServerData
