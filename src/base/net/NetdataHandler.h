// What the socket clients call: packets on their way to the readers, connections made and lost.
#pragma once

#include "native/BuffPacket.h"

namespace NetdataHandler {

// Events of playerInfo. A window hears the last two through askWhile() (base/kit/readWhile.h).
constexpr const char* Event_Connection_Lost = "Event_Connection_Lost"; // what was asked stays unanswered
constexpr const char* Event_Connection_Back = "Event_Connection_Back"; // and the server knows the player again
constexpr const char* Event_Cross_Connected = "Event_Cross_Connected"; // the cross-server does, the first time too

void processNetCallback(native::BuffPacket& packet);
void processReconnect(int status); // of the game server, the first connection included; above 0: it was a reconnection
void processNetDisconnect();       // also when the server has sent the player away
void stopWaiting();                // for answers: the connection that they would have come by is given up

} // namespace NetdataHandler
