#include "base/net/NetPacketID.h"
#include "engine/clock.h"
#include "localserver/answers.h"

namespace localserver {

// The time at which the client asked comes back to it, with the server's own.
static const Prepared heartbeat(NetPacketID::kHeartbeatID, [](BuffPacket& request) {
    return Reply(NetPacketID::kHeartbeatID).u32(request.ReadUInt32()).u32(engine::clock::deviceSeconds());
});

} // namespace localserver
