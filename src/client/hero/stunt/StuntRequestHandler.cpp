#include "client/hero/stunt/StuntRequestHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"

namespace StuntRequestHandler {

void SendAddStuntPacket(int64_t pos) { sendRequest(NetPacketID::kStuntUpgradePacket, u16(pos)); }

} // namespace StuntRequestHandler
