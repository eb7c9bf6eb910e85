// Writers of the instance messages.
#pragma once

#include <cstdint>

namespace CopySceneRequestHandler {

void SendEnterCopyScenePacket(int64_t instanceId);
void SendIntoBattlePacket(int64_t group); // from 0
void SendOpenCopyChestPacket();
void SendUpdateClientCopyProgressPacket(int64_t normal, int64_t heroic);
void SendSweepCopyPacket(int64_t instanceId, bool sellLoot); // one round
void SendEliteCopyRaidersListPacket(int64_t value);
void SendLookRaidersPacket(int64_t value, int64_t playerId);
void SendPickChestGoodsPacket();
void SendRefreshHeroicInstancePacket(int64_t cityId);

} // namespace CopySceneRequestHandler
