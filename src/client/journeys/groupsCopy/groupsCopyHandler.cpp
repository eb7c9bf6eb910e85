#include "client/journeys/groupsCopy/groupsCopyHandler.h"

#include "base/lib/Common.h"
#include "base/net/request.h"
#include "base/net/sendOnce.h"
#include "client/battle/fight/packetIds.h"
#include "client/journeys/groupsCopy/packetIds.h"

namespace groupsCopyHandler {

using namespace NetPacketID;

namespace {
enum JoinMode : int64_t { BY_NUMBER, ANY };
}

void SendEnterGroupSystem() { sendRequest(KGroupEnterSystemID, u8(0)); }
void SendCopyEnter(int64_t instanceId) { sendRequest(KCopyEnterID, u16(instanceId)); }
void SendCopyExit() { sendRequest(KCopyExitID, u8(0)); }

void SendJoinTeam(int64_t instanceId, int64_t teamNumber) {
    sendOnce(KJoinTeamID, [=] { sendRequest(KJoinTeamID, u8(BY_NUMBER), u16(instanceId), u16(teamNumber)); });
}
void SendJoinAnyTeam(int64_t instanceId) {
    sendOnce(KJoinTeamID, [=] { sendRequest(KJoinTeamID, u8(ANY), u16(instanceId), u16(0)); });
}
void SendCreateTeam(int64_t instanceId, bool guildOnly) {
    sendOnce(KCreateTeamID, [=] { sendRequest(KCreateTeamID, u16(instanceId), u8(guildOnly ? 1 : 0)); });
}
void SendExitTeam() {
    Answers left = KExitTeamID;
    left.ends = {KExitTeamID, KJoinTeamID, KCreateTeamID}; // the next team is one that he can leave, too
    sendOnce(left, [] { sendRequest(KExitTeamID, u16(0)); });
}

void SendEmbattle(const std::vector<Place>& places) {
    native::BuffPacket packet;
    packet.SetPacketID(KEmbattleID);
    packet.WriteUInt16(static_cast<int64_t>(places.size()));
    for (const Place& place : places) {
        packet.WriteUInt64(place.playerId);
        packet.WriteUInt8(place.cell);
        CCLog("formation: %s at %s", place.playerId, place.cell);
    }
    packet.SendData();
}
void SendKickperson(int64_t playerId) { sendRequest(KKickpersonID, u64(playerId)); }
void SendSendrequest() { sendRequest(KSendrequestID, u16(0)); }
void SendReadystate(bool shown) { sendRequest(KReadystateID, u8(shown ? 1 : 0)); }
void SendFighting() {
    sendOnce({KFightingID, kFightgroupID}, [] { sendRequest(KFightingID, u8(0)); });
}

void SendTeammessage(int64_t value) { sendRequest(KTeammessageID, u32(value)); }
void SendTeamFull(int64_t value) { sendRequest(KTeamFullID, u32(value)); }
void SendNumPurchased(Payment payment) { sendRequest(KNumPurchasedID, u8(payment)); }

} // namespace groupsCopyHandler
