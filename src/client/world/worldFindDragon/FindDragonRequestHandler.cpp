#include "client/world/worldFindDragon/FindDragonRequestHandler.h"

#include "base/net/request.h"
#include "client/world/worldFindDragon/packetIds.h"

namespace FindDragonRequestHandler {

using namespace NetPacketID;

void SendLookCardStatusPacket() { sendRequest(kLookCardStatusID, u8(0)); }
void SendFlipOneTimesPacket(Mode mode) { sendRequest(kFlipOneTimesID, u8(static_cast<int64_t>(mode))); }
void SendResetOneTimesPacket(std::optional<size_t> drawOfBatch) {
    sendRequest(kResetOneTimesID, u8(drawOfBatch ? 1 : 0), u8(static_cast<int64_t>(drawOfBatch.value_or(0))));
}
void SendConfirmCardPacket(Mode mode) { sendRequest(kConfirmCardID, u8(static_cast<int64_t>(mode))); }

} // namespace FindDragonRequestHandler
