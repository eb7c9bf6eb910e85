// The windows of both championships: bets, the player's matches, reports, ranking and rules.
#include "base/globals.h"
#include "client/contests/championship/OwnRecord.h"
#include "client/contests/championship/championship.h"
#include "client/contests/championship/contests.h"
#include "client/contests/championship/packetIds.h"
#include "client/contests/crossServerCS/crossServerCS.h"
#include "client/contests/crossServerCS/packetIds.h"
#include "localserver/answers/championship.h"
#include "localserver/answers/timedEvents.h"
#include "support/connected.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;
using testing::Contains, testing::ElementsAre;

namespace {

const Target CLOSE = picture("btnClose_upSkin.png");
const Target STAKES = picture("tongyong_1027.png");
const Target TICK = picture("checkbox_selectedSkin.png"), NO_TICK = picture("checkbox_upSkin.png");

TEST_F(Contests, TakeOneBetInARound) {
    enter(18, 12);
    player.tap(entry);
    player.tap("Taruhan Saya");
    player.until(text("Championship_noBets"));
    player.tap(CLOSE);
    player.tap("Pusingan 16");
    player.server.answer(kCSOpenGambleID, [](auto&) { return localserver::Replies{}; });
    player.tap(Target("Bertaruh").beside("Panji Sakti"));
    player.server.dropConnections();
    player.server.answer(kCSOpenGambleID, localserver::preparedAnswers().at(kCSOpenGambleID));
    player.tap(text("IDS_CONFIRM"));
    player.until("Prestij: 46704");
    player.wait(0.3);
    player.save("championship-bet");

    player.tap(TICK);
    player.tap("Sahkan");
    player.until(text("Championship_SelectGambleNum"));
    player.wait(2.5);
    player.tap(STAKES);
    player.doubleTap("80000"); // over the box that would support the other one
    player.tap("Sahkan");
    player.until(text("Championship_SelectGambleChar"));
    player.wait(2.5);
    player.tap(NO_TICK.beside("Panji Sakti"));
    player.tap(NO_TICK.beside("Sagara Sakti"));
    EXPECT_EQ(player.count(TICK), 1);
    playerInfo::setCopperCoin(79999);
    player.tap("Sahkan");
    player.until(text("Common_tipJinBiNoEnough"));
    player.wait(2.5);
    playerInfo::setCopperCoin(80000);
    player.tap("Sahkan");
    player.until("Bertaruh untuk Sagara Sakti sebanyak 80000 Emas?");
    EXPECT_TRUE(player.sent(kCSGambleID).empty());
    player.tap("Sahkan");
    player.until(text("Championship_GambleSuccess"));
    EXPECT_EQ(player.sent(kCSGambleID).at(0).fields(), Reply(0).u8(0).u8(4).u64(7, 5018).u8(1).packet().fields());
    EXPECT_FALSE(player.sees(text("Championship_GambleRatio")));
    EXPECT_EQ(player.count("Telah bertaruh"), 1);
    player.wait(2.5);

    player.tap("Taruhan Saya");
    player.until("Senarai Raja, Pusingan 16");
    player.until("Sagara Sakti, 80000 Emas: menunggu");
    player.tap(CLOSE);
    setDate(19, 12); // the round is over
    player.tap("Taruhan Saya");
    player.until("rugi 40000");
    player.save("championship-bets");
}

// The bet of an earlier login, or one whose answer was lost.
TEST_F(Contests, OfferNoSecondBetToWhoComesBack) {
    const struct {
        int day;
        Target entry;
        localserver::ContestEntry& own;
        int64_t group;
    } cases[] = {{18, entry, localserver::ownChampionship, 0}, {5, crossEntry, localserver::ownCrossChampionship, 3}};
    for (const auto& [day, opening, own, group] : cases) {
        player.restart();
        enter(day, 12);
        own.bets = {{.group = group, .round = 0, .pair = 1, .stake = 8000}, {.group = group, .round = 1, .pair = 4}};
        player.tap(opening);
        player.tap("Pusingan 16");
        player.until("Telah bertaruh");
        EXPECT_FALSE(player.sees("Bertaruh"));
    }
}

TEST_F(Contests, FillTheBracketOnceTheCrossServerAnswers) {
    player.cross.setRefusing(true);
    enter(5, 12);
    player.tap(crossEntry);
    player.wait(3);
    player.cross.setRefusing(false);
    player.until([&] { return !player.cross.received(kCrossCSRegister).empty(); }, 60);
    player.tap("Pusingan 16");
    player.until("Rentap Bayu,S6");
}

// Between servers the bracket is the cross-server's, but the copper the game server's.
TEST_F(Contests, TakeBetsOnPlayersOfOtherServers) {
    enter(5, 12);
    player.tap(crossEntry);
    player.tap("Pusingan 16");
    player.tap(Target("Bertaruh").beside("Rentap Bayu,S6"));
    player.until("Tahap 71");
    EXPECT_FALSE(player.sees("Prestij"));
    player.tap(STAKES);
    player.tap("16000");
    player.tap("Sahkan");
    player.until("Bertaruh untuk Rentap Bayu,S6 sebanyak 16000 Emas?");
    player.tap("Sahkan");
    player.until(text("Championship_GambleSuccess"));
    EXPECT_EQ(player.sent(kCrossCSGambleID).at(0).fields(),
              Reply(0).u8(3).u8(4).text("5113,6").u8(0).packet().fields());
    player.wait(2.5);
    player.tap("Taruhan Saya");
    player.until("Tahap 70 - 79, Pusingan 16");
    player.until("Rentap Bayu,S6, 16000 Emas: menunggu");
}

TEST_F(Contests, TellWhatWasLostOfABet) {
    enter(22, 12);
    auto lose = [](PastBet bet) {
        bet.playerName = "Awang";
        bet.moneyNum = 10001;
        bet.resultID = PastBet::Lost;
        return bet;
    };
    for (Contest* contest : {&championship, &crossServerCS}) {
        contest->myGambleWin.createWindow();
        contest->myGambleWin.updateView({lose({}), {{.moneyNum = 7}, 0, 9}}); // a result that nobody knows
        EXPECT_TRUE(player.sees("rugi 5000.5"));
        EXPECT_TRUE(player.sees("10008"));
        EXPECT_THAT(player.texts(), Contains(contest == &championship ? "10001" : "5000.5"));
        player.tap(CLOSE);
    }
}

TEST_F(Contests, ReplayTheFightsOfAPair) {
    enter(22, 12);
    player.tap(entry);
    player.tapQuickly(Target("Laporan").beside("Awang Sakti"));
    player.until("Pertarungan 1");
    player.save("championship-report");
    ASSERT_EQ(player.sent(kCSCheckNodeID).size(), 1);
    player.tap(Target("Lihat").beside("menang"));
    player.until(picture("skipFight.png"));
    for (Reply packet : localserver::preparedAnswers().at(kCSCheckNodeID)(player.sent(kCSCheckNodeID).front()))
        tell(packet); // another one, so late that it would lie over the battle
    EXPECT_FALSE(player.sees("Pertarungan 1"));
    player.tap(picture("skipFight.png"));
    player.until("menewaskan");
    player.save("championship-replayed");
    player.tap("Teruskan");
    player.tap(CLOSE);
    player.tap("Kedudukan"); // the bracket hears again
    player.until("2.46M");
}

TEST_F(Contests, ShowASlowAnswerInItsPlaceOnly) {
    enter(22, 12);
    player.tap(entry);
    player.until("Awang Sakti");
    player.server.strictness.delay = 1;

    player.tap("Awang Sakti"); // who he is comes when the ranking lies over his name
    player.tap("Kedudukan");
    player.wait(2);
    EXPECT_TRUE(player.sees("2.46M"));
    EXPECT_FALSE(player.sees("Barisan"));
    player.tap(CLOSE);

    for (int opened = 0; opened < 2; ++opened) {
        player.tap("Rekod Saya");
        player.frames(9);
        player.tap(CLOSE);
        player.frames(9);
    }
    player.wait(2);
    const auto& matches = championship.data.getMyRecordList();
    EXPECT_EQ(std::ranges::count(matches, matches.at(0).reportID, &OwnMatch::reportID), 1);

    player.tap("Senarai Raja");
    player.tap("Pusingan 16");
    EXPECT_FALSE(player.sees("Laporan")) << "which would be of the silver list's pair in that place";
    player.until("Awang Perkasa");
    EXPECT_TRUE(player.sees("Senarai Perak"));

    player.tap("Laporan");
    player.tap("Kedudukan"); // too late
    player.wait(2);
    EXPECT_TRUE(player.sees("Pertarungan 1"));
    EXPECT_FALSE(player.sees("2.46M"));
}

TEST_F(Contests, WaitForTheNextFightOfAnOpenMatch) {
    enter(22, 12);
    struct {
        std::vector<bool> wonByA;
        size_t rows;
        bool isOpen;
    } const cases[] = {{{}, 1, true}, {{true, true, true}, 3, false}, {{true, false, true, false}, 5, true}};
    for (const auto& [wonByA, rows, isOpen] : cases) {
        Match match;
        for (bool isWonByA : wonByA)
            match.fights.push_back({1, isWonByA});
        csRepotWin.createWindow(match); // in place of the one before
        EXPECT_EQ(player.count("Pertarungan"), rows);
        EXPECT_EQ(player.sees(text("Championship_OtherPlayerWait")), isOpen);
    }
}

TEST_F(Contests, ReplayThePlayersOwnMatches) {
    enter(16, 15); // the elimination
    player.tap(entry);
    player.until("Saringan Raja 1");
    player.until("perlawanan ke-4");
    player.save("championship-record");
    player.tap("Menang");
    player.tap(picture("skipFight.png"));
    player.until("Anda menewaskan");
    EXPECT_EQ(localserver::timedEvents.wins, localserver::TimedEvents{}.wins) << "he has only watched";
}

TEST_F(Contests, ReplayThePlayersOwnMatchesBetweenServers) {
    enter(3, 15);
    player.tap(crossEntry);
    player.until("Saringan sedang berlangsung: masih ada 160 pemain.");
    player.tap("Kalah");
    player.tap(picture("skipFight.png"));
    player.until("Kasturi Bayu,S8"); // over the battle
    EXPECT_EQ(player.cross.received(kCrossCSCheckReportID).size(), 1);
}

TEST_F(Contests, RankTheirPlayersByWorth) {
    enter(22, 12);
    for (Contest* contest : {&championship, &crossServerCS}) {
        contest->rankWin.createWindow();
        contest->rankWin.updateView(
            {{{}, "A<u>wang", 1230000}, {{}, "Bujang", 1000000}, {{}, "Damak", 50000}, {{}, "Uda", 0}});
        for (const char* words : {"A<u>wang", "1.23M", "1000K", "50K", "0"})
            EXPECT_TRUE(player.sees(words)) << words;
        player.wait(0.3);
        player.save(contest == &championship ? "championship-ranking" : "cross-championship-ranking");
        player.tap(CLOSE);
    }
}

TEST_F(Contests, AreLeftToLookAtOneOfTheirPlayers) {
    enter(22, 12);
    player.tap(entry);
    player.tap(text("Championship_RankTitel"));
    player.tap("Ombak Sakti");
    player.tap(text("Common_seeOther"));
    player.until(text("Common_sendFlo"));
    player.wait(0.5);
    EXPECT_FALSE(player.sees(text("Championship_RankTitel")));
    EXPECT_TRUE(player.sees("Ombak Sakti Lv:"));
}

// --- Where the player stands

std::vector<OwnMatch> matches(const std::vector<std::pair<int64_t, std::string>>& stages, bool isBetweenServers) {
    std::vector<OwnMatch> all;
    for (const auto& [stage, results] : stages)
        for (char result : results) {
            OwnMatch match{.gameType = stage, .isWon = result == '+'};
            if (isBetweenServers) {
                match.gameType = stage == 0 ? 1 : 0;
                match.round = std::max<int64_t>(stage - 1, 0);
            }
            all.push_back(match);
        }
    return all;
}

TEST(OwnRecord, CountsTheMatchesOfEachStage) {
    Player player{connected};
    EXPECT_THAT(
        OwnRecord(championship, matches({{0, "+-"}, {1, "++-"}}, false)).names(),
        ElementsAre("Saringan Raja 1", "Saringan Raja 2", "Saringan Perak 1", "Saringan Perak 2", "Saringan Perak 3"));
    EXPECT_THAT(OwnRecord(crossServerCS, matches({{1, "++"}, {0, "-"}}, true)).names(),
                ElementsAre("Pusingan 32, ke-1", "Pusingan 32, ke-2", "Saringan 1"));
}

TEST(OwnRecord, TellsWhereThePlayerStands) {
    Player player{connected};
    struct Case {
        std::vector<std::pair<int64_t, std::string>> stages;
        int64_t gameType;
        std::string summary;
    };
    auto standing = [](Contest& contest, int day, int hour, const Case& one) {
        setDate(day, hour);
        BuffPacket isFought = Reply(0).u8(1).packet();
        contest.data.receiveOnGamePacket(isFought);
        return OwnRecord(contest, matches(one.stages, contest.terms.isBetweenServers))
            .summary({.gameType = one.gameType, .round = 4, .remainNum = 60});
    };
    const std::string eliminated = "Anda telah tersingkir.";
    for (const Case& one :
         {Case{{}, 0, "Saringan Senarai Raja, perlawanan ke-4: masih ada 60 pemain."},
          {{{0, "-----"}}, 0, eliminated},
          {{{0, "+++"}}, 1, "Senarai Raja: anda mara ke Pusingan 32."},
          {{{0, "-----"}, {1, "----"}}, 1, "Saringan Senarai Perak, perlawanan ke-4: masih ada 60 pemain."},
          {{{0, "-----"}, {1, "-----"}}, 1, eliminated},
          {{{0, "----"}, {2, "+--++"}}, 3, "Senarai Raja: anda mara ke Pusingan 16."},
          {{{0, "-----"}, {1, "+"}, {2, "+++"}}, 3, "Senarai Perak: anda mara ke Pusingan 16."},
          {{{0, "+"}, {2, "---"}}, 3, eliminated}})
        EXPECT_EQ(standing(championship, 18, 18, one), one.summary);
    for (const Case& one : {Case{{}, 0, text("Championship_NoJoinGame")},
                            {{{0, "----"}, {1, "--+++"}}, 0, "Anda mara ke: Pusingan 16"},
                            {{{0, "-----"}}, 0, eliminated},
                            {{{0, "+"}, {1, "---"}}, 0, eliminated}})
        EXPECT_EQ(standing(crossServerCS, 5, 18, one), one.summary);
    EXPECT_EQ(standing(crossServerCS, 3, 15, {}), "Saringan sedang berlangsung: masih ada 60 pemain.");
    EXPECT_EQ(standing(championship, 15, 12, {}), "") << "while players sign up";
}

} // namespace
