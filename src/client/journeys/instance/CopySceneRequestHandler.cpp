#include "client/journeys/instance/CopySceneRequestHandler.h"

#include "base/net/request.h"
#include "client/journeys/instance/packetIds.h"

namespace CopySceneRequestHandler {

using namespace NetPacketID;

void SendEnterCopyScenePacket(int64_t instanceId) { sendRequest(kEnterCopySceneID, u16(instanceId)); }
void SendIntoBattlePacket(int64_t group) { sendRequest(kIntoBattleID, u8(group)); }
void SendOpenCopyChestPacket() { sendRequest(kOpenCopyChestID, u8(1)); }
void SendUpdateClientCopyProgressPacket(int64_t normal, int64_t heroic) {
    sendRequest(kUpdateClientCopyProgressID, u16(normal), u16(heroic));
}
void SendSweepCopyPacket(int64_t instanceId, bool sellLoot) {
    sendRequest(kSweepCopySceneID, u16(instanceId), u8(sellLoot ? 1 : 0));
}
void SendEliteCopyRaidersListPacket(int64_t value) { sendRequest(kGetEliteCopyRaidersListID, u32(value)); }
void SendLookRaidersPacket(int64_t value, int64_t playerId) { sendRequest(kLookRaidersID, u32(value), u64(playerId)); }
void SendPickChestGoodsPacket() { sendRequest(kPickChestGoodsID, u8(1)); }
void SendRefreshHeroicInstancePacket(int64_t cityId) { sendRequest(kRefreshHeroicInstanceID, u16(cityId)); }

} // namespace CopySceneRequestHandler
