#include "client/contests/pandemonium/PandemoniumHandler.h"

#include "base/net/request.h"
#include "client/contests/pandemonium/packetIds.h"

using namespace NetPacketID;

namespace PandemoniumHandler {

void SendInterfacePacket() { sendRequest(kPandemoniumInfoID, u8(0)); }
void SendEnterBattlePacket() { sendRequest(kPandemoniumEnterBattleID, u8(0)); }
void SendBackPacket() { sendRequest(kPandemoniumBackID, u8(0)); }
void SendLookRankPacket() { sendRequest(kPandemoniumLookRankID, u8(0)); }

void SendFightPacket(int64_t stars) { sendRequest(kPandemoniumFightID, u8(stars)); }
void SendAddBuffPacket(int64_t buffId) { sendRequest(kPandemoniumAddBuffID, u8(buffId)); }
void SendGetRewardPacket() { sendRequest(kPandemoniumGetRewardID, u8(0)); }

void SendBuyChallengePacket() { sendRequest(kPandemoniumBuyChallengeCountID, u8(0)); }
void SendResurgencePacket() { sendRequest(kPandemoniumResurgenceID, u8(0)); }
void SendAddStarPacket() { sendRequest(kPandemoniumAddStarID, u8(0)); }

} // namespace PandemoniumHandler
