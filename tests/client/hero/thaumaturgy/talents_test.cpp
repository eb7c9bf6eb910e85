// The talents, played from the city's menu against the local server.
#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/hero/thaumaturgy/packetIds.h"
#include "client/hero/thaumaturgy/thaumaturgyData.h"
#include "localserver/answers/growth.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;
using testing::DoubleEq, testing::Pointwise;

namespace {

TEST(TalentPrices, GrowWithEachLevelAndEachStageOfTen) {
    thaumaturgyData::TalentRecord talent{{.Initial = 10, .GrowthPerLevel = 2, .GrowthPerStage = 5, .CostFactor = 1}};
    std::vector<double> effects, prices;
    for (; talent.level <= 11; ++talent.level) {
        effects.push_back(thaumaturgyData::tEffectVal(talent));
        prices.push_back(thaumaturgyData::tCostLevel(talent));
    }
    EXPECT_THAT(effects,
                Pointwise(DoubleEq(), std::vector<double>{0, 10, 22, 36, 52, 70, 90, 112, 136, 162, 190, 225}));
    EXPECT_THAT(prices, Pointwise(DoubleEq(),
                                  std::vector<double>{1, 4.4, 10.8, 20.8, 35, 54, 78.4, 108.8, 145.8, 190, 225, 262}));
}

const Target RAISE("Naik"), ONE_KEY("Naik penuh"), CLOSED("Belum dibuka");

class Talents : public InCity {
  protected:
    void open() {
        player.tap(picture("zhujiemian_1016.png"));
        player.wait(1);
        player.tap(picture("Icon_Talent_upSkin.png"));
        player.until("Badan Besi");
        player.wait(0.3);
    }
    void openFromReminder() {
        player.tap(picture("leftList_upSkin.png"));
        player.tap(text("DailyActivity_Talent"));
        player.until("Badan Besi");
    }
    void have(int64_t experience) {
        localserver::purse.experience = experience;
        tell(Reply(kUpdatePlayerExpID).u32(experience));
    }
    bool isReminded() { return thaumaturgyData::getTalentCanUpgradeStatus(); }
};

TEST_F(Talents, AreRaisedByALevelOrAsFarAsTheInspirationGoes) {
    open();
    EXPECT_TRUE(player.sees(Target("Tahap 7").beside("Badan Besi")));
    player.tap("Badan Besi");
    player.until("tahap 7");
    EXPECT_TRUE(player.sees("Ilham diperlukan: 189.44"));
    player.tap("Ilham 5300"); // closes the tip
    player.tapQuickly(RAISE.beside("Badan Besi"));
    player.until("Tahap 8");
    player.until("Ilham 5110");
    EXPECT_FALSE(player.sees("Ilham diperlukan")) << "a tap on the waiting button tells nothing of the level before";
    player.tap(ONE_KEY.beside("Badan Besi"));
    player.until("Tahap 18");
    EXPECT_EQ(player.sent(kAddTalentPacket).size(), 2);
    EXPECT_TRUE(isReminded()) << "the smaller ones can still be paid";

    player.server.answer(kAddTalentPacket, [](auto&) { return localserver::Replies{}; });
    player.tap(RAISE.beside("Tangan Besi"));
    EXPECT_FALSE(player.sees(picture("tongyong1_upSkin.png"))) << "until it is answered none can be raised";
}

TEST_F(Talents, LieOverTheMenuThatIsMadeAnew) {
    const Target menu = picture("zhujiemian_1016.png");
    const auto button = player.find(menu)->boxOnScreen();
    open();
    playerInfo::dispatchEvent(Event::Event_GuideConfig); // a function has opened
    player.wait(1);
    player.tap(Target(button.x + button.width / 2, button.y + button.height / 2));
    player.wait(1);
    EXPECT_TRUE(player.sees(menu)) << "it hasn't come out";
}

// Who opens them at once after the login is ahead of their list.
TEST_F(Talents, ShowTheirLevelsOnceTheseCome) {
    thaumaturgyData::clearLevels();
    open();
    tell(Reply(kTalentListPacket).u16(1).u16(1).u16(7));
    EXPECT_TRUE(player.sees(Target("Tahap 7").beside("Badan Besi")));
}

TEST_F(Talents, StandEightToAPageAndOpenWithTheLevel) {
    const Target up = picture("dramaItemArrow_background.png");
    open();
    EXPECT_EQ(player.count(CLOSED), 2); // both buttons of the last one
    EXPECT_EQ(player.count(up), 1);
    player.tap("Bidikan Tepat");
    player.until("Tahap wira:");
    EXPECT_TRUE(player.sees("25"));
    player.tap("Badan Besi"); // closes the tip
    player.swipe("Hati Waja", {0, 250});
    player.until("Langkah Angin");
    player.wait(1);
    EXPECT_EQ(player.count(up), 1);
    EXPECT_FALSE(player.sees("Badan Besi"));
}

TEST_F(Talents, ARefusalIsToldAndTheButtonsAnswerAgain) {
    open();
    player.server.answer(kAddTalentPacket, [](auto&) { return Reply(kAddTalentPacket).u16(1).u8(1); });
    player.tap(RAISE.beside("Badan Besi"));
    player.until(text("TalentWindow_Refused"));
    player.wait(2.5); // it has gone
    player.tap(RAISE.beside("Badan Besi"));
    player.until(text("TalentWindow_Refused"));
    EXPECT_EQ(player.sent(kAddTalentPacket).size(), 2);
}

TEST_F(Talents, LeadANewPlayerToTheFirstOneAndOut) {
    auto arrows = [&] {
        const auto all = player.pictures();
        return std::count_if(all.begin(), all.end(), [](const std::string& file) { return file.starts_with("33/"); });
    };
    tell(Reply(kOpenedSysListID).u8(0)); // the screen has never been open
    player.wait(1);
    const auto others = arrows(); // the city has some of the same number
    open();
    EXPECT_EQ(arrows(), others + 1);
    player.tap(RAISE.beside("Badan Besi"));
    player.until("Tahap 8");
    EXPECT_EQ(arrows(), others + 1) << "at the close button";
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(1);
    open();
    EXPECT_EQ(arrows(), others);
}

TEST_F(Talents, RemindThePlayerAsLongAsOneCanBePaid) {
    have(1); // the lowest price is above that
    localserver::growth.talents.clear();
    tell(localserver::talentLevels());
    thaumaturgyData::setTalentCanUpgradeStatus(false);
    tell(localserver::talentLevels());
    EXPECT_FALSE(isReminded());
    have(2);
    EXPECT_TRUE(isReminded());
    openFromReminder();
    player.tap(RAISE.beside("Tangan Besi"));
    player.until("Ilham 0");
    EXPECT_FALSE(isReminded());
}

TEST_F(Talents, RemindOfNoneThatOpensWithALaterLevel) {
    for (const auto& [id, talent] : thaumaturgyData::getUpdateTalentData())
        localserver::growth.talents[id] = thaumaturgyData::isOpen(talent) ? playerInfo::getExpLevel() : 0;
    tell(localserver::talentLevels());
    thaumaturgyData::setTalentCanUpgradeStatus(false);
    have(500);
    EXPECT_FALSE(isReminded());
}

} // namespace
