// The walk through an instance: its groups of monsters wait one after the other, and whoever comes close to one fights
// it. After the last the settlement tells what it has brought, and leads back to the city.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace InstanceScene {

void replaceScene();     // begins it, in the instance that was entered last
bool getInstanceState(); // the player is on one

// --- How a story goes on when it has been told
void formationMonster(); // the next group comes
void dramaEnd();         // the settlement

// --- Readers
void receiveBaoXinag(BuffPacket& packet);    // what the chest holds
void receiveInstancePro(BuffPacket& packet); // how far the player has come, for the whole session

} // namespace InstanceScene
