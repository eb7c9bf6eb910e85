#include "localserver/answers/weekend.h"

#include "client/offers/weekendActive/packetIds.h"
#include "localserver/answers/escort.h"
#include "localserver/answers/flowers.h"
#include "localserver/answers/player.h"
#include "localserver/answers/rewards.h"

namespace localserver {

using namespace NetPacketID;

namespace {

void tellOf(Reply& reply, int64_t id) { reply.u8(id).u8(weekend[id].isEarned).u8(weekend[id].isTaken); }

// Convoys earn the first one, flowers the second, both together the third.
const Prepared list(kWeekendActiveRequestID, [](BuffPacket&) {
    weekend[1].isEarned = road.convoysSent > 0;
    weekend[2].isEarned = garden.bouquets < Garden{}.bouquets;
    weekend[3].isEarned = weekend[1].isEarned && weekend[2].isEarned;
    Reply reply(kWeekendActiveRequestID);
    reply.u8(static_cast<int64_t>(weekend.size()));
    for (const auto& [id, gift] : weekend)
        tellOf(reply, id);
    return reply;
});

const Prepared draw(kWeekendActiveDrawID, [](BuffPacket& request) {
    const int64_t id = request.ReadUInt8();
    if (auto gift = weekend.find(id); gift != weekend.end() && gift->second.isEarned && !gift->second.isTaken)
        gift->second.isTaken = giveRewards(id == 1 ? "1|20000,11|0|6335|2" : "2|20,11|0|6336|2");
    Reply reply(kWeekendActiveDrawID);
    if (weekend.contains(id))
        tellOf(reply, id);
    else
        reply.u8(id).u8(0).u8(0);
    return household.tell(reply);
});

} // namespace

static const EachLogin afresh([](const PlayerData&) { weekend.clear(); });

} // namespace localserver
