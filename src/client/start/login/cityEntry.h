// The end of a login: the list of the player's heroes opens the main city, at higher levels only with the second pack
// of resources. Any later list tells of a change in his team. Once a lost connection is back, the same data are asked
// for again, and open nothing.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace cityEntry {

void askForPlayer();  // his data, which end with that list; asked for once more if the connection breaks before
void expectPlayer();  // they will come by themselves
void expectNobody();  // after all
bool awaitPartners(); // the first of them has come: the next list ends them. False when he plays already
void receivePartnerInfo(BuffPacket& packet);

} // namespace cityEntry
