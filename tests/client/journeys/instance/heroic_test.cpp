// The heroic instances: their window, a challenge, the refresh of a city, and the sweep.
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/core/Stage.h"
#include "client/battle/fight/packetIds.h"
#include "client/city/mainui/MainScene.h"
#include "client/journeys/instance/HeroicInstanceRecord.h"
#include "client/journeys/instance/InstanceHeroWindow.h"
#include "client/journeys/instance/onWalk.h"
#include "client/journeys/instance/packetIds.h"

using namespace NetPacketID;
using localserver::Replies;
using localserver::Reply;

namespace {

constexpr int64_t CITY = 1003;

// He has passed all of the first city, and 2001 and 2003 also today.
class Heroic : public OnWalk {
  protected:
    static bool isPassed(int64_t id) { return HeroicInstanceRecord::isHeroicInstancePassToday(id); }
    size_t asked() const { return player.sent(kSweepCopySceneID).size(); }

    void tellBattle(int64_t exp) { tell(Reply(kFightResultID).u32(exp).u32(4).u8(0).u8(0)); }
    void tellSettlement() { tell(Reply(kInstanceSettlement).u32(290).u32(12).u32(640).u8(4).u8(3).u8(3).u8(20)); }
    void tellChest() { tell(Reply(kOpenCopyChestID).u32(7300).u32(0).u32(0).u32(0).u8(0)); } // an empty one
    void holdSweeps() {
        player.server.answer(kSweepCopySceneID, [](native::BuffPacket&) { return Replies{}; });
    }
};

TEST_F(Heroic, ShowsACityAndItsNeighbours) {
    InstanceHeroWindow::open(CITY);
    player.wait(1);
    player.save("heroic-window");
    EXPECT_EQ(player.count("Cabar"), 5U);
    EXPECT_EQ(Stage::popUpWindowCount(), 1);

    player.tap("Sarang Serigala (Wira)");
    player.wait(0.5);
    player.save("heroic-tip");
    EXPECT_TRUE(player.sees("Ilham 640"));
    player.tap("Jambatan Usang (Wira)"); // passed today: its tile is dead
    EXPECT_TRUE(player.sees("Ilham 640"));
    player.tap(picture("smallClose_downSkip.png"));
    EXPECT_FALSE(player.sees("Ilham 640"));

    player.tap("Kubu Penyamun (Wira)");
    player.tap("Emas "); // its challenge lies beneath
    EXPECT_TRUE(player.sees("Emas "));
    EXPECT_TRUE(player.sent(kEnterCopySceneID).empty());

    player.tap("Pelabuhan Senja");
    player.wait(0.5);
    player.save("heroic-next-city");
    EXPECT_EQ(player.count("Cabar"), 3U); // two are passed, the next one can be tried
    EXPECT_TRUE(player.sees("Lembah Embun"));
}

TEST_F(Heroic, ARefusedChallengeDoesNotComeBackToTheWindow) {
    InstanceHeroWindow::open(CITY);
    player.server.answer(kEnterCopySceneID, [](auto&) { return localserver::Reply(kEnterCopySceneID).u16(0); });
    player.tap(Target("Cabar").beside("Sarang Serigala (Wira)"));
    player.wait(0.3);
    MainScene::replaceScene();
    player.wait(1);
    EXPECT_EQ(Stage::popUpWindowCount(), 0);
}

TEST_F(Heroic, AChallengeLeadsThereAndBackToTheWindow) {
    InstanceHeroWindow::open(CITY);
    player.tap(Target("Cabar").beside("Sarang Serigala (Wira)"));
    player.until([] { return InstanceScene::getInstanceState(); });
    EXPECT_EQ(instanceData::getEnterInstanceID(), 2000);
    EXPECT_EQ(Stage::popUpWindowCount(), 0);
    fightAll();
    player.tap("Sahkan");
    player.until("Sarang Serigala (Wira)");
    player.save("heroic-after");
    EXPECT_FALSE(InstanceHeroWindow::getChallengeStatu());
    player.tap(Target("Cabar").beside("Sarang Serigala (Wira)")); // once a day
    EXPECT_EQ(player.sent(kEnterCopySceneID).size(), 1U);
}

TEST_F(Heroic, ARefreshOpensTheCityAgainOnceADay) {
    InstanceHeroWindow::open(CITY);
    player.tap("Ulang");
    player.until("Buka semula");
    player.save("heroic-refresh");
    player.tap("Sahkan");
    player.until([] { return !isPassed(2001) && !isPassed(2003); });
    EXPECT_FALSE(player.sees("Ulang"));
    EXPECT_EQ(HeroicInstanceRecord::getCityRefreshCount(CITY), 1);
    EXPECT_FALSE(HeroicInstanceRecord::hasRemainRefreshCount(CITY));

    tell(Reply(kEliteCopyRecordID).u16(2).u16(2000).u8(1).u16(2001).u8(2)); // only 1 says that it is passed
    EXPECT_TRUE(isPassed(2000));
    EXPECT_FALSE(isPassed(2001));
    player.tap("Ulang");
    player.until("Tiada lagi ulangan");
    EXPECT_EQ(player.sent(kRefreshHeroicInstanceID).size(), 1U);
}

// Only the answer tells what the next one costs, and whether there is one.
TEST_F(Heroic, ARefreshIsPaidOnceWhileItsAnswerIsUnderWay) {
    player.server.answer(kRefreshHeroicInstanceID, [](auto&) { return localserver::Replies{}; });
    InstanceHeroWindow::open(CITY);
    player.tap("Ulang");
    player.tap("Sahkan");
    player.wait(0.5);
    player.tap("Ulang");
    player.wait(0.5);
    if (player.sees("Sahkan"))
        player.tap("Sahkan");
    EXPECT_EQ(player.sent(kRefreshHeroicInstanceID).size(), 1U);
}

TEST_F(Heroic, SweepsWhatIsLeftOfTheCity) {
    holdSweeps();
    InstanceHeroWindow::open(CITY);
    player.tap("Sapu");
    player.until("Mula");
    player.save("heroic-sweep");
    EXPECT_EQ(engine::runningScene()->tag(), GEnum::EScene::eSweep);
    player.tap("Mula");
    EXPECT_EQ(player.sent(kSweepCopySceneID).back().ReadUInt16(), 2000);

    // The battle of the first one is told when the second is under way.
    tellChest();
    EXPECT_FALSE(isPassed(2000));
    tellSettlement();
    EXPECT_TRUE(isPassed(2000));
    EXPECT_EQ(asked(), 2U);
    EXPECT_FALSE(player.sees("Sarang Serigala (Wira)"));
    tellBattle(111);
    EXPECT_TRUE(player.sees("Sarang Serigala (Wira)"));
    tellBattle(222);
    player.save("heroic-sweep-results");
    EXPECT_EQ(player.count("Kubu Penyamun (Wira)"), 2U); // in the results, and still among those to come

    player.tap("Berhenti");
    tellSettlement();
    tellChest();
    EXPECT_EQ(asked(), 2U);
    player.tap("Mula");
    EXPECT_EQ(player.sent(kSweepCopySceneID).back().ReadUInt16(), 2004);
    tellBattle(333);
    EXPECT_TRUE(player.sees("Pertempuran 3"));
    player.tap("Berhenti");
    player.tap(picture("btnClose_upSkin.png")); // not before the last round is counted
    player.tap(text("ClearOut_inBattle"));
    tellSettlement();
    tellChest();
    EXPECT_TRUE(player.sees(picture("invite_disabledSkin.png"))); // nothing is left
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_EQ(engine::runningScene()->tag(), GEnum::EScene::eMainScene);
    EXPECT_EQ(Stage::popUpWindowCount(), 0);
}

TEST_F(Heroic, ASweepGoesOnAfterWhatWasFoughtAsTheLineBroke) {
    player.server.answer(kSweepCopySceneID, [](native::BuffPacket& request) {
        localserver::preparedAnswers().at(kSweepCopySceneID)(request);
        return Replies{};
    });
    InstanceHeroWindow::open(CITY);
    player.tap("Sapu");
    player.tap("Mula");
    player.server.dropConnections();
    player.tap("Sahkan");
    player.until([] { return isPassed(2000); });
    player.wait(0.3); // a quicker tap may have been meant for "Berhenti"
    player.tap("Mula");
    EXPECT_EQ(player.sent(kSweepCopySceneID).back().ReadUInt16(), 2002);
}

// As the local server plays it, to the end.
TEST_F(Heroic, ASweepRunsByItself) {
    InstanceHeroWindow::open(CITY);
    player.tap("Sapu");
    player.tap("Mula");
    player.until([&] { return isPassed(2004); });
    player.wait(0.5);
    player.save("heroic-sweep-done");
    EXPECT_EQ(asked(), 3U);
    player.tap(picture("btnClose_upSkin.png"));
    InstanceHeroWindow::open(CITY);
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Sapu"));
}

TEST_F(Heroic, CountsTheChallengesThatAreOpenToday) {
    struct Case {
        int64_t normal, heroic, open;
    };
    for (const Case& c : {Case{35, 0, 0}, Case{36, 0, 1}, Case{36, 2006, 3}, Case{36, 2004, 3}}) {
        playerInfo::setNormalInstance(c.normal);
        playerInfo::setEliteInstance(c.heroic);
        EXPECT_EQ(HeroicInstanceRecord::getHeroicInstancePassCount(), c.open) << c.normal << " " << c.heroic;
    }
}

// Where the target is two steps ahead, the mark asks for the way there first.
TEST_F(Heroic, MarksWhatIsLookedFor) {
    playerInfo::setEliteInstance(2000);
    InstanceHeroWindow::FindGoodInstance(2001);
    player.until(picture("bgInstanceTip_background.png"));
    player.tap(picture("btnClose_upSkin.png"));
    InstanceHeroWindow::FindGoodInstance(2003);
    player.until(picture("clearPrevious_background.png"));
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_EQ(instanceData::getFindInstanceID(), 0);
}

} // namespace
