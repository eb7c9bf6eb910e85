// Writers of the lair messages.
#pragma once

#include <cstdint>

namespace DragonLairPack {

void sendClimbingTower();                     // fights today's next floor
void sendDragonSweep(int64_t sell);           // crystals up to this grade are sold at once; 0: none
void sendDragonRefresh();                     // the day begins again
void sendDragonCrystalPack(int64_t multiple); // of today's crystals, from 1 on
void sendDragonRanking();

} // namespace DragonLairPack
