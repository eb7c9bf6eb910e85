#include "localserver/answers/hub.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/characterTables.h"
#include "client/journeys/instance/instanceData.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;
using namespace GEnum::EFunctionConfig;

namespace {

constexpr int64_t AWARDS = 6;

const Prepared stamina(kBuyStrengthID, [](BuffPacket&) {
    constexpr int64_t PORTION = 40;
    const int64_t price = FunctionConfig::getFunctionCost(GEnum::ESystemPrice::BuyTiLi, 0, hubDay.staminaBought);
    if (timesLeft(BuyTiLi, hubDay.staminaBought) <= 0 || !pay(purse.dragonCoins, price))
        return Replies{};
    ++hubDay.staminaBought;
    purse.stamina += PORTION;
    Replies all = household.tell();
    all.add(hubToday());
    return all;
});

int64_t medal() { // of the city that he has come to
    const int64_t instance = std::max<int64_t>(1, progress.normal);
    return commonData::getMapInfo(instanceData::getCityByInstance(instance))->paizi;
}

// Who has done enough for it the client knows.
const Prepared award(kReceiveMedal, [](BuffPacket&) {
    constexpr int64_t LOWER_AWARDS = 4;
    if (hubDay.awards == AWARDS || !household.give(medal(), hubDay.awards < LOWER_AWARDS ? 2 : 4))
        return Replies{};
    purse.experience += playerLevel() * 10 << hubDay.awards++;
    Replies all = household.tell();
    all.add(hubToday());
    return all;
});

} // namespace

Replies hubToday() {
    return {dailyLimit(BuyTiLi, hubDay.staminaBought),
            dailyLimit(EatchDayxinshui, 1 - hubDay.salaries, hubDay.salaries),
            dailyLimit(AssistantAward, AWARDS - hubDay.awards, hubDay.awards)};
}

static const EachLogin afresh([](const PlayerData&) { hubDay = {}; }, hubToday);

} // namespace localserver
