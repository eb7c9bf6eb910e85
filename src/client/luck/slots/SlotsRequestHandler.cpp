#include "client/luck/slots/SlotsRequestHandler.h"

#include "base/net/request.h"
#include "client/luck/slots/packetIds.h"

using namespace NetPacketID;

namespace SlotsRequestHandler {

void SendEnterPacket() { sendRequest(PID_SLOTS_ENTER_ID, u8(0)); }
void SendStartPacket() { sendRequest(PID_SLOTS_START_ID, u8(0)); }
void SendUseMultiProfitPacket(int64_t multiple) { sendRequest(PID_SLOTS_USE_MULTI_PROFIT_ID, u8(multiple)); }
void SendReceiveRewardPacket() { sendRequest(PID_SLOTS_RECEIVE_REWARD_ID, u8(0)); }

} // namespace SlotsRequestHandler
