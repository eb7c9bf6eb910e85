#include "client/world/escort/escortRequestHandler.h"

#include "base/net/request.h"
#include "client/world/escort/packetIds.h"

using namespace NetPacketID;

namespace escortRequestHandler {

void sendEscortList() { sendRequest(kEscortListID, u8(1)); }
void sendLanjie(int64_t ownerID) { sendRequest(kEscortLanjieID, u64(ownerID)); }

void sendQueryShiZhePacket() { sendRequest(kEscortQueryShiZheID, u8(0)); }
void sendEscortRefresh() { sendRequest(kEscortRefreshID, u8(1)); }
void sendZhaoHuanPellam() { sendRequest(kEscortZhaoHuanPellamID, u8(1)); }
void sendBeginHusong() { sendRequest(kEscortBeginHusongID, u8(1)); }

void sendCurrentContributionValue() { sendRequest(kEscortContributionID, u8(0)); }
void sendZhaoHuanBuddha(int64_t dragonCoins) { sendRequest(kEscortZhaoHuanBuddhaID, u32(dragonCoins)); }

void sendFriend(int64_t kind, int64_t friendID) { sendRequest(kEscortFriendShouhuID, u8(kind), u64(friendID)); }
void sendRgisterHusong(int64_t playerID, int64_t kind) { sendRequest(kEscortRgisterHusongID, u64(playerID), u8(kind)); }
void sendResetHusong(int64_t playerID, int64_t kind) { sendRequest(kEscortResetHusongID, u64(playerID), u8(kind)); }
void sendOverHuSong() { sendRequest(kEscortOverHusongID, u8(1)); }
void sendExitHusong() { sendRequest(kEscortExitHusongID, u8(1)); }

} // namespace escortRequestHandler
