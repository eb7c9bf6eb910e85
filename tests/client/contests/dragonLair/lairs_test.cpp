// The dragon lairs, played in the city against the local server.
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/contests/dragonLair/dragonLairData.h"
#include "client/contests/dragonLair/dragonLairDlg.h"
#include "client/contests/dragonLair/dragonLairScene.h"
#include "client/contests/dragonLair/packetIds.h"
#include "client/items/beset/packetIds.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/dragonLair.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::dragonLair, localserver::Replies, localserver::Reply;

namespace {

const Target SWEEP = "Sapu", STOP = "Henti", FIGHT = "Cabar", REFRESH = "Ulang";
const Target SKIP = picture("skipFight.png"), LEAVE = picture("butBattleRes_upSkin.png");
const Target CLOSE = picture("btnClose_upSkin.png"), SMALL_LAIR = picture("lair_1.png");

Reply earnings(int64_t floor, int64_t crystal = 0) {
    return Reply(PID_DRAGON_EARNINGS).i32(floor).i32(floor * 100).i32(crystal).u16(0);
}

class Lairs : public InCity {
  protected:
    void open(int64_t lair, int64_t record, int64_t today) {
        dragonLair.record = record;
        dragonLair.today = today;
        player.server.push(Reply(kUpdateCaveMaxID).i32(record));
        tell(Reply(kUpdateTodayCaveID).i32(today));
        dragonLairDlg::openDragonChallenge(lair);
        player.wait(0.3);
    }
    void answerSweepsByHand() {
        player.server.answer(PID_DRAGON_SWEEP, [](auto&) { return Replies{}; });
    }
    void winFights(int64_t floor) {
        player.server.answer(PID_DRAGON_CLIMBINGTOWER, [floor](auto&) {
            const auto data = localserver::fought(localserver::ownParty(), {.fighters = {3001}});
            return Replies{localserver::battleRecord(data), Reply(kUpdateTodayCaveID).i32(floor),
                           Reply(kUpdateCaveMaxID).i32(floor)};
        });
    }
    size_t sweeps() const { return player.sent(PID_DRAGON_SWEEP).size(); }
    size_t fights() const { return player.sent(PID_DRAGON_CLIMBINGTOWER).size(); }
    void untilNoticePasses() { player.wait(2.5); }
};

TEST_F(Lairs, AreSweptAsFarAsThePlayerHasComeAndThenFoughtFor) {
    dragonLairScene::openDragonChoose();
    player.wait(0.3);
    player.save("lair-choice");
    EXPECT_FALSE(player.sees(picture("lair_3.png")));
    player.tap(picture("lair_2.png"));
    player.wait(0.3);
    player.save("lair");
    player.tap(SWEEP);
    player.until(FIGHT);
    player.save("lair-swept");
    EXPECT_EQ(sweeps(), 26);
    EXPECT_TRUE(player.sees("Tingkat 26 dilepasi:"));

    player.wait(0.3);
    player.tap(FIGHT);
    player.tap(SKIP);
    player.until("Pengalaman 2700 Jiwa Tempur 500 Kristal");
    player.tap(LEAVE);
    player.until("Tingkat 28");
    player.save("lair-28");
    EXPECT_FALSE(player.sees("dilepasi:"));
    EXPECT_EQ(dragonLair.record, 27);
}

TEST_F(Lairs, TheLastVictoryInALairLeadsOnToTheNextOne) {
    winFights(50);
    open(2, 49, 49);
    dragonLairData::setSpoilsArr("Pengalaman 1");
    player.tap(FIGHT);
    player.tap(SKIP);
    player.until(LEAVE);
    EXPECT_FALSE(player.sees("Pengalaman 1")) << "of an earlier fight";
    player.tap(LEAVE);
    player.until("Sarang Naga Biru");
    EXPECT_FALSE(player.sees("Sarang Naga Hijau"));
    player.tap(FIGHT);
    player.until(format(text("DragonLair_Dissatisfy"), 40));
    EXPECT_EQ(fights(), 1);
}

TEST_F(Lairs, ASweepEndsWithTheFloorOnWhichItIsStopped) {
    answerSweepsByHand();
    open(1, 20, 4);
    player.tapQuickly(SWEEP);
    EXPECT_TRUE(player.sees(STOP)) << "a double tap begins it, too";
    player.wait(0.3);
    player.tap(STOP);
    player.tap(STOP); // dead until the floor comes
    EXPECT_EQ(sweeps(), 1);
    tell(earnings(5));
    EXPECT_TRUE(player.sees("Tingkat 5 dilepasi:"));
    player.tap(SWEEP); // the second half of a double tap
    EXPECT_EQ(sweeps(), 1);

    player.wait(0.3);
    player.tap(SWEEP);
    tell(earnings(6));
    EXPECT_EQ(sweeps(), 3) << "the next floor at once";
    player.until(text("IDS_NO_ANSWER"), 35);
    EXPECT_TRUE(player.sees(SWEEP));
}

TEST_F(Lairs, AFullCrystalBagEndsASweepAndAllowsNoFight) {
    answerSweepsByHand();
    open(1, 20, 4);
    tell(Reply(KBesetPackContentID).u16(15));
    player.tap(SWEEP);
    tell(earnings(5, 3));
    EXPECT_TRUE(player.sees(text("DragonLair_PackFull")));
    EXPECT_TRUE(player.sees(SWEEP));
    EXPECT_EQ(sweeps(), 1);
    dragonLairDlg::openDragonChallenge(1);
    player.wait(0.3);
    playerInfo::setHighestRecord(4);
    dragonLairDlg::lairChallengeInfo();
    player.wait(0.3);
    tell(Reply(KBesetPackContentID).u16(16));
    untilNoticePasses();
    player.tap(FIGHT);
    player.until(text("DragonLair_PackFull"));

    player.server.answer(KBesetPackContentID, [](auto&) { return Replies{}; }); // that is to come yet
    dragonLairDlg::openDragonChallenge(1);
    untilNoticePasses();
    player.tap(FIGHT);
    player.until(text("DragonLair_PackFull"));
    EXPECT_EQ(fights(), 0);
}

TEST_F(Lairs, SellTheCrystalsThatThePlayerHasChosen) {
    answerSweepsByHand();
    open(1, 20, 4);
    player.tap("Jual terus");
    player.tap("Kristal biru");
    player.wait(0.3); // he sees the list
    player.save("lair-grades");
    player.tap("Kristal ungu");
    player.tap(SWEEP);
    player.tap("Jual terus"); // too late for this floor
    tell(earnings(5, 12));
    EXPECT_TRUE(player.sees("(dijual)"));
    tell(earnings(6, 1));
    EXPECT_EQ(player.count("(dijual)"), 1);
    EXPECT_EQ(player.sent(PID_DRAGON_SWEEP).at(0).ReadUInt8(), 2);
    EXPECT_EQ(player.sent(PID_DRAGON_SWEEP).at(1).ReadUInt8(), 0);

    dragonLairDlg::openDragonChallenge(1);
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Kristal ungu")) << "the next time as well";
}

TEST_F(Lairs, BeginAgainForDragonCoins) {
    open(1, 20, 7);
    EXPECT_TRUE(player.sees("Tingkat 8"));
    player.tap(REFRESH);
    player.until("Mula semula dari sarang pertama dengan 100 syiling naga?");
    player.tap("Sahkan");
    player.until("Tingkat 1");
    EXPECT_EQ(playerInfo::getLongBi(), 860);
    player.tap(REFRESH); // nothing to begin again from
    player.tap(SWEEP);
    player.until(FIGHT);
    player.tap(REFRESH);
    player.until(text("DragonLair_TimeOut"));
    EXPECT_EQ(player.sent(PID_DRAGON_REFRESH).size(), 1);
}

TEST_F(Lairs, SellNoNewStartToWhomANewDayHasGivenOne) {
    open(1, 20, 7);
    player.tap(REFRESH);
    tell(Reply(kUpdateTodayCaveID).i32(0)); // at midnight
    player.tap("Sahkan");
    player.tap(REFRESH);
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Sahkan"));
    EXPECT_TRUE(player.sent(PID_DRAGON_REFRESH).empty());
}

TEST_F(Lairs, ANewStartThatIsRefusedEndsNoLaterSweep) {
    player.server.answer(PID_DRAGON_REFRESH, [](auto&) { return Replies{}; });
    open(1, 20, 7);
    player.tap(REFRESH);
    player.tap("Sahkan");
    player.until(text("IDS_NO_ANSWER"), 35);
    untilNoticePasses();
    player.tap(SWEEP);
    player.until(FIGHT);
    EXPECT_EQ(sweeps(), 13);
}

TEST_F(Lairs, TheHighestFloorIsClearedOnce) {
    open(6, 150, 149);
    player.save("lair-top");
    EXPECT_FALSE(player.sees(picture("dragonLair/red.png")));
    EXPECT_EQ(player.count(picture("dragonLair/blue.png")), 25);
    EXPECT_FALSE(player.sees("Jiwa Tempur 500")) << "which it brings no more";
    player.tap(FIGHT);
    EXPECT_EQ(fights(), 0);
}

TEST_F(Lairs, BehindThePlayerSellTheirCrystals) {
    dragonLairScene::openDragonChoose();
    player.tap(picture("lair_1.png"));
    player.until("Kristal Kasih Ungu");
    EXPECT_TRUE(player.sees(picture("dragonLair/title.png")));
}

TEST_F(Lairs, RankTheirClimbers) {
    player.server.answer(PID_DRAGON_RANKINMG, [](auto&) { return Replies{}; });
    dragonLairScene::openDragonChoose();
    player.tap("Kedudukan");
    tell(Reply(PID_DRAGON_RANKINMG)
             .u8(2)
             .u64(7, 201)
             .text("<u>Ayu</u>")
             .u16(24)
             .u8(51)
             .u64(7, 202)
             .text("Guru")
             .u16(61)
             .u8(50));
    player.save("lair-ranking");
    EXPECT_TRUE(player.sees(Target("Sarang Naga Biru").beside("<u>Ayu</u>")));
    EXPECT_TRUE(player.sees(Target("25").beside("Guru")));
    player.tap("Guru");
    player.tap("Maklumat");
    player.wait(0.5);
    EXPECT_FALSE(player.sees(picture("dragonLair/title.png"))) << "he has left for the other's heroes";
}

TEST_F(Lairs, PayTheirCrystalsOutOnceADay) {
    auto claims = [&] { return player.sent(PID_DRAGON_RECEVIE).size(); };
    player.tap(*MenuBottom::getMenuItemByID(GEnum::EFunctionId::ReceiveReward));
    player.tap(picture("butAward5_upSkin.png"));
    player.until(format(text("Helper_taskCrystal"), 10));
    player.save("lair-crystals");
    player.server.answer(kReceiveRewoardID, [](auto&) { return Reply(kReceiveRewoardID).u8(1); });
    player.tap("*1");
    player.until(textList("Error_TIP", 1));
    EXPECT_EQ(claims(), 1);
    untilNoticePasses();

    player.server.answer(kReceiveRewoardID, localserver::preparedAnswers().at(kReceiveRewoardID));
    player.tap("*3");
    player.until(format(text("DragonLair_Multiple_Crytal"), 200, 3));
    player.tap("Sahkan");
    player.until(format(text("AWARD_DRAGONSHARD_TIP"), 30));
    EXPECT_FALSE(player.sees("*3"));
    EXPECT_EQ(player.sent(PID_DRAGON_RECEVIE).at(1).ReadUInt8(), 2);
}

TEST_F(Lairs, SellNoMultipleOfNothing) {
    dragonLair.record = 24; // none is passed
    tell(Reply(kUpdateCaveMaxID).i32(24));
    player.tap(*MenuBottom::getMenuItemByID(GEnum::EFunctionId::ReceiveReward));
    player.tap(picture("butAward5_upSkin.png"));
    player.until(format(text("Helper_taskCrystal"), 0));
    player.tap("*3");
    EXPECT_FALSE(player.sees("Sahkan"));
    player.tap("*1"); // or the award would wait for ever
    player.until(format(text("AWARD_DRAGONSHARD_TIP"), 0));
}

TEST_F(Lairs, OpenByRecordAndLevel) {
    using dragonLairData::getOpenFactor;
    const struct {
        int64_t record, lair, crystals;
    } cases[] = {{0, 1, 0}, {24, 1, 0}, {25, 2, 10}, {149, 6, 50}, {150, 6, 50}};
    for (const auto& c : cases) {
        playerInfo::setHighestRecord(c.record);
        EXPECT_TRUE(getOpenFactor(c.lair).record) << c.record;
        EXPECT_FALSE(getOpenFactor(c.lair + 1).record) << c.record;
        EXPECT_EQ(dragonLairData::dailyCrystals(), c.crystals) << c.record;
    }
    playerInfo::setExpLevel(39);
    EXPECT_FALSE(getOpenFactor(3).level);
    playerInfo::setExpLevel(40);
    EXPECT_TRUE(getOpenFactor(3).level);
}

} // namespace
