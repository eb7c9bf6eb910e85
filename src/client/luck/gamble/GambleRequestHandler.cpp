#include "client/luck/gamble/GambleRequestHandler.h"

#include "base/net/request.h"
#include "client/luck/gamble/packetIds.h"

using namespace NetPacketID;

namespace GambleRequestHandler {

void requestToggleGambleSystem(Toggle flag) { sendRequest(PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS, u8(flag)); }
void requestGambleSystemStatus() { sendRequest(PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS, u8(0)); }

void requestBet(const std::vector<GambleBetEntry>& entries) {
    native::BuffPacket packet;
    packet.SetPacketID(PID_GAMBLE_BET);
    packet.WriteUInt8(static_cast<int64_t>(entries.size()));
    for (const GambleBetEntry& entry : entries) {
        packet.WriteUInt8(entry.betType);
        packet.WriteUInt8(entry.betID);
        packet.WriteUInt32(entry.longBi);
        packet.WriteUInt32(entry.gold);
    }
    packet.SendData();
}

} // namespace GambleRequestHandler
