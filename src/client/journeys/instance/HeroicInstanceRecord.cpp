#include "client/journeys/instance/HeroicInstanceRecord.h"

#include "base/common/Event.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "client/journeys/instance/instanceData.h"

namespace HeroicInstanceRecord {

namespace {

std::map<int64_t, bool> passedToday;  // by instance
std::map<int64_t, int64_t> refreshes; // by city

const ForgetsPlayer forgets([] {
    passedToday.clear();
    refreshes.clear();
});

// Whether one that he has passed before is in that state today.
bool hasCityInstance(int64_t cityId, bool isPassedToday) {
    const auto instances = instanceData::getCrrCityHeroArr(cityId);
    return std::any_of(instances.begin(), instances.end(), [&](const instanceData::InstanceRecord* instance) {
        return instance->enable && instance->pass && isHeroicInstancePassToday(instance->instanceID) == isPassedToday;
    });
}

} // namespace

bool isHeroicInstancePassToday(int64_t id) {
    auto known = passedToday.find(id);
    return known != passedToday.end() && known->second;
}
void setHeroicInstancePass(int64_t id) { passedToday[id] = true; }
const std::map<int64_t, bool>& getHeroicInstanceAllData() { return passedToday; }

int64_t getHeroicInstancePassCount() {
    constexpr int64_t HEROIC_INSTANCES = 25, FIRST = 2000, OPENING_INSTANCE = 36;
    const int64_t reached = playerInfo::getEliteInstance();
    if (reached < FIRST && newFunction::judgePlayerFunction(HEROIC_INSTANCES) &&
        playerInfo::getNormalInstance() >= OPENING_INSTANCE)
        return 1;
    const auto* last = recordOf(instanceData::getInstanceArr(), reached);
    if (!last)
        return 0;
    const auto instances = instanceData::getCrrCityHeroArr(last->cityID);
    return std::count_if(instances.begin(), instances.end(), [](const instanceData::InstanceRecord* instance) {
        return instance->enable && !isHeroicInstancePassToday(instance->instanceID);
    });
}

bool isAllCityHeroicInstancesPassToday(int64_t cityId) { return !hasCityInstance(cityId, false); }
bool hasCityHeroicInstancePassToday(int64_t cityId) { return hasCityInstance(cityId, true); }

int64_t getCityRefreshCount(int64_t cityId) {
    auto known = refreshes.find(cityId);
    return known == refreshes.end() ? 0 : known->second;
}
bool hasRemainRefreshCount(int64_t cityId) {
    return getCityRefreshCount(cityId) <
           commonData::getVipTimesInfo(playerInfo::getVipInfo().vipLevel, GEnum::EFunctionConfig::RefeshHeroInstance);
}

// --- Messages

void receiveHeroicInstanceRecord(BuffPacket& packet) {
    std::map<int64_t, bool> changed;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        int64_t id = packet.ReadUInt16();
        changed[id] = packet.ReadUInt8() == 1;
    }
    for (auto [id, passed] : changed)
        passedToday[id] = passed;
    playerInfo::dispatchEvent(Event::Event_Special_Helper);
}

void receiveCityRefreshRecord(BuffPacket& packet) {
    std::map<int64_t, int64_t> changed;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t city = packet.ReadUInt16();
        changed[city] = packet.ReadUInt8();
    }
    for (auto [city, count] : changed)
        refreshes[city] = count;
}

} // namespace HeroicInstanceRecord
