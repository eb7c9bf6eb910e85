// The end of a login: the list of the player's heroes opens the main city, at higher levels only with the second pack
// of resources. Any later list tells of a change in his team.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace cityEntry {

void awaitPartners(); // the player's data have come: the next list is the login's
void receivePartnerInfo(BuffPacket& packet);

} // namespace cityEntry
