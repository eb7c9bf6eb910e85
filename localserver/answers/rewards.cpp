#include "localserver/answers/rewards.h"

#include "client/items/rewards/treasureData_rewards.h"
#include "localserver/answers/household.h"

namespace localserver {

bool giveRewards(const std::string& rewards) {
    namespace Type = treasureData::RewardType;
    const std::map<int64_t, int64_t*> purses{{1, &purse.gold},        {2, &purse.dragonCoins}, {3, &purse.experience},
                                             {4, &purse.stamina},     {6, &purse.prestige},    {7, &purse.soul},
                                             {10, &purse.advancement}};
    const auto all = treasureData::getEventRewards(rewards);
    const Slots before = household.bag;
    for (const auto& reward : all)
        if (reward.type == Type::Item && !household.give(reward.id, reward.amount)) {
            household.bag = before;
            return false;
        }
    for (const auto& reward : all)
        if (auto money = purses.find(reward.type); money != purses.end())
            *money->second += reward.amount;
    return true;
}

} // namespace localserver
