#include "localserver/answers/heroicInstances.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "client/journeys/instance/instanceData.h"
#include "client/journeys/instance/packetIds.h"
#include "localserver/answers/household.h"

#include <set>

namespace localserver {

using namespace NetPacketID;

namespace {

std::set<int64_t> passedToday;
std::map<int64_t, int64_t> refreshes; // by city

} // namespace

Replies startingHeroicDay() {
    constexpr int64_t DONE_THIS_MORNING[] = {2001, 2003};
    passedToday = {std::begin(DONE_THIS_MORNING), std::end(DONE_THIS_MORNING)};
    refreshes.clear();
    Reply records(kEliteCopyRecordID);
    records.u16(static_cast<int64_t>(passedToday.size()));
    for (int64_t id : passedToday)
        records.u16(id).u8(1);
    return {records, Reply(kRefreshHeroicInstanceID).u8(0)};
}

void passHeroically(int64_t instanceId) { passedToday.insert(instanceId); }

static const Prepared refreshing(kRefreshHeroicInstanceID, [](BuffPacket& request) {
    const int64_t city = request.ReadUInt16();
    if (!pay(purse.dragonCoins,
             FunctionConfig::getFunctionCost(GEnum::ESystemPrice::HeroicInstanceFresh, 0, refreshes[city])))
        return Replies{};
    ++refreshes[city];
    std::vector<int64_t> open;
    for (int64_t id : passedToday)
        if (instanceData::getCityByInstance(id) == city)
            open.push_back(id);
    Reply records(kEliteCopyRecordID);
    records.u16(static_cast<int64_t>(open.size()));
    for (int64_t id : open) {
        passedToday.erase(id);
        records.u16(id).u8(0);
    }
    Replies all = household.tell(Reply(kRefreshHeroicInstanceID).u8(1).u16(city).u8(refreshes[city]));
    all.push_back(records);
    return all;
});

} // namespace localserver
