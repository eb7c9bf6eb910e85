// What the readers of items share.
#pragma once

#include "base/common/playerInfo.h"

namespace packReceive {

void readCrystalsAndGems(BuffPacket& packet, GoodRecord& good); // they follow the levels in every message
void itemsChanged();                                            // after the lists: tells those who show them

} // namespace packReceive
