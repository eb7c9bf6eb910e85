// What the socket clients call: packets on their way to the readers, connections made and lost.
#pragma once

#include "native/BuffPacket.h"

namespace NetdataHandler {

constexpr const char* Event_Connection_Lost = "Event_Connection_Lost"; // playerInfo's; what was asked stays unanswered

void processNetCallback(native::BuffPacket& packet);
void processReconnect(int status); // of the game server, the first connection included; above 0: it was a reconnection
void processNetDisconnect();       // also when the server has sent the player away

} // namespace NetdataHandler
