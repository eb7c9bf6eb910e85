// The faction battle, played in its window against the local server.
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/contests/faction/factionData.h"
#include "client/contests/faction/factionWindow.h"
#include "client/contests/faction/packetIds.h"
#include "client/world/worldBoss/dailyDlg.h"
#include "client/world/worldBoss/packetIds.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/faction.h"
#include "localserver/answers/player.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::factionBattle, localserver::Replies, localserver::Reply, localserver::OWN_PLAYER;

namespace {

const Target WON = picture("faction/win.png"), LOST = picture("faction/lose.png");

class FactionBattle : public InCity {
  protected:
    void open() {
        factionWindow::showFactionWindow();
        player.until("Sang Nila");
    }
    void tellAll(const Replies& packets) {
        for (const Reply& packet : packets)
            player.server.push(packet);
        player.wait(0.2);
    }
    // With a rival of that level: 1 is beaten, 39 wins.
    void fightAgainst(int64_t level, const Replies& more = {}) {
        factionBattle.pairings = 0;
        factionBattle.rivals = {{.id = 403, .name = "Badang", .level = level, .role = 1503}};
        tellAll(localserver::factionRound());
        tellAll(more);
        player.tap(picture("skipFight.png"));
    }
    void untilNoticesPass() { player.wait(2.5); }
    std::vector<int64_t> joins() const { // what he has asked for: 1 to join, 0 to leave
        std::vector<int64_t> all;
        for (auto request : player.sent(PID_FACTION_JOIN_BATTLE_ID))
            all.push_back(request.ReadUInt8());
        return all;
    }
    Reply report(const std::string& winner, const std::string& loser, int64_t streak) const {
        return Reply(PID_FACTION_REPORT_ID)
            .u64(7, 1)
            .text(winner)
            .u64(7, 2)
            .text(loser)
            .u8(0)
            .u16(streak)
            .u32(500)
            .u32(10);
    }
    Reply ownBye() const {
        return Reply(PID_FACTION_REPORT_ID).u64(7, OWN_PLAYER).text("Wira").u64(0).text("").u8(0).u16(0).u32(9).u32(5);
    }
};
using Joins = std::vector<int64_t>;

TEST_F(FactionBattle, AWinnerJoinsAgainByHimselfOnceHeHasRested) {
    open();
    player.save("faction");
    player.server.answer(PID_FACTION_JOIN_BATTLE_ID, [](BuffPacket& request) {
        Replies all{Reply(PID_FACTION_PLAYER_LIST_ID).u8(0).u8(0).u8(1).u64(7, 601).text("Indera").u16(19)}; // leaves
        all.add(localserver::preparedAnswers().at(PID_FACTION_JOIN_BATTLE_ID)(request));
        return all;
    });
    player.tap(text("FACTION_JOIN"));
    player.until(text("FACTION_JOIN_BATTLE_MSG"));
    EXPECT_FALSE(player.sees(text("FACTION_JOIN")));
    untilNoticesPass();

    fightAgainst(1);
    player.until(WON);
    player.save("faction-won");
    const auto closing = [](int seconds) {
        return format(text("FACTION_FIGHT_RESULT_DIALOG_AUTO_CLOSE_MSG"), seconds);
    };
    EXPECT_TRUE(player.sees(closing(3)));
    tell(Reply(kInspireID).u8(2).u8(1).u8(20)); // paid before the battle
    player.wait(1.1);
    EXPECT_TRUE(player.sees(closing(2)));
    player.until(text("FACTION_STOP"), 2.5); // back in the window
    player.wait(0.3);
    player.save("faction-after");
    EXPECT_TRUE(player.sees(Target("1x").beside(text("FACTION_WIN"))));
    EXPECT_TRUE(player.sees(format(text("FACTION_INSPIRE_BUFF_TIP"), 20)));
    EXPECT_EQ(joins(), Joins{1});
    player.wait(24);
    EXPECT_EQ(joins(), Joins{1});
    player.until([&] { return joins() == Joins{1, 1}; }, 8);
}

TEST_F(FactionBattle, ALoserJoinsAgainOnlyIfHeHasTickedIt) {
    open();
    player.tap(text("FACTION_JOIN"));
    untilNoticesPass();
    fightAgainst(39);
    player.until(LOST);
    EXPECT_TRUE(player.sees("600 emas dan 5 prestij"));
    player.save("faction-lost");
    player.tap(text("IDS_CONFIRM"));
    player.until(text("FACTION_JOIN"));
    player.server.dropConnections(); // who has joined would join again
    player.until(text("IDS_SERVER_EXCEPTION"));
    player.tap(text("IDS_CONFIRM"));
    player.wait(65);
    EXPECT_EQ(joins(), Joins{1});

    player.tap(text("FACTION_AUTO_JOIN_BATTLE"));
    player.until(text("FACTION_STOP"));
    EXPECT_EQ(joins(), (Joins{1, 1}));
    const Reply poorDefeat = Reply(PID_FACTION_REPORT_ID) // less gold than what the winner gets more
                                 .u64(7, 403)
                                 .text("Badang")
                                 .u64(7, OWN_PLAYER)
                                 .text("Wira")
                                 .u8(0)
                                 .u16(1)
                                 .u32(700)
                                 .u32(9);
    fightAgainst(39, {poorDefeat});
    player.until(": 0 emas dan 5 prestij");
    player.until(text("FACTION_STOP"));
    player.wait(65);
    EXPECT_EQ(joins(), (Joins{1, 1, 1}));

    player.tap(text("FACTION_AUTO_JOIN_BATTLE")); // unticked: he leaves
    player.until(text("FACTION_JOIN"));
    EXPECT_EQ(joins(), (Joins{1, 1, 1, 0}));
}

TEST_F(FactionBattle, ABattleDoesNotEndWithTheReportOfAnEarlierOne) {
    open();
    player.tap(text("FACTION_JOIN"));
    untilNoticesPass();
    tell(ownBye());
    EXPECT_EQ(joins(), (Joins{1, 1}));
    player.server.push(Reply(PID_FACTION_JOIN_BATTLE_ID));
    player.server.push(localserver::battleRecord(
        localserver::fought(localserver::ownParty(), {.name = "Badang", .fighters = {1503}, .level = 250})));
    player.tap(picture("skipFight.png")); // before the report of this one
    player.until([&] { return player.sees(WON) || player.sees(text("FACTION_STOP")); });
    EXPECT_FALSE(player.sees(WON));
}

TEST_F(FactionBattle, AVictoryIsToldAlsoWhenItsReportComesBeforeTheRecord) {
    open();
    player.tap(text("FACTION_JOIN"));
    untilNoticesPass();
    factionBattle.rivals = {{.id = 403, .name = "Badang", .level = 1, .role = 1503}};
    Replies round = localserver::factionRound();
    std::ranges::stable_partition(round, [](const Reply& reply) {
        const int64_t id = reply.packet().GetPacketID();
        return id != kFightDataID && id != kPlayerAbilityID; // nor is a cooldown known
    });
    tellAll(round);
    player.tap(picture("skipFight.png"));
    player.until(WON);
    EXPECT_EQ(joins(), Joins{1});
}

// He has stopped, or closed the window: what the server still fights for him neither shows nor joins him again.
TEST_F(FactionBattle, NobodyIsDrawnIntoABattleThatHeHasLeft) {
    open();
    player.tap(text("FACTION_JOIN"));
    untilNoticesPass();
    player.tap(text("FACTION_STOP"));
    factionBattle.isJoined = true;
    factionBattle.rivals = {{.id = 403, .name = "Badang", .level = 1, .role = 1503}};
    tellAll(localserver::factionRound());
    player.wait(35);
    EXPECT_TRUE(player.sees(text("FACTION_JOIN")));
    EXPECT_EQ(joins(), (Joins{1, 0}));

    player.server.strictness.delay = 1;
    for (const char* key : {"FACTION_JOIN", "FACTION_STOP", "FACTION_JOIN"}) {
        player.tap(text(key));
        player.frames(12);
    }
    player.wait(2);
    EXPECT_TRUE(player.sees(text("FACTION_STOP"))) << "the answer to a leave began a battle";
    factionWindow::closeFactionWindow();
    player.wait(0.3);
    EXPECT_EQ(joins(), (Joins{1, 0, 1, 0, 1}));
    EXPECT_EQ(player.sent(PID_FACTION_TOGGLE_FACTION_STATE_ID).back().ReadUInt8(), 0);
}

TEST_F(FactionBattle, ReportsTellWhoWonAndWhoseStreakHasEnded) {
    open();
    const auto lastReport = [] { return factionData::getTotalReports().back(); };
    tell(report("Ali", "<b>Abu</b>", 1));
    EXPECT_TRUE(player.sees("<b>Abu</b>")); // as he has typed it
    tell(Reply(PID_FACTION_REPORT_ID).u64(7, 3).text("Chan").u64(7, 1).text("Ali").u8(0).u16(2).u32(700).u32(10));
    EXPECT_THAT(lastReport(), testing::HasSubstr("mematahkan rentetan"));
    tell(Reply(PID_FACTION_REPORT_ID).u64(0).text("").u64(7, 2).text("Abu").u8(1).u16(0).u32(500).u32(5));
    EXPECT_THAT(lastReport(), testing::HasSubstr("tidak mendapat lawan: 500 emas dan 5 prestij"));

    // The player's reputation of the evening is full.
    tell(Reply(PID_FACTION_PLAYER_FIGHT_INFO_ID).u16(1).u16(4).u16(9).u16(2).u32(2999).u32(12000));
    tell(ownBye());
    EXPECT_THAT(lastReport(), testing::HasSubstr("5 prestij"));
    tell(Reply(PID_FACTION_PLAYER_FIGHT_INFO_ID).u16(1).u16(4).u16(9).u16(2).u32(3000).u32(12000));
    tell(ownBye());
    EXPECT_THAT(lastReport(), testing::HasSubstr("sudah penuh"));

    for (int number = 1; number <= 25; ++number)
        player.server.push(report("Pemenang-" + std::to_string(number), "Abu", 1));
    player.until("Pemenang-25");
    player.save("faction-reports");
    player.tap(text("FACTION_SELF_REPORT"));
    EXPECT_FALSE(player.sees("Pemenang-25"));
    EXPECT_TRUE(player.sees("sudah penuh"));
    tell(report("Pemenang-26", "Abu", 1));
    EXPECT_FALSE(player.sees("Pemenang-26"));
    player.tap(text("FACTION_TOTAL_REPORT"));
    EXPECT_TRUE(player.sees("Pemenang-26"));
    player.swipe({500, 400}, {0, -2000});
    player.wait(2);
    EXPECT_TRUE(player.sees("Pemenang-7"));
    EXPECT_FALSE(player.sees("Pemenang-6"));
}

TEST_F(FactionBattle, PlayersStandInTwoGroupsByLevel) {
    using factionData::getPlayerInfoList;
    open();
    EXPECT_TRUE(player.sees("Cempaka"));
    player.tap("1-39");
    player.until("Kemala");
    player.save("faction-beginners");
    EXPECT_FALSE(player.sees("Cempaka"));
    player.tap("1-39"); // the open one closes, the other opens
    player.until("Cempaka");

    const auto list = [](int64_t operation) {
        return Reply(PID_FACTION_PLAYER_LIST_ID)
            .u8(operation)
            .u8(0)
            .u8(2)
            .u64(7, 1)
            .text("Atas")
            .u16(40)
            .u64(7, 2)
            .text("Bawah")
            .u16(39);
    };
    tell(list(1));
    EXPECT_EQ(getPlayerInfoList(factionData::FromLevel40).front().playerName, "Atas");
    EXPECT_EQ(getPlayerInfoList(factionData::BelowLevel40).back().playerName, "Bawah");
    tell(list(0));
    EXPECT_FALSE(player.sees("Atas"));

    Reply crowd(PID_FACTION_PLAYER_LIST_ID);
    crowd.u8(1).u8(0).u8(15);
    for (int64_t i = 1; i <= 15; ++i)
        crowd.u64(7, i).text("Orang-" + std::to_string(i)).u16(100 + i);
    tell(crowd);
    player.swipe({850, 300}, {0, 200});
    player.wait(1);
    tell(list(1));
    EXPECT_TRUE(player.sees("Orang-15")) << "the list goes on where it was";
}

TEST_F(FactionBattle, InspirationsArePaidForUntilTheyAreFull) {
    open();
    const Target dragonCoins{512, 101}, experience{667, 101};
    playerInfo::setYueLi(5000);
    player.tap(dragonCoins);
    player.until("20 Syiling Naga");
    player.save("faction-inspire");
    player.tap(text("IDS_TIP_NEVER"));
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("FACTION_INSPIRE_SUCCESS_MSG"), 10));
    untilNoticesPass();
    player.tap(dragonCoins);
    player.until(format(text("FACTION_INSPIRE_BUFF_TIP"), 20));
    untilNoticesPass();

    tell(Reply(kInspireID).u8(2).u8(0));
    EXPECT_TRUE(player.sees(text("battle_tipWuGu0")));
    EXPECT_TRUE(player.sees(format(text("FACTION_INSPIRE_BUFF_TIP"), 20)));
    untilNoticesPass();
    playerInfo::setLongBi(19);
    player.tap(dragonCoins);
    player.until(text("Common_tipLongBiNoEnough"));
    untilNoticesPass();
    playerInfo::setVipInfo({.vipLevel = 2});
    player.tap(dragonCoins);
    player.until(text("CompoundWindow_VIPLevelBuZu"));
    untilNoticesPass();
    tell(Reply(kInspireID).u8(2).u8(1).u8(100));
    untilNoticesPass();
    player.tap(experience);
    player.wait(0.5);
    EXPECT_FALSE(player.sees(text("FACTION_INSPIRE_MSG2"))); // it would ask
    EXPECT_EQ(player.sent(kInspireID).size(), 2);
}

TEST_F(FactionBattle, TheNextInspirationWaitsForTheLastWhichMayHaveFilledIt) {
    const Target dragonCoins{512, 101};
    open();
    player.server.answer(kInspireID, [](auto&) { return Replies{}; });
    player.tap(dragonCoins);
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return player.sent(kInspireID).size() == 1; });
    player.wait(0.4);
    player.tap(dragonCoins);
    player.wait(0.4);
    EXPECT_FALSE(player.sees(text("FACTION_INSPIRE_MSG2")));
}

TEST_F(FactionBattle, TheEveningEndsWithItsSumAlsoDuringABattle) {
    open();
    player.tap(text("FACTION_JOIN"));
    untilNoticesPass();
    fightAgainst(1);
    player.until(WON);
    tellAll(localserver::factionEnd());
    EXPECT_FALSE(player.sees("sudah tamat"));
    player.until("sudah tamat", 5);
    player.save("faction-end");
    EXPECT_TRUE(player.sees("Menang 1 kali, kalah 0 kali"));
    EXPECT_TRUE(player.sees("1600")); // the figures stay
    player.tap(text("IDS_CONFIRM"));
    player.wait(0.3);
    EXPECT_FALSE(player.sees(text("FACTION_TITLE")));
    EXPECT_TRUE(factionData::getTotalReports().empty());
}

TEST_F(FactionBattle, TheEveningEndsAlsoForWhoHasOnlyWatched) {
    open();
    tell(Reply(kInspireID).u8(2).u8(1).u8(100));
    untilNoticesPass();
    tellAll(localserver::factionEnd());
    EXPECT_TRUE(player.sees("sudah tamat"));
    EXPECT_FALSE(player.sees("Menang 0 kali"));
    player.tap(text("IDS_CONFIRM"));
    player.wait(0.3);
    EXPECT_FALSE(player.sees(text("FACTION_TITLE"))) << "it would go on selling inspiration";
    factionBattle = localserver::startingFactionBattle();
    open();
    EXPECT_FALSE(player.sees(format(text("FACTION_INSPIRE_BUFF_TIP"), 100))) << "it was for that evening";
}

TEST_F(FactionBattle, TheEveningEndsAlsoForWhoWasNotConnected) {
    const Target dragonCoins{512, 101};
    open();
    tell(Reply(kInspireID).u8(2).u8(1).u8(40));
    untilNoticesPass();
    player.tap(dragonCoins);
    player.until("20 Syiling Naga");
    player.server.dropConnections();
    localserver::factionEnd();
    player.until(text("IDS_SERVER_EXCEPTION"));
    player.tap(text("IDS_CONFIRM"));
    player.until("00:00");
    player.tap(text("IDS_CONFIRM")); // the question
    for (const Target& button : {dragonCoins, Target(text("FACTION_JOIN"))}) {
        player.until("sudah tamat");
        player.tap(text("IDS_CONFIRM"));
        open();
        player.until("00:00");
        player.tap(button);
    }
    player.until("sudah tamat");
    EXPECT_FALSE(player.sees("20 Syiling Naga"));
    EXPECT_TRUE(player.sent(kInspireID).empty());
    EXPECT_EQ(factionData::getInspireValue().value, 0);
}

// His phone may have slept from one evening to the next, with the window open or closed.
TEST_F(FactionBattle, TheNextEveningBeginsAfreshAlsoForWhoHasMissedTheEnd) {
    const std::string inspired = format(text("FACTION_INSPIRE_BUFF_TIP"), 100);
    open();
    for (bool closes : {false, true}) {
        tell(Reply(PID_FACTION_TOGGLE_FACTION_STATE_ID).u32(ServerTime::getServerTime() + 2));
        tell(Reply(kInspireID).u8(2).u8(1).u8(100));
        tell(report("Awang", "Jebat", 1));
        untilNoticesPass();
        EXPECT_TRUE(player.sees(inspired));
        if (closes) {
            factionWindow::closeFactionWindow();
            open();
        }
        tell(Reply(PID_FACTION_TOGGLE_FACTION_STATE_ID).u32(ServerTime::getServerTime() + 1800));
        EXPECT_FALSE(player.sees(inspired));
        EXPECT_FALSE(player.sees("Jebat"));
    }
}

TEST_F(FactionBattle, NobodyIsCalledToOneWhoseEndHeHasSeen) {
    tell(Reply(kStartActivityID).u8(2)); // whose end he misses
    localserver::factionEnd();
    open();
    player.until("00:00");
    EXPECT_FALSE(dailyDlg::today().factionBattle);
}

TEST_F(FactionBattle, TheTimeLeftIsInMinutesAlsoBeyondAnHour) {
    open();
    const std::pair<int64_t, std::string> cases[] = {{129, "02:0"}, {3609, "60:0"}, {-5, "00:00"}};
    for (const auto& [left, shown] : cases) {
        tell(Reply(PID_FACTION_TOGGLE_FACTION_STATE_ID).u32(ServerTime::getServerTime() + left));
        EXPECT_TRUE(player.sees(shown)) << shown;
    }
}

} // namespace
