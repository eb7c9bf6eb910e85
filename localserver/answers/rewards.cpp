#include "localserver/answers/rewards.h"

#include "client/items/rewards/reward.h"
#include "localserver/answers/household.h"

namespace localserver {

bool giveRewards(const std::string& rewards) {
    const std::map<Reward::Kind, int64_t*> purses{{Reward::Gold, &purse.gold},
                                                  {Reward::DragonCoins, &purse.dragonCoins},
                                                  {Reward::Experience, &purse.experience},
                                                  {Reward::Stamina, &purse.stamina},
                                                  {Reward::Prestige, &purse.prestige},
                                                  {Reward::Soul, &purse.soul},
                                                  {Reward::Advancement, &purse.advancement}};
    const auto all = rewardsOf(rewards);
    const Slots before = household.bag;
    for (const auto& reward : all)
        if (reward.kind == Reward::Item && !household.give(reward.id, reward.amount)) {
            household.bag = before;
            return false;
        }
    for (const auto& reward : all)
        if (auto money = purses.find(reward.kind); money != purses.end())
            *money->second += reward.amount;
    return true;
}

} // namespace localserver
