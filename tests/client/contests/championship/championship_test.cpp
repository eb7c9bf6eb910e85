// The two championships, played against the local server on different days of the month.
#include "base/common/GlobalConfig.h"
#include "base/globals.h"
#include "client/contests/championship/championship.h"
#include "client/contests/championship/contests.h"
#include "client/contests/championship/packetIds.h"
#include "client/contests/crossServerCS/crossServerCS.h"
#include "client/contests/crossServerCS/packetIds.h"
#include "support/connected.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;
using testing::ElementsAre;

namespace {

void tellPhase(Contest& contest, int64_t phase) {
    BuffPacket packet = Reply(0).u8(phase).packet();
    contest.data.receiveOnGamePacket(packet);
}

TEST(ChampionshipPhase, FollowsTheClockAndTheRounds) {
    using enum ContestController::Phase;
    Player player{connected};
    struct Case {
        int day, hour, minute, second;
        int64_t whileFought, otherwise;
    };
    for (auto [day, hour, minute, second, whileFought, otherwise] : {Case{1, 0, 0, 0, NONE, NONE},
                                                                     {15, 9, 59, 58, NONE, NONE},
                                                                     {15, 10, 0, 0, SIGN, SIGN},
                                                                     {16, 13, 59, 58, SIGN, SIGN},
                                                                     {16, 14, 0, 0, Elimin, TOP16},
                                                                     {17, 16, 59, 58, Elimin, TOP16},
                                                                     {17, 16, 59, 59, TOP16, TOP8}, // a late clock
                                                                     {17, 17, 0, 0, TOP16, TOP8},
                                                                     {18, 17, 0, 0, TOP8, TOP4},
                                                                     {19, 17, 0, 0, TOP4, TOP2},
                                                                     {20, 17, 0, 0, TOP2, TOP1},
                                                                     {21, 17, 0, 0, TOP1, NONE},
                                                                     {31, 23, 0, 0, TOP1, NONE}}) {
        setDate(day, hour, minute, second);
        tellPhase(championship, 1);
        EXPECT_EQ(csController.getPhase(), whileFought) << day << ", " << hour;
        tellPhase(championship, 0);
        EXPECT_EQ(csController.getPhase(), otherwise) << day << ", " << hour;
    }
}

TEST(ChampionshipPhase, TurnsToTheSignUpByItself) {
    Player player{connected};
    setDate(15, 9, 59);
    tellPhase(championship, 0);
    player.wait(30);
    EXPECT_EQ(csController.getPhase(), ContestController::NONE);
    player.wait(100);
    EXPECT_EQ(csController.getPhase(), ContestController::SIGN);
}

// Dates between servers are told in their own zone, and the game server's changes with the choice of a server.
TEST(CrossServerPhase, IsThatOfTheGameServersZone) {
    Player player{connected};
    struct Case {
        int64_t zone, crossZone;
        std::string opening, firstRound, firstFight, lastFight;
    };
    for (const auto& [zone, crossZone, opening, firstRound, firstFight, lastFight] :
         {Case{8, 8, "2 hari bulan, 10:00", "4 hari bulan, 17:00", "17:00", "21:00"},
          {8, 9, "2 hari bulan, 09:00", "4 hari bulan, 16:00", "16:00", "20:00"},
          {-2, 8, "2 hari bulan, 00:00", "4 hari bulan, 07:00", "07:00", "11:00"},
          {8, -2, "2 hari bulan, 20:00", "5 hari bulan, 03:00", "03:00", "07:00"}}) {
        GLOBAL_CONFIG.set("TimeZone", zone);
        GLOBAL_CONFIG.set("CrossServerTimeZone", crossZone);
        const auto dates = CrossServerController.signRuleDataList();
        ASSERT_EQ(dates.size(), 8U);
        EXPECT_EQ(dates[0], opening);
        EXPECT_EQ(dates[1], dates[2]) << "the sign-up ends as the elimination begins";
        EXPECT_EQ(dates[3], firstRound);
        EXPECT_EQ(CrossServerController.getShowRoundTimeList().front(), firstFight);
        EXPECT_EQ(CrossServerController.getShowRoundTimeList().back(), lastFight);

        setDate(2, 10 - static_cast<int>(crossZone)); // there
        tellPhase(crossServerCS, 0);
        EXPECT_EQ(CrossServerController.getPhase(), ContestController::SIGN) << zone;
    }
}

TEST_F(Contests, ShowWhoHasWonAndWhereOneMayStillBet) {
    enter(18, 12);
    player.tap(entry);
    player.until("Awang Sakti");
    EXPECT_EQ(player.count(picture("victory.png")), 5);
    EXPECT_EQ(player.count("Laporan"), 5);
    EXPECT_FALSE(player.sees("Suku Akhir"));

    player.tap("Pusingan 16");
    player.until("Bertaruh");
    EXPECT_EQ(player.count("Bertaruh"), 5);
    EXPECT_FALSE(player.sees(picture("victory.png")));
    const Reply bet = Reply(kCSGambleID).u8(0).u8(0).u64(7, 5001).text("Bujang Sakti").u32(8000);
    tell(bet);
    EXPECT_EQ(player.count("Telah bertaruh"), 1);
    EXPECT_FALSE(player.sees("Laporan"));
    player.tap("Telah bertaruh");
    player.until("Untuk Bujang Sakti anda bertaruh 8000 Emas.");
    player.wait(2.5);
    player.swipe({580, 300}, {0, 200});
    player.wait(1);
    tell(bet);
    EXPECT_TRUE(player.sees("Seroja Sakti")) << "the list goes on where it was";

    tell(Reply(kCSPhaseID).u8(1)); // the round begins
    player.until("Seroja Sakti");
    player.tap("Pusingan 32");
    player.tap("Pusingan 16");
    player.until("Laporan");
    EXPECT_FALSE(player.sees("Telah bertaruh"));

    player.tap("Senarai Raja");
    player.until("Awang Perkasa"); // of the silver list, in the same round
    EXPECT_TRUE(player.sees("Senarai Perak"));
    EXPECT_FALSE(player.sees(picture("victory.png")));
}

TEST_F(Contests, TakeNoBetOnARoundThatHasBegun) {
    enter(18, 12);
    player.tap(entry);
    player.tap("Pusingan 16");
    player.tap("Bertaruh");
    player.until(text("Championship_GambleRatio"));
    setDate(18, 17);
    tell(Reply(kCSPhaseID).u8(1));
    EXPECT_TRUE(player.sees("Pusingan 16 sedang berlangsung."));
    EXPECT_FALSE(player.sees("Bertaruh"));
}

// His phone has slept while the round was fought.
TEST_F(Contests, TakeNoBetOnThePairsOfAnEarlierRound) {
    enter(17, 12);
    player.tap(entry);
    player.tap(Target("Bertaruh").beside("Awang Sakti"));
    player.until(text("Championship_GambleRatio"));
    setDate(18, 12);
    tell(Reply(kCSPhaseID).u8(0));
    EXPECT_FALSE(player.sees(text("Championship_GambleRatio")));
}

TEST_F(Contests, LeaveEmptyPlacesEmpty) {
    enter(22, 12);
    player.server.answer(kCSListID, [](auto&) {
        Reply list(kCSListID);
        list.u8(2).u8(6).u64(0).text("").u64(7, 1).text("Bujang").u64(0).text("").u64(0).text("");
        list.u64(7, 2).text("Cendana").u64(7, 3).text("Damak").u8(2).u64(7, 1).text("Bujang").u64(7, 2).text("Cendana");
        for (int finalist = 0; finalist < 2; ++finalist)
            list.u64(0).text("").u16(0).u8(0).u32(0);
        return list;
    });
    player.tap(entry);
    player.until("Damak");
    EXPECT_EQ(player.count("Laporan"), 1);
    EXPECT_EQ(player.count(picture("victory.png")), 2);
    const float middle = player.find("Laporan")->boxOnScreen().x;
    EXPECT_GT(player.find(picture("victory.png").beside("Bujang"))->boxOnScreen().x, middle);
    EXPECT_LT(player.find(picture("victory.png").beside("Cendana"))->boxOnScreen().x, middle);
    player.tap("Akhir");
    player.until(picture("final_background.png"));
    EXPECT_FALSE(player.sees("Laporan"));
}

TEST_F(Contests, TellOfAPlayerUnderHisOwnName) {
    enter(22, 12);
    player.tap(entry);
    player.until("Awang Sakti");
    player.server.answer(kCSCheckPlayerInfoID, [](auto&) { return localserver::Replies(); }); // later
    player.tap("Awang Sakti");
    player.tap("Bujang Sakti");
    auto info = [](int64_t id, int64_t power) {
        return Reply(kCSCheckPlayerInfoID).u64(7, id).u32(12).u32(power).u8(1).u16(1511);
    };
    tell(info(5000, 111));
    EXPECT_FALSE(player.sees("111"));
    tell(info(5001, 222));
    EXPECT_TRUE(player.sees("222"));
    EXPECT_TRUE(player.sees("120000"));
    player.tap("Awang Sakti");
    player.until("111");
    EXPECT_EQ(player.sent(kCSCheckPlayerInfoID).size(), 2) << "what is known is not asked again";
}

TEST_F(Contests, AreInTheMenuAsSoonAsTheLevelIsReached) {
    enterCity(player);
    playerInfo::setExpLevel(30);
    player.wait(0.1);
    EXPECT_TRUE(player.sees(entry) && !player.sees(crossEntry));
    playerInfo::setExpLevel(40);
    player.wait(0.1);
    EXPECT_TRUE(player.sees(crossEntry));
}

TEST_F(Contests, TakeWhoIsStrongEnough) {
    enter(15, 9); // he has taken part in last month's
    setDate(15, 12);
    tell(Reply(kCSPhaseID).u8(0));
    tell(Reply(kCSSignID).u8(0));
    EXPECT_TRUE(player.sees("Daftar"));
    player.tap(entry);
    player.tap("Pek Raja");
    player.until(text("CHAMPIONSHIP_KINGREWARD"));
    player.tap("Pek Perak"); // what the other says is not in its way
    player.until(text("CHAMPIONSHIP_SILVERREWARD"));
    player.tap({500, 500}); // beside it
    tell(Reply(kCSSignID).u8(0)); // as after a lost connection
    EXPECT_FALSE(player.sees(text("GM_AddPlayerGmOpLogFail")));
    const Target button = picture("invite_upSkin.png");
    playerInfo::setExpLevel(69);
    player.tap(button);
    player.until(text("Error_LevelNotEnough"));
    EXPECT_TRUE(player.sent(kCSSignID).empty());
    player.wait(2.5);
    playerInfo::setExpLevel(70);
    player.server.answer(kCSSignID, [](auto&) { return Reply(kCSSignID).u8(0); });
    player.tap(button);
    player.until(text("GM_AddPlayerGmOpLogFail"));
    player.wait(2.5);
    player.server.answer(kCSSignID, localserver::preparedAnswers().at(kCSSignID));
    player.tap(button);
    player.until("Anda telah mendaftar.");
    player.wait(2.5);
    player.tap(picture("btnClose_upSkin.png"));
    player.until("Telah didaftar");
    player.tap(entry);
    player.until("Anda telah mendaftar.");
    EXPECT_TRUE(player.sees(picture("invite_disabledSkin.png")));
}

TEST_F(Contests, BetweenServersAskTheCrossServer) {
    enter(5, 18);
    player.tap(crossEntry);
    player.until("Wira Malam,S4");
    EXPECT_EQ(player.cross.received(kCrossCSListID).at(0).fields(), std::string(1, 3)) << "his own levels first";
    player.tap(picture("dropDown_upSkin.png"));
    player.tap("Tahap 40 - 49");
    player.until("Awang Sakti,S1");
    EXPECT_EQ(player.cross.received(kCrossCSListID).at(1).fields(), std::string(1, 0));
    EXPECT_NE(player.find(picture("timeDot.png").beside("18:00")), nullptr);
    player.tap("Awang Sakti,S1");
    player.until("Barisan");
    EXPECT_TRUE(player.sent(kCrossCSListID).empty());

    CrossServerData.sendGamblePacket(3, 1, {.text = "5001,7"}, 2);
    player.until([&] { return !player.sent(kCrossCSGambleID).empty(); });
}

TEST_F(Contests, ReplayTheirFightsAndSayWhoWon) {
    enter(22, 12);
    championshipData.sendReportPacket(1);
    championshipData.setFightResult("Awang menewaskan Bujang");
    player.tap(picture("skipFight.png"));
    player.until("Awang menewaskan Bujang");
}

TEST_F(Contests, WriteHowFarOneHasCome) {
    enter(22, 12);
    const std::pair<Reply, const char*> letters[] = {
        {Reply(kCSUpgradeID).u8(0).u8(0).u8(5), "Championship_NoPromotion"},
        {Reply(kCSUpgradeID).u8(1).u8(0).u8(4), "Championship_Promotion"},
        {Reply(kCSUpgradeID).u8(1).u8(0).u8(5), "Championship_GoldPromotion"},
        {Reply(kCSUpgradeID).u8(1).u8(1).u8(5), "Championship_SilverPromotion"},
        {Reply(kCrossCSUpgradeID).u8(1).u8(0).u8(3), "Championship_Promotion"},
        {Reply(kCrossCSUpgradeID).u8(1).u8(0).u8(4), "CrossServerCS_HavePromotionFisrt"}};
    for (const auto& [packet, key] : letters) {
        tell(packet);
        player.tap(picture("mail.png"));
        player.until(text(key));
        player.wait(2.5);
    }
}

} // namespace
