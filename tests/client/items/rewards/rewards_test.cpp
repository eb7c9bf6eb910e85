#include "client/items/rewards/reward.h"
#include "support/widgetStage.h"

namespace {

TEST(Rewards, EachKindHasItsIconAndItsTip) {
    struct Case {
        std::string entry;
        Reward reward;
        std::string icon, tip; // "": none
    };
    const Case CASES[] = {
        {"3|500", {Reward::Experience, 0, 500}, "goodIco/3.png", "500 Pengalaman"},
        {"11|0|6151|2", {Reward::Item, 6151, 2}, "goodIco/6151.png", "Kunci Rumah Harta"},
        {"11|0|5021|1", {Reward::Item, 5021, 1}, "", " +0"}, // equipment stands in a table of its own
        {"12|0|2|1", {Reward::Horoscope, 2, 1}, "astrologyIco/1.png", "Harimau Lv.1"},
        {"13|0|7|3", {Reward::Crystal, 7, 3}, "besetIco/7.png", "Kristal Kasih Ungu"},
        {"14|300", {Reward::VipExperience, 0, 300}, "goodIco/8.png", "300 Pengalaman VIP"},
        {"14|0|0|300", {Reward::VipExperience, 0, 300}, "goodIco/8.png", "300 Pengalaman VIP"},
        {"15|9|1511", {Reward::Hero, 1511, 1}, "", "Kemahiran"},
    };
    WidgetStage stage;
    for (const Case& expected : CASES) {
        SCOPED_TRACE(expected.entry);
        const Reward reward = rewardsOf(expected.entry).at(0);
        EXPECT_EQ(reward, expected.reward);
        auto cell = rewardCell(reward);
        stage.put(cell, 300, 300);
        if (!expected.icon.empty()) {
            EXPECT_TRUE(stage.sees(picture(expected.icon)));
        }
        reward.explain(*cell);
        EXPECT_TRUE(stage.sees(expected.tip));
        cell->removeFromParent();
    }
}

TEST(Rewards, TheSameAmountHasTwoNumbersInTablesAndPackets) {
    EXPECT_EQ(amountOf(8, 300), amountOf(14, 300));
    EXPECT_EQ(amountOf(11, 60).kind, Reward::BonusCoins);
    EXPECT_EQ(rewardOf(11, 6151, 2), itemReward(6151, 2));
}

TEST(Rewards, WhatNothingIsKnownOfIsShownAsSuch) {
    WidgetStage stage;
    for (const char* entry : {"16|5", "11|0|999999|1", "11", "12|0|999999|1", "15|1|999999"}) {
        SCOPED_TRACE(entry);
        const Reward reward = rewardsOf(entry).at(0);
        EXPECT_EQ(reward.kind, Reward::Unknown);
        auto cell = rewardCell(reward);
        stage.put(cell, 300, 300);
        reward.explain(*cell);
        EXPECT_TRUE(stage.sees(text("Reward_Unknown")));
        cell->removeFromParent();
    }
    EXPECT_TRUE(rewardsOf("").empty());
}

} // namespace
