#include "client/contests/abattoir/AbattoirRequestHandler.h"

#include "base/net/request.h"
#include "client/contests/abattoir/packetIds.h"

using namespace NetPacketID;

namespace AbattoirRequestHandler {

void SendFightPacket(int64_t stageId, Mode mode) { sendRequest(kAbattoirFightID, u16(stageId), u8(mode)); }
void SendRefreshPacket() { sendRequest(kAbattoirRefreshID, u8(0)); }
void SendEncouragePacket() { sendRequest(kAbattoirEncourageID, u8(0)); }

} // namespace AbattoirRequestHandler
