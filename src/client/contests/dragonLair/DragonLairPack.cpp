#include "client/contests/dragonLair/DragonLairPack.h"

#include "base/net/request.h"
#include "client/contests/dragonLair/packetIds.h"

namespace DragonLairPack {

using namespace NetPacketID;

void sendClimbingTower() { sendRequest(PID_DRAGON_CLIMBINGTOWER, u8(1)); }
void sendDragonSweep(int64_t sell) { sendRequest(PID_DRAGON_SWEEP, u8(sell)); }
void sendDragonRefresh() { sendRequest(PID_DRAGON_REFRESH, u8(1)); }
void sendDragonCrystalPack(int64_t multiple) { sendRequest(PID_DRAGON_RECEVIE, u8(multiple - 1)); }
void sendDragonRanking() { sendRequest(PID_DRAGON_RANKINMG, u8(1)); }

} // namespace DragonLairPack
