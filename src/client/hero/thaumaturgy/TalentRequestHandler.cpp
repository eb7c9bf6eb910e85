#include "client/hero/thaumaturgy/TalentRequestHandler.h"

#include "base/net/request.h"
#include "client/hero/thaumaturgy/packetIds.h"

namespace TalentRequestHandler {

void SendAddTalentPacket(int64_t talentId, Raise mode) {
    sendRequest(NetPacketID::kAddTalentPacket, u16(talentId), u16(static_cast<int64_t>(mode)));
}

} // namespace TalentRequestHandler
