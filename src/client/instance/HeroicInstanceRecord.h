// Heroic instances passed and refreshed today.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace HeroicInstanceRecord {

void receiveHeroicInstanceRecord(BuffPacket& packet);
void receiveCityRefreshRecord(BuffPacket& packet);

} // namespace HeroicInstanceRecord
