#include "client/hero/birthChart/horoscopeRequests.h"

#include "base/net/request.h"
#include "base/net/sendOnce.h"
#include "client/hero/birthChart/packetIds.h"

using namespace NetPacketID;

namespace horoscopeRequests {

namespace {

void writeIds(BuffPacket& packet, const std::vector<int64_t>& ids) {
    packet.WriteUInt8(static_cast<int64_t>(ids.size()));
    for (int64_t id : ids)
        packet.WriteUInt32(id);
}

void sendIds(int64_t packetId, const std::vector<int64_t>& ids) {
    if (ids.empty())
        return;
    BuffPacket packet;
    packet.SetPacketID(packetId);
    writeIds(packet, ids);
    packet.SendData(0);
}

} // namespace

void list(int64_t owner) { sendRequest(kUpdatePacket, u32(owner)); }

void field() { sendRequest(kUpdateNpc, u8(0)); }
void hunt(int64_t envoy) { sendRequest(kHuntOnce, u8(envoy - 1)); }
void callBishop() {
    sendOnce(kCallEnvoy, [] { sendRequest(kCallEnvoy, u8(0)); });
}
void pick(const std::vector<int64_t>& ids) { sendIds(kPickHoroscope, ids); }
void sell(const std::vector<int64_t>& ids) { sendIds(kSellHoroscope, ids); }

void move(int64_t id, int64_t from, int64_t to, int64_t pos) {
    sendRequest(kMoveHoroscope, u32(id), u32(from), u32(to), u8(pos));
}

void merge(const Merge& merge) {
    BuffPacket packet;
    packet.SetPacketID(kEatHoroscope);
    packet.WriteUInt32(merge.owner);
    packet.WriteUInt32(merge.target.id);
    packet.WriteUInt32(merge.from);
    writeIds(packet, merge.sources);
    packet.WriteUInt32(merge.owner);
    packet.WriteUInt8(merge.target.pos);
    packet.WriteUInt8(merge.mode);
    packet.SendData(0);
}

void buyNebulas(int64_t count) {
    sendOnce(kExchangeNebula, [count] { sendRequest(kExchangeNebula, u32(count)); });
}
void exchange(int64_t templateId) { sendRequest(kExchangeHoroscope, u32(templateId)); }

} // namespace horoscopeRequests
