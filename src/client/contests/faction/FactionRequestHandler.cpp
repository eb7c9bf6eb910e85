#include "client/contests/faction/FactionRequestHandler.h"

#include "base/net/request.h"
#include "client/contests/faction/packetIds.h"

using namespace NetPacketID;

namespace FactionRequestHandler {

void SendToggleFactionStatePacket(int64_t state) { sendRequest(PID_FACTION_TOGGLE_FACTION_STATE_ID, u8(state)); }
void SendJoinBattlePacket(int64_t join) { sendRequest(PID_FACTION_JOIN_BATTLE_ID, u8(join)); }

} // namespace FactionRequestHandler
