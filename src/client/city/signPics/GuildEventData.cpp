#include "client/city/signPics/GuildEventData.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"

#include <array>

namespace GuildEventData {

using namespace GEnum::EFunctionConfig;

namespace {

constexpr int64_t COUNTED[] = {ArenaChallenge, BuyTiLi,        EatchDayxinshui, DianJinShou,
                               FreeXingXiang,  Escort,         SlotsTimes,      SmashEggTimes,
                               Test,           MineOccupation, PandemoniumCount};

int64_t awardsTaken() { return FunctionConfig::getHandUsedCount(AssistantAward); }

} // namespace

int64_t getUsedNum() {
    int64_t total = 0;
    for (int64_t activity : COUNTED)
        total += std::max<int64_t>(0, FunctionConfig::getHandUsedCount(activity));
    return total;
}

int64_t getNumWangcheng() {
    constexpr std::array<int64_t, 6> GOALS{5, 10, 15, 30, 50, 100};
    constexpr int64_t FULL_LADDER_VIP = 6, SHORT_LADDER = 3;
    int64_t taken = awardsTaken();
    int64_t goals = playerInfo::getVipInfo().vipLevel < FULL_LADDER_VIP ? SHORT_LADDER : GOALS.size();
    return taken >= 0 && taken < goals ? GOALS[static_cast<size_t>(taken)] : 0;
}

int64_t getNumPaizi() {
    constexpr int64_t LOWER_AWARDS = 4;
    return awardsTaken() < LOWER_AWARDS ? 2 : 4;
}

bool isAwardDue() {
    int64_t goal = getNumWangcheng();
    return goal != 0 && goal <= getUsedNum();
}

void follow(engine::Node& owner, const std::function<void()>& changed) {
    playerInfo::addEventListener(owner, std::to_string(AssistantAward), changed);
    for (int64_t activity : COUNTED)
        playerInfo::addEventListener(owner, std::to_string(activity), changed);
}

} // namespace GuildEventData
