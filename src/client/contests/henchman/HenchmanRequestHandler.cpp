#include "client/contests/henchman/HenchmanRequestHandler.h"

#include "base/net/request.h"
#include "client/contests/henchman/packetIds.h"

using namespace NetPacketID;

namespace HenchmanRequestHandler {

void sendQueryMyHenchmanDataPacket() { sendRequest(PID_HENCHMAN_QUERY_MY_HENCHMAN_DATA_ID, u8(0)); }
void sendQueryRescueHenchmanDataPacket() { sendRequest(PID_HENCHMAN_QUERY_RESCUE_HENCHMAN_DATA_ID, u8(0)); }
void sendQuerySeizeHenchmanDataPacket() { sendRequest(PID_HENCHMAN_QUERY_SEIZE_HENCHMAN_DATA_ID, u8(0)); }
void sendQueryFormerMasterDataPacket() { sendRequest(PID_HENCHMAN_QUERY_FORMER_MASTER_DATA_ID, u8(0)); }
void sendQueryDefeatedOpponentDataPacket() { sendRequest(PID_HENCHMAN_QUERY_DEFEATED_OPPONENT_DATA_ID, u8(0)); }
void sendQueryLogPacket() { sendRequest(PID_HENCHMAN_QUERY_LOG_ID, u8(0)); }

void sendCapturePacket(int64_t playerID) { sendRequest(PID_HENCHMAN_CAPTURE_ID, u64(playerID)); }
void sendRescuePacket(int64_t playerID) { sendRequest(PID_HENCHMAN_RESCUE_ID, u64(playerID)); }

void sendInteractivePacket(int64_t playerID, int64_t type, int64_t kind) {
    sendRequest(PID_HENCHMAN_INTERACTIVE_ID, u64(playerID), u8(type), u8(kind));
}
void sendFreePacket(int64_t playerID) { sendRequest(PID_HENCHMAN_FREE_ID, u64(playerID)); }

void sendOpenJailPacket() { sendRequest(PID_HENCHMAN_OPEN_JAIL_ID, u8(0)); }
void sendBuyPacket(Purchase what) { sendRequest(PID_HENCHMAN_BUY_ID, u8(static_cast<int64_t>(what))); }

} // namespace HenchmanRequestHandler
