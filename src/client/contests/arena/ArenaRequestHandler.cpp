#include "client/contests/arena/ArenaRequestHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/contests/arena/packetIds.h"

using namespace NetPacketID;

namespace ArenaRequestHandler {

void SendRefreshArenaListPacket() { sendRequest(kRefreshArenaListID, u8(0)); }
void SendArenaChallengePacket(int64_t rank, int64_t playerID) {
    sendRequest(kArenaChallengeID, u32(rank), u64(playerID));
}
void SendLookArmoryPacket() { sendRequest(kLookArmoryID, u8(1)); }
void SendPlusChallengeTimesPacket() { sendRequest(kPlusArenaChallengeTimesID, u8(0)); }

} // namespace ArenaRequestHandler
