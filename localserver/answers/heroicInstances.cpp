#include "localserver/answers/heroicInstances.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "client/journeys/instance/instanceData.h"
#include "client/journeys/instance/packetIds.h"
#include "localserver/answers/household.h"
#include "localserver/answers/player.h"

#include <map>

namespace localserver {

using namespace NetPacketID;

namespace {

std::map<int64_t, bool> passed;       // today; not any more once their city was refreshed
std::map<int64_t, int64_t> refreshes; // by city

Replies heroicToday() {
    Reply records(kEliteCopyRecordID), paid(kRefreshHeroicInstanceID);
    records.u16(static_cast<int64_t>(passed.size()));
    for (auto [id, isPassed] : passed)
        records.u16(id).u8(isPassed ? 1 : 0);
    paid.u8(static_cast<int64_t>(refreshes.size()));
    for (auto [city, times] : refreshes)
        paid.u16(city).u8(times);
    return {records, paid};
}

const EachLogin afresh(
    [](const PlayerData& player) {
        passed.clear();
        if (player.heroic > 0)
            passed = {{2001, true}, {2003, true}}; // this morning
        refreshes.clear();
    },
    heroicToday);

} // namespace

void passHeroically(int64_t instanceId) { passed[instanceId] = true; }

static const Prepared refreshing(kRefreshHeroicInstanceID, [](BuffPacket& request) {
    const int64_t city = request.ReadUInt16();
    if (!pay(purse.dragonCoins,
             FunctionConfig::getFunctionCost(GEnum::ESystemPrice::HeroicInstanceFresh, 0, refreshes[city])))
        return Replies{};
    ++refreshes[city];
    for (auto& [id, isPassed] : passed)
        isPassed = isPassed && instanceData::getCityByInstance(id) != city;
    Replies all = household.tell();
    all.add(heroicToday());
    return all;
});

} // namespace localserver
