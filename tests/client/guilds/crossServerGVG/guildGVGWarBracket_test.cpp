// The bracket of the guild war between servers, its matches and the ranking of their stars.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/guilds/crossServerGVG/guildGVGWarAgainstFigureWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/guildGVGWarFightData.h"
#include "client/guilds/crossServerGVG/guildGVGWarHandler.h"
#include "client/guilds/crossServerGVG/guildGVGWarRankingsWin.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "engine/clock.h"
#include "localserver/answers/guildWars.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Replies, localserver::Reply, localserver::season;

namespace {

struct Place {
    int64_t guild = 0, server = 0;
};
Reply bracket(const std::vector<Place>& places, int64_t typeOpen = 0, int64_t round = 1) {
    Reply reply(kGVGXDuelListID);
    reply.u32(7).u8(0).u8(round).u8(typeOpen).u8(round);
    for (int64_t before = 1; before < round; ++before)
        reply.u8(0);
    reply.u8(std::ssize(places));
    for (auto [guild, server] : places)
        reply.u32(guild)
            .text(guild ? "G" + std::to_string(guild) : "")
            .text(std::to_string(server))
            .text(server ? "S" + std::to_string(server) : "");
    return reply;
}

TEST(GuildWarMatchBetweenServers, CountsStarsAndLosesNobody) {
    Reply reply(kGVGXDuelInfoID);
    reply.u32(1).text("Panji").text("S4").u32(12).u32(1).text("Naga").text("S5").u32(3);
    reply.u8(1).u64(7, 1).text("Tuah").u32(900).u8(0).u8(1).u64(7, 2).text("Jebat").u32(800).u8(1);
    reply.u8(1).u64(7, 1).text("Tuah").text("S4").u64(7, 2).text("Jebat").text("S5").u8(2).text("a-1").u8(0);
    BuffPacket packet = reply.packet();
    GuildGVGWarFightData data(1, 1);
    data.setDataX(packet);
    EXPECT_EQ(data.getTotalStar(1), 12);
    EXPECT_TRUE(data.getSortedPlayerList(1)[0].isSurvival);
    EXPECT_EQ(data.getWinGuildIndex(), std::nullopt);
    EXPECT_FALSE(data.getFightInfo("a-1")->selfWin);
    EXPECT_EQ(data.getFightInfo("a-1")->winServerName, "S5");
    EXPECT_EQ(data.getFightInfo("a-1")->losePlayerName, "Tuah");
}

class GuildWarBracketBetweenServers : public InCity {
  protected:
    void open() {
        player.until(playerGuildInfo::hasGuild);
        guildGVGWarData::setActivityNoticeStatus(season.status = guildGVGWarData::BRACKET);
        guildGVGWarAgainstFigureWindow::showGuildWarAgainstFigureWindow();
        player.wait(0.5);
    }
    void openWith(const Reply& reply) {
        player.cross.answer(kGVGXDuelListID, [reply](auto&) { return reply; });
        player.cross.answer(kGVGXDuelInfoID, [](auto&) { return Replies(); });
        open();
    }
};

const Target LOOK = picture("lookUpFightInfoBtn_upSkin.png");

TEST_F(GuildWarBracketBetweenServers, IsFollowedFromTheBracketToTheReplayOfAFight) {
    open();
    EXPECT_EQ(player.count(LOOK), 8U);
    player.tap(LOOK);
    player.until(text("GuildGVG_ExtractData"));
    player.until(text("battlehistorywindowtitle"), 30);
    EXPECT_TRUE(player.sees("/42"));
    player.tap(text("battlehistorywindowtitle"));
    player.tap(picture("skipFight.png"));
    player.until(picture("guildWarVS_background.png"), 30);
    BuffPacket report = player.cross.received(kGVGCheckReportID).at(0);
    EXPECT_EQ(report.ReadUInt8(), 1);
    player.until([&] { return player.count(text("battlehistorywindowtitle")) == 3; }, 40);
    player.save("cross-war-match");
    player.tap(picture("smallClose_downSkip.png"));

    player.until(text("GuildGVG_CountDown_Label"));
    player.save("cross-war");
    player.tap(text("GuildGVG_CheckRanking"));
    player.until("Kedudukan bintang");
    player.wait(0.3);
    player.save("cross-war-ranking");
    player.tap(picture("smallClose_downSkip.png"));
    player.tap(text("GuildGVG_EnterFight_Label"));
    player.until(text("GuildGVG_All_MemberCount_Label"));
    EXPECT_FALSE(player.sees(LOOK));
}

TEST_F(GuildWarBracketBetweenServers, CallsNobodyToFightOnceItIsOver) {
    constexpr double ROUNDS = 4 * 300;
    open();
    engine::clock::setDeviceTime(engine::clock::deviceTime() + ROUNDS);
    player.until([&] { return !player.sees(text("GuildGVG_EnterFight_Label")); }, 61);
    player.tap(text("GuildGVG_CheckRanking"));
    player.until(text("GuildGVG_EndGuildFight"));
}

TEST_F(GuildWarBracketBetweenServers, CountsTheStarsAnewForWhoLooksAtAMatch) {
    const auto match = [](int64_t stars) {
        Reply reply(kGVGXDuelInfoID);
        reply.u32(1).text("G1").text("S4").u32(stars).u32(2).text("G2").text("S5").u32(0);
        return reply.u8(1).u64(7, 1).text("Tuah").u32(900).u8(1).u8(0).u8(0);
    };
    openWith(bracket({{1, 4}, {2, 5}}));
    player.cross.push(match(0));
    player.wait(0.2);
    player.cross.answer(kGVGXDuelInfoID, [&](auto&) { return match(2); });
    player.tap(LOOK);
    player.until("2/3");
    EXPECT_EQ(player.count("Tuah"), 1U);
    player.cross.answer(kGVGXDuelInfoID, [&](auto&) { return match(3); });
    player.until("3/3", 20); // the fights go on
}

TEST_F(GuildWarBracketBetweenServers, ShowsMatchesOfTheWeedOutAsTheyWere) {
    season.status = guildGVGWarData::WEED_OUT;
    season.sessions = 3;
    guildGVGWarHandler::sendWeedOutListPack();
    player.tap("Harimau Gunung");
    player.tap(text("GuildGVG_CheckGuildInfo_Label"));
    player.until(picture("deleteLine_background.png"));
    EXPECT_FALSE(player.sees(picture("crossServerGVG/star.png")));
    player.wait(11);
    EXPECT_TRUE(player.cross.received(kGVGXDuelInfoID).empty());
    player.tap(text("battlehistorywindowtitle"));
    player.tap(picture("skipFight.png"));
    player.until(picture("guildWarVS_background.png"), 30);
    EXPECT_EQ(player.cross.received(kGVGCheckReportID).at(0).ReadUInt8(), 0);
}

TEST_F(GuildWarBracketBetweenServers, LetsTheOwnGuildRestWhenItHasNoRival) {
    int64_t guild = playerGuildInfo::getPlayerGuildID(), server = playerInfo::getServerID();
    struct {
        std::vector<Place> places;
        bool isBye;
        int64_t round = 1;
    } const cases[] = {{{{guild, server}, {}}, true},
                       {{{}, {guild, server}}, true},
                       {{{guild, server + 1}, {}, {guild, server}, {9, 9}}, false}, // another server's of that number
                       {{{guild, server}}, false, 5}};                              // the champion
    for (const auto& one : cases) {
        openWith(bracket(one.places, 0, one.round));
        size_t asked = player.cross.received(kGVGChallengeListID).size();
        player.cross.answer(kGVGChallengeListID, [](auto&) { return Reply(kGVGChallengeListID).u8(1); });
        player.tap(text("GuildGVG_EnterFight_Label"));
        player.wait(0.3);
        EXPECT_EQ(player.sees(text("GuildGVG_Fight_Bye")), one.isBye);
        EXPECT_EQ(player.cross.received(kGVGChallengeListID).size(), asked + !one.isBye);
        player.wait(3);
    }
}

TEST_F(GuildWarBracketBetweenServers, OpensWithItsRound) {
    constexpr int64_t WAITS = 1;
    openWith(bracket({{1, 4}, {2, 5}}, WAITS));
    EXPECT_TRUE(player.sees(text("ClanActivity_noEnter1")));
    EXPECT_FALSE(player.sees(text("GuildGVG_CountDown_Label")));
    player.cross.answer(kGVGXDuelListID, [](auto&) { return bracket({{1, 4}, {2, 5}}); });
    player.wait(61);
    EXPECT_TRUE(player.sees(text("GuildGVG_EnterFight_Label")));
    EXPECT_TRUE(player.sees(text("GuildGVG_CountDown_Label")));
    EXPECT_TRUE(player.sees(text("GuildGVG_Strong_Label1")));
}

// A round begins half an hour after the cross-server's midnight, the first on the 25th.
TEST_F(GuildWarBracketBetweenServers, TellsTheNextRoundOnThePlayersClock) {
    constexpr int64_t DAY_24 = 1900540800, HOUR = 3600; // of March 2030, in UTC
    struct {
        int crossServer, server;
        int64_t hour; // of the 24th, UTC
        const char *day, *time;
    } const cases[] = {{0, 0, 12, "25", "00:30"},
                       {0, 0, 30, "25", "00:30"},
                       {8, 7, 12, "24", "23:30"},
                       {8, 7, 17, "24", "23:30"},
                       {0, 2, 12, "25", "02:30"}};
    openWith(bracket({{1, 4}, {2, 5}}, 1));
    for (const auto& one : cases) {
        GLOBAL_CONFIG.set("CrossServerTimeZone", one.crossServer);
        GLOBAL_CONFIG.set("TimeZone", one.server);
        engine::clock::setDeviceTime(static_cast<double>(DAY_24 + one.hour * HOUR));
        player.cross.push(bracket({{1, 4}, {2, 5}}, 1));
        player.wait(0.3);
        EXPECT_TRUE(player.sees(std::string("ke-") + one.day) && player.sees(one.time)) << one.day << " " << one.time;
    }
}

TEST_F(GuildWarBracketBetweenServers, MarksTheOwnGuildInTheRankingByItsServerToo) {
    std::string server = playerInfo::getServerName(), guild = playerInfo::getClanName();
    guildGVGWarRankingsWin::createScene({{2, {server, guild, 9}}, {1, {"Lain", guild, 12}}}, 2);
    player.wait(0.3);
    EXPECT_EQ(player.find(server + "," + guild)->color(), (Color3{54, 219, 70}));
    EXPECT_EQ(player.find("Lain," + guild)->color(), ccWHITE);
    EXPECT_GT(player.find("Lain," + guild)->boxOnScreen().y, player.find(server + "," + guild)->boxOnScreen().y);
}

} // namespace
