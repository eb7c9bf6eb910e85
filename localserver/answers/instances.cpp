// Instances: the way in, their battles, what they bring, and sweeps.
#include "base/net/NetPacketID.h"
#include "localserver/answers/player.h"

namespace localserver {

using namespace NetPacketID;

namespace {
constexpr int64_t STAMINA = 5;
int64_t entered = 0;
} // namespace

static const Prepared entering(kEnterCopySceneID, [](BuffPacket& request) {
    entered = request.ReadUInt16();
    return Replies{Reply(kUpdatePlayerStrengthID).u16(purse.stamina -= STAMINA), Reply(kEnterCopySceneID).u16(entered)};
});

} // namespace localserver
