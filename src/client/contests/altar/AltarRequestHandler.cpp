#include "client/contests/altar/AltarRequestHandler.h"

#include "base/net/request.h"
#include "client/contests/altar/packetIds.h"

using namespace NetPacketID;

namespace AltarRequestHandler {

void SendRefreshAltarStatusPacket() { sendRequest(kAltarRefreshStatusID, u8(0)); }
void SendSummonPacket(int64_t index, int64_t type, int64_t partnerId) {
    sendRequest(kAltarSummonID, u8(index), u8(type), u16(partnerId));
}
void SendBatchSummonPakcet(int64_t type, int64_t partnerId) {
    sendRequest(kAltarBatchSummonID, u8(type), u16(partnerId));
}
void SendPickPacket(int64_t index) { sendRequest(kAltarPickID, u8(index)); }
void SendRefreshQualityPacket(int64_t type, bool toTop) { sendRequest(kAltarRefreshQualityID, u8(type), u8(toTop)); }
void SendOpenPillarPacket() { sendRequest(kAltarOpenPillarID, u8(0)); }
void SendUpgradePillarPacket() { sendRequest(kAltarUpgradePillarID, u8(0)); }
void SendReduceCoolDownTimePacket(int64_t index) { sendRequest(kAltarReduceCoolDownTimeID, u8(index)); }
void SendBuyDragonCrystalPacket() { sendRequest(kAltarBuyDragonCrystalID, u8(0)); }

} // namespace AltarRequestHandler
