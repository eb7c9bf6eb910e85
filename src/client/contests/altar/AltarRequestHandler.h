// Writers of the altar's messages. Pillars count from 0 here; opening and raising name none, the server knows which is
// next. Nothing tells of a refusal: it just brings no new state.
#pragma once

#include <cstdint>

namespace AltarRequestHandler {

void SendRefreshAltarStatusPacket();
void SendSummonPacket(int64_t index, int64_t type, int64_t partnerId);
void SendBatchSummonPakcet(int64_t type, int64_t partnerId);
void SendPickPacket(int64_t index);
void SendRefreshQualityPacket(int64_t type, bool toTop);
void SendOpenPillarPacket();
void SendUpgradePillarPacket();
void SendReduceCoolDownTimePacket(int64_t index);
void SendBuyDragonCrystalPacket();

} // namespace AltarRequestHandler
