#include "client/hero/stunt/StuntRequestHandler.h"

#include "base/net/request.h"
#include "client/hero/stunt/packetIds.h"

namespace StuntRequestHandler {

void SendAddStuntPacket(int64_t pos) { sendRequest(NetPacketID::kStuntUpgradePacket, u16(pos)); }

} // namespace StuntRequestHandler
