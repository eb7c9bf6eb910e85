#include "localserver/answers/rewards.h"

#include "client/items/rewards/reward.h"
#include "localserver/answers/crystals.h"
#include "localserver/answers/mail.h"
#include "localserver/answers/purchases.h"

namespace localserver {

namespace {

void give(const Reward& reward) {
    const std::map<Reward::Kind, int64_t*> purses{{Reward::Gold, &purse.gold},
                                                  {Reward::DragonCoins, &purse.dragonCoins},
                                                  {Reward::BonusCoins, &purse.dragonCoins},
                                                  {Reward::Insight, &purse.experience},
                                                  {Reward::Stamina, &purse.stamina},
                                                  {Reward::Prestige, &purse.prestige},
                                                  {Reward::Soul, &purse.soul},
                                                  {Reward::Advancement, &purse.advancement},
                                                  {Reward::CrystalShards, &chest.shards}};
    if (const auto money = purses.find(reward.kind); money != purses.end())
        *money->second += reward.amount;
    else if (reward.kind == Reward::Experience)
        household.news.add(household.teach(reward.amount));
    else if (reward.kind == Reward::VipExperience)
        household.news.add(gainVip(reward.amount));
    else if (reward.kind == Reward::Hero && !household.heroes.contains(reward.id))
        household.enlist(reward.id);
    for (int64_t left = reward.amount; left > 0 && reward.kind == Reward::Crystal; --left)
        hand(attachedCrystal(reward.id, 1));
    for (int64_t left = reward.amount; left > 0 && reward.kind == Reward::Horoscope; --left)
        hand(attachedHoroscope(reward.id));
    household.news.add(chest.changes());
}

} // namespace

bool giveRewards(const std::string& rewards) {
    const auto all = rewardsOf(rewards);
    const Slots before = household.bag;
    for (const Reward& reward : all)
        if (reward.kind == Reward::Item && !household.give(reward.id, reward.amount)) {
            household.bag = before;
            return false;
        }
    for (const Reward& reward : all)
        give(reward);
    return true;
}

void givePoints(int64_t code, int64_t amount) { give(amountOf(code, amount)); }

} // namespace localserver
