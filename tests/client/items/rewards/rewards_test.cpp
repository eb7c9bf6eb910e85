#include "client/items/backpack/packAlert.h"
#include "client/items/rewards/treasureData_rewards.h"
#include "support/widgetStage.h"

namespace {

using namespace treasureData;

TEST(Rewards, EachKindHasItsIconAndItsTip) {
    struct Case {
        std::string entry;
        int64_t type, id, amount;
        std::string icon, tip; // "": none
    };
    const Case CASES[] = {
        {"3|500", 3, 3, 500, "goodIco/3.png", "500 Pengalaman"},
        {"11|0|6151|2", 11, 6151, 2, "goodIco/6151.png", "Kunci Rumah Harta"},
        {"11|0|5021|1", 11, 5021, 1, "", " +0"}, // equipment stands in a table of its own
        {"12|0|2|1", 12, 2, 1, "astrologyIco/1.png", "Harimau Lv.1"},
        {"13|0|7|3", 13, 7, 3, "besetIco/7.png", "Kristal Kasih Ungu"},
        {"14|300", 14, 14, 300, "goodIco/8.png", "300 Pengalaman VIP"},
        {"15|9|1511", 15, 1511, 1, "", "Kemahiran"},
    };
    WidgetStage stage;
    for (const Case& expected : CASES) {
        SCOPED_TRACE(expected.entry);
        const EventReward reward = getEventRewards(expected.entry).at(0);
        EXPECT_EQ(std::tuple(reward.type, reward.id, reward.amount),
                  std::tuple(expected.type, expected.id, expected.amount));
        auto icon = getImgByIDTYPE(reward);
        ASSERT_TRUE(icon);
        stage.put(icon, 300, 300);
        if (!expected.icon.empty()) {
            EXPECT_TRUE(stage.sees(picture(expected.icon)));
        }
        auto tip = getCommonGoodInfo(reward);
        ASSERT_TRUE(tip);
        packAlert::showTip(*tip, *icon);
        EXPECT_TRUE(stage.sees(expected.tip));
        icon->removeFromParent();
    }
}

TEST(Rewards, WhatNothingIsKnownOfHasNeither) {
    WidgetStage stage;
    for (const char* entry : {"16|5", "11|0|999999|1", "11", "12|0|999999|1", "15|1|999999"}) {
        SCOPED_TRACE(entry);
        const EventReward reward = getEventRewards(entry).at(0);
        EXPECT_FALSE(getImgByIDTYPE(reward));
    }
    EXPECT_FALSE(getCommonGoodInfo(getEventReward({"16", "5"})));
    EXPECT_FALSE(getCommonGoodInfo(getEventReward({"11", "0", "999999", "1"})));
    EXPECT_TRUE(getEventRewards("").empty());
}

} // namespace
