// How often the player may still use what is limited, and the waits in between, which dragon coins cut short.
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/configTables.h"
#include "engine/clock.h"
#include "localserver/answers/escort.h"
#include "localserver/answers/player.h"
#include "localserver/answers/purchases.h"

namespace localserver {

using namespace NetPacketID;

namespace {

struct Limit {
    int64_t remaining = 0, used = 0;
    int64_t end = 0; // of the wait
};
std::map<int64_t, Limit> limits; // as the client has last heard of them, by function

int64_t priceOfEnd(int64_t function) { // each begun minute costs
    const auto& row = commonData::getFunConfigInfo().at(function);
    const int64_t minutes = (limits[function].end - engine::clock::deviceSeconds()) / 60 + 1;
    return (minutes * 60 * row->longBi + row->cd - 1) / row->cd;
}

const Prepared noMoreWaiting(kCancelCDID, [](BuffPacket& request) {
    const int64_t function = request.ReadUInt8();
    const Limit limit = limits[function];
    if (limit.end == 0 || !pay(purse.dragonCoins, priceOfEnd(function)))
        return Replies{};
    Replies all = household.tell(dailyLimit(function, limit.remaining, limit.used));
    if (function == GEnum::EFunctionConfig::Escort)
        all.add(ownConvoyArrives()); // that was what he waited for
    return all;
});

void write(Reply& reply, int64_t function, const Limit& limit) {
    reply.u8(function).u16(limit.remaining).u16(limit.used).u32(limit.end).u8(0);
}

// Nothing else brings the day's counts, and some may have been lost with the connection.
const Prepared again(kResetConnectionID, [](BuffPacket&) {
    isBack = true;
    Reply counts(kPlayerAbilityID);
    counts.u8(std::ssize(limits));
    for (const auto& [function, limit] : limits)
        write(counts, function, limit);
    return Replies{Reply(kResetConnectionID).u8(1), counts};
});

} // namespace

int64_t restLeft(int64_t function) {
    return std::max<int64_t>(0, limits[function].end - engine::clock::deviceSeconds());
}

int64_t timesLeft(int64_t function, int64_t used) {
    return commonData::getFunConfigInfo().at(function)->times + commonData::getVipTimesInfo(vip.level, function) - used;
}

Replies moreTimes(int64_t vipBefore) {
    using commonData::getVipTimesInfo;
    Replies all;
    for (const auto& [function, limit] : limits)
        if (int64_t more = getVipTimesInfo(vip.level, function) - getVipTimesInfo(vipBefore, function); more > 0)
            all.push_back(dailyLimit(function, limit.remaining + more, limit.used));
    return all;
}

Reply dailyLimit(int64_t function, int64_t used) { return dailyLimit(function, timesLeft(function, used), used); }

Reply dailyLimit(int64_t function, int64_t remaining, int64_t used, int64_t cooldown) {
    const int64_t end = cooldown > 0 ? engine::clock::deviceSeconds() + cooldown : 0;
    limits[function] = {remaining, used, end};
    Reply reply(kPlayerAbilityID);
    write(reply.u8(1), function, limits[function]);
    return reply;
}

} // namespace localserver
