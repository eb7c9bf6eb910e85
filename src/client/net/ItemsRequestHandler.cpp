#include "client/net/ItemsRequestHandler.h"

#include "client/net/NetPacketID.h"
#include "client/net/request.h"

namespace ItemsRequestHandler {

void SendShapeshiftChangePacket(int64_t value) { sendRequest(NetPacketID::kShapesShiftChangeID, u8(value)); }

} // namespace ItemsRequestHandler
