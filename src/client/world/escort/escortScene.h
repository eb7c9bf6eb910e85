// The convoys' road: everybody's convoys, the player's own tries, and who has robbed whom. Also what he hears of his
// convoy wherever he is.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace escortScene {

void pushScene(bool summoning = false); // with the window of the queen's pool; a second scene doesn't open
int64_t getCallToQueen();               // 1 while the queen is here

// --- The session's readers
void receiveBeBuddha(BuffPacket& packet); // the queen has come, or gone
void receiveLanjie(BuffPacket& packet);
void receiveLanjieLog(BuffPacket& packet);
void receiveSuccessHusong(BuffPacket& packet); // the player's convoy has arrived
void receiveBeLanjie(BuffPacket& packet);      // it was robbed
void receiveRepelLanjie(BuffPacket& packet);   // it has beaten a robber

} // namespace escortScene
