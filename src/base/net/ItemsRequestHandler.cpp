#include "base/net/ItemsRequestHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"

namespace ItemsRequestHandler {

void SendShapeshiftChangePacket(int64_t value) { sendRequest(NetPacketID::kShapesShiftChangeID, u8(value)); }

} // namespace ItemsRequestHandler
