#include "base/net/PlayerDataRequestHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"

namespace PlayerDataRequestHandler {

void SendGetPlayerDataPacket(int64_t playerId) { sendRequest(NetPacketID::kPlayerDataID, u64(playerId)); }
void SendInviteRolePacket(int64_t roleId) { sendRequest(NetPacketID::kInviteRoleID, u16(roleId)); }
void SendReturnRolePacket(int64_t roleId) { sendRequest(NetPacketID::kReturnRoleID, u16(roleId)); }
void SendLeaveRolePacket(int64_t roleId) { sendRequest(NetPacketID::kLeaveRoleID, u16(roleId)); }
void SendInspirePacket(int64_t activity, int64_t payment) {
    sendRequest(NetPacketID::kInspireID, u8(activity), u8(payment));
}
void SendBuyStrengthPacket() { sendRequest(NetPacketID::kBuyStrengthID, u8(0)); }
void SendPlayerBattleInfoPacket(int64_t playerId, int64_t roleId) {
    sendRequest(NetPacketID::kLookRoleBattleInfoID, u64(playerId), u16(roleId));
}
void SendLuckyCardPacket() { sendRequest(NetPacketID::kLuckyCardID, u8(0)); }
void SendRecieveRewordPacket(int64_t kind) { sendRequest(NetPacketID::kReceiveRewoardID, u8(kind)); }
void SendRecieveMedalPacket() { sendRequest(NetPacketID::kReceiveMedal, u8(1)); }
void SendRecieveOnlineStrengthPacket() { sendRequest(NetPacketID::kRecvOnlineStrengthRewordID, u8(1)); }
void SendSkipFightPacket() { sendRequest(NetPacketID::kFightSkipID, u8(0)); }

} // namespace PlayerDataRequestHandler
