// The wing screen, played from the city's menu against the local server.
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/hero/godWing/godWingData.h"
#include "client/hero/godWing/packetIds.h"
#include "localserver/answers/mail.h"
#include "localserver/answers/wings.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;
using testing::ElementsAre, testing::Optional;

namespace {

const Target STAR = picture("godWing/star.png"), DARK_STAR = picture("star_dark.png");
const Target GAINS = picture("ui/battle/add.png");

class Wings : public InCity {
  protected:
    void open() {
        player.tap(picture("menuWing_upSkin.png"));
        player.until(picture("godWingTitle.png"));
        player.wait(0.3);
    }
    void open(const localserver::Wing& wing) {
        localserver::wing = wing;
        open();
    }
    void untilNoticesPass() { player.wait(2.5); } // before that a tap only closes them
};

TEST_F(Wings, GrowFromTheirActivationToTheNextLevelAndShowInTheCity) {
    open();
    EXPECT_TRUE(player.sees(Target("0").beside("HP:")));
    player.tap(picture("activate_up.png"));
    player.until("100");
    EXPECT_TRUE(player.sees("0/50"));

    player.tap("Kuatkan hebat");
    player.until(Target("200").beside("HP:"));
    player.until(STAR);
    EXPECT_GE(player.count(GAINS), 5); // and that of the combat power
    EXPECT_FALSE(player.sees("Kuatkan"));

    const int64_t power = playerInfo::getEffectivenessVal();
    player.tap(picture("free_up.png"));
    player.until("Sayap Angin");
    EXPECT_GT(playerInfo::getEffectivenessVal(), power);
    EXPECT_TRUE(player.sees(Target("500").beside("HP:"))) << "the star's gain stays";
    player.wait(1);
    EXPECT_EQ(player.count(DARK_STAR), 2);
    EXPECT_FALSE(player.sees(STAR));
    player.tap("Kuatkan");
    player.until("10/100");
    EXPECT_FALSE(player.sees(GAINS)) << "this step has brought none";

    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_EQ(ScenePlayerManager::getPlayerWingLev(playerInfo::getPlayerID()), 2);
    EXPECT_EQ(playerInfo::getgodWingID(), 2);
}

TEST_F(Wings, LightEachStarThatOneStrengtheningGains) {
    open({.isActivated = true, .level = 4, .stars = 2});
    EXPECT_EQ(player.count(STAR), 2);
    EXPECT_EQ(player.count(DARK_STAR), 2);
    player.server.answer(kGodWingStrengthenID,
                         [](auto&) { return Reply(kGodWingStrengthenID).u8(0).u16(4).u16(4).u32(0); });
    player.tap("Kuatkan");
    player.wait(1.2);
    EXPECT_EQ(player.count(STAR), 4);
    EXPECT_TRUE(player.sees(picture("free_up.png")));
}

TEST_F(Wings, TakeDragonCoinsForNoSecondHalfOfADoubleTap) {
    localserver::hand(godWingData::FRAGMENT, 5);
    open({.isActivated = true, .level = 4, .stars = 4});
    constexpr Vec2 OVER_THE_ADVANCED_ONE{15, 30}; // which is there once the wing has risen
    player.doubleTap(player.find(picture("free_up.png"))->toScreen().apply(OVER_THE_ADVANCED_ONE));
    EXPECT_EQ(player.sent(kGodWingLevelUpID).size(), 1);
    EXPECT_EQ(player.sent(kGodWingStrengthenID).size(), 0);

    player.doubleTap("Kuatkan hebat");
    EXPECT_EQ(player.sent(kGodWingStrengthenID).size(), 1);
}

TEST_F(Wings, EndAtTheTop) {
    open({.isActivated = true, .level = 9});
    EXPECT_TRUE(player.sees(picture("levelMax.png")));
    for (const Target& gone : {Target("Kuatkan"), Target("Tahap:"), Target("Bintang:"), picture("free_up.png")})
        EXPECT_FALSE(player.sees(gone)) << gone.description();
}

TEST_F(Wings, OfOtherLevelsCanBeSeenAndLeadBack) {
    open({.isActivated = true, .level = 3});
    EXPECT_FALSE(player.sees(picture("tipUp.png")));
    player.swipe("Sayap Hujan", {-200, 0});
    player.until("Sayap Petir");
    player.wait(1);
    player.tap(picture("tipUp.png"));
    player.wait(1);
    EXPECT_TRUE(player.sees("Sayap Hujan"));
    EXPECT_FALSE(player.sees(picture("tipUp.png")));
}

TEST_F(Wings, FragmentsAreBoughtAsLongAsTheDayAllows) {
    open({.isActivated = true, .fragmentsBought = 32});
    player.tap(picture("pay_btn.png"));
    player.tap("Maks");
    player.until(format(text("godWing22"), 30));
    player.tap("+");
    player.until(text("godWing45"));
    untilNoticesPass();
    player.tap("Sahkan");
    player.until("3/1");

    player.tap(picture("pay_btn.png"));
    player.tap("+");
    player.until(text("godWing46"));
    untilNoticesPass();
    player.tap("Sahkan");
    player.until(text("godWing46"));
    EXPECT_EQ(player.sent(kGodWingBuyFragmentID).size(), 1) << "none can't be bought";
}

TEST_F(Wings, ARefusalIsTold) {
    player.server.answer(kGodWingBeginID, [](auto&) { return Reply(kGodWingBeginID).u8(1); });
    player.tap(picture("menuWing_upSkin.png"));
    player.until(text("godWing31"));
    EXPECT_FALSE(player.sees(picture("godWingTitle.png")));
    untilNoticesPass();

    player.server.answer(kGodWingBeginID, localserver::preparedAnswers().at(kGodWingBeginID));
    open({.isActivated = true, .level = 4, .stars = 1});
    player.tap("Kuatkan");
    player.until(text("godWing35")); // no fragments
    untilNoticesPass();
    player.server.answer(kGodWingStrengthenID, [](auto&) { return Reply(kGodWingStrengthenID).u8(8); });
    player.tap("Kuatkan");
    player.until(text("godWing38"));
    EXPECT_EQ(player.count(STAR), 1);
}

TEST_F(Wings, AddMagicToAMage) {
    playerInfo::setPlayTempID(GEnum::EroleId::eJinLing);
    open({.isActivated = true, .level = 2, .stars = 1});
    EXPECT_TRUE(player.sees("Serangan sihir:"));
    EXPECT_THAT(godWingData::addProperty(0, 11, false), testing::Eq(std::nullopt));
    EXPECT_THAT(godWingData::addProperty(1, 2, true), Optional(ElementsAre(300, 36, 30, 36, 30)));
}

} // namespace
