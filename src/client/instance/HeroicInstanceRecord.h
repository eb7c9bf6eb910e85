// Heroic instances passed and refreshed today.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace HeroicInstanceRecord {

void setHeroicInstancePass(int64_t id); // today
void receiveHeroicInstanceRecord(BuffPacket& packet);
void receiveCityRefreshRecord(BuffPacket& packet);

} // namespace HeroicInstanceRecord
