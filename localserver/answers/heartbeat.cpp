#include "base/net/NetPacketID.h"
#include "engine/clock.h"
#include "localserver/answers.h"

namespace localserver {

// The time at which the client asked comes back to it, with the server's own.
static const Prepared heartbeat(NetPacketID::kHeartbeatID, [](BuffPacket& request) {
    return Reply(NetPacketID::kHeartbeatID).u32(request.ReadUInt32()).u32(engine::clock::deviceSeconds());
});

// The cross-server hears who comes and that he is still there, and says nothing.
static const Prepared registration(NetPacketID::kCrossCSRegister, [](BuffPacket&) { return Replies(); });
static const Prepared crossHeartbeat(NetPacketID::kCrossHeartbeatID, [](BuffPacket&) { return Replies(); });

} // namespace localserver
