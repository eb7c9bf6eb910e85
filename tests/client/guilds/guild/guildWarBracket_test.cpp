// The server's guild war: its bracket, its matches and their replays.
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/guilds/guild/GuildWarFightData.h"
#include "client/guilds/guild/guildActivities.h"
#include "client/guilds/guild/guildWarAgainstFigureWindow.h"
#include "client/guilds/guild/guildWarSignUpWindow.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "client/world/worldBoss/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/player.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Replies, localserver::Reply;
using testing::ElementsAre;

namespace {

int64_t idOf(const std::string& guild) { return guild.empty() ? 0 : guild[0]; }

// The names of each round's guilds by their places.
Reply bracket(int64_t round, const std::vector<std::vector<std::string>>& rounds) {
    Reply reply(PID_GUILD_2262);
    reply.u8(round).u8(std::ssize(rounds));
    for (const auto& places : rounds) {
        reply.u8(std::ssize(places));
        for (const auto& guild : places)
            reply.u32(idOf(guild)).text(guild);
    }
    return reply;
}

struct Fight {
    int64_t id;
    const char *winner, *loser;
};
struct Side {
    std::string guild;
    std::vector<bool> players; // who is still in, the strongest last
};
Reply match(const Side& first, const Side& second, const std::vector<Fight>& fights = {}) {
    Reply reply(PID_GUILD_2263);
    for (const Side& side : {first, second})
        reply.u32(idOf(side.guild)).text(side.guild);
    for (const Side& side : {first, second}) {
        reply.u8(std::ssize(side.players));
        for (size_t i = 0; i < side.players.size(); ++i)
            reply.u64(7, idOf(side.guild) * 10 + static_cast<int64_t>(i))
                .text(side.guild + std::to_string(i))
                .u32(100 * (i + 1))
                .u8(side.players[i]);
    }
    reply.u8(std::ssize(fights));
    for (const Fight& fight : fights)
        reply.u64(7, 1).text(fight.loser).u64(7, 2).text(fight.winner).u64(7, 2).u32(fight.id);
    return reply;
}

void read(GuildWarFightData& data, const Reply& reply) {
    BuffPacket packet = reply.packet();
    data.setData(packet);
}

TEST(GuildWarMatch, IsWonWhenTheStrongestOfTheOthersIsOut) {
    struct {
        std::vector<bool> first, second;
        std::optional<int64_t> winner;
    } const cases[] = {{{false, true}, {true, false}, 1},
                       {{true, false}, {false, true}, 2},
                       {{true, true}, {true, true}, {}},
                       {{false, false}, {true, false}, {}},
                       {{true}, {}, {}},
                       {{}, {true}, {}}};
    for (const auto& one : cases) {
        GuildWarFightData data(1, 1);
        read(data, match({"A", one.first}, {"B", one.second}));
        EXPECT_EQ(data.getWinGuildIndex(), one.winner);
    }
}

TEST(GuildWarMatch, KeepsItsFightsAndItsWinnerWhileTheLineUpsChange) {
    GuildWarFightData data(1, 1);
    read(data, match({"A", {true, true}}, {"B", {true, false}}, {{9, "Tuah", "Jebat"}, {4, "Lekir", "Lekiu"}}));
    read(data, match({"A", {true}}, {"B", {true}}, {{4, "X", "Y"}, {5, "Tuah", "Lekir"}}));
    EXPECT_THAT(data.getFightIDList(), ElementsAre("9", "4", "5"));
    EXPECT_EQ(data.getFightInfo("4")->winPlayerName, "Lekir");
    EXPECT_EQ(data.getFightInfo("4")->losePlayerName, "Lekiu");
    EXPECT_EQ(data.getSortedPlayerList(1).size(), 1U);
    EXPECT_EQ(data.getWinGuildIndex(), 1);
}

const Target LOOK = picture("lookUpFightInfoBtn_upSkin.png");

class GuildWar : public InCity {
  protected:
    void openWith(const Reply& reply) {
        player.server.answer(PID_GUILD_2262, [reply](auto&) { return reply; });
        guildWarAgainstFigureWindow::showGuildWarAgainstFigureWindow();
        player.wait(0.5);
    }
    // The golden ones, which lie over as many dark ones.
    size_t lines(int round) const {
        constexpr size_t ALL[] = {16, 8, 4};
        return player.count(picture("advancedLine" + std::to_string(round) + "_background.png")) - ALL[round - 1];
    }
};

TEST_F(GuildWar, IsFollowedFromTheBracketToTheReplayOfAFight) {
    localserver::guildWorld.isAtWar = true;
    guildWarSignUpWindow::showGuildWarSignUpWindow();
    player.tap(text("ClanActivity_clanBatCheckInfo"));
    player.until(text("GUILD_CUR_ROUND_STATE_MSG_1_1"));
    player.save("guild-war");
    EXPECT_EQ(player.count(LOOK), 6U);

    player.tap(LOOK);
    player.until(text("battlehistorywindowtitle"));
    player.save("guild-war-match");
    size_t asked = player.sent(PID_GUILD_2262).size();
    player.tap(text("battlehistorywindowtitle"));
    player.tap(picture("skipFight.png"));
    player.until(picture("guildWarVS_background.png"), 30);
    player.until("memenangi perlawanan ini", 90);
    EXPECT_TRUE(player.sees(picture("deleteLine_background.png")));
    EXPECT_EQ(player.sent(PID_GUILD_2262).size(), asked) << "the bracket rests meanwhile";

    player.wait(3);
    size_t told = player.sent(PID_GUILD_2263).size();
    player.wait(25);
    EXPECT_EQ(player.sent(PID_GUILD_2263).size(), told) << "the match is over";
    player.tap(picture("smallClose_downSkip.png"));
    player.until(text("GUILD_CUR_ROUND_STATE_MSG_1_2"), 100);
    player.save("guild-war-second-round");
}

TEST_F(GuildWar, IsLeftToLookAtAFighter) {
    localserver::guildWorld.isAtWar = true;
    guildWarSignUpWindow::showGuildWarSignUpWindow();
    player.tap(text("ClanActivity_clanBatCheckInfo"));
    player.tap(LOOK);
    player.until(text("battlehistorywindowtitle"));
    player.tap("Cempaka");
    player.tap(text("Common_seeOther"));
    player.until(text("Common_sendFlo"));
    EXPECT_FALSE(player.sees(picture("guildWarVS_background.png")));
    EXPECT_FALSE(player.sees(LOOK));
}

TEST_F(GuildWar, AsksForOneMatchAtATimeAndKnowsAnswersByTheirGuilds) {
    player.server.answer(PID_GUILD_2263, [](auto&) { return Replies(); });
    openWith(bracket(1, {{"A", "B", "C", "D", "E", "F"}, {}}));
    EXPECT_EQ(player.sent(PID_GUILD_2263).size(), 1U);
    EXPECT_EQ(lines(1), 6U);

    tell(match({"C", {true}}, {"D", {false}})); // nobody's question
    EXPECT_EQ(lines(1), 5U);
    EXPECT_EQ(player.sent(PID_GUILD_2263).size(), 1U) << "the answer is still out";
    tell(match({"A", {true}}, {"B", {true}}));
    ASSERT_EQ(player.sent(PID_GUILD_2263).size(), 2U);
    BuffPacket next = player.sent(PID_GUILD_2263)[1];
    EXPECT_EQ(next.ReadUInt8(), 0);
    EXPECT_EQ(next.ReadUInt8(), 2) << "the second match is over";
    tell(match({"X", {true}}, {"Y", {false}}));
    EXPECT_EQ(lines(1), 5U);

    player.wait(31); // this one never comes
    tell(match({"E", {false}}, {"F", {true}}));
    EXPECT_EQ(lines(1), 4U);
}

TEST_F(GuildWar, AsksForAMatchAgainOnceALostConnectionIsBack) {
    player.server.answer(PID_GUILD_2263, [](auto&) { return Replies(); });
    openWith(bracket(1, {{"A", "B"}, {}}));
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.wait(1.5);
    EXPECT_GE(player.sent(PID_GUILD_2263).size(), 2U); // each of the two servers may be back first
}

TEST_F(GuildWar, LetsAGuildWithoutRivalsThroughEveryRound) {
    std::vector<std::vector<std::string>> rounds{
        std::vector<std::string>(16), std::vector<std::string>(8), std::vector<std::string>(4), {"", "A"}, {"A"}};
    rounds[0][13] = rounds[1][6] = rounds[2][3] = "A";
    openWith(bracket(5, rounds));
    player.save("guild-war-bye");
    for (int round : {1, 2, 3})
        EXPECT_EQ(lines(round), 1U);
    EXPECT_FALSE(player.sees(LOOK));
    EXPECT_TRUE(player.sees(format(text("GUILD_CUR_ROUND_STATE_MSG_0_5"), "A")));
    EXPECT_TRUE(player.sent(PID_GUILD_2263).empty());
}

TEST_F(GuildWar, BeginsAfreshWithOtherGuilds) {
    openWith(bracket(2, {{"Kabut", "Bulan", "Cahaya", "Dahan"}, {"Kabut", "Cahaya"}, {}}));
    EXPECT_EQ(player.count(LOOK), 3U);
    player.server.answer(PID_GUILD_2262, [](auto&) { return bracket(0, {{"Embun", "Fajar"}}); });
    player.wait(60);
    EXPECT_FALSE(player.sees(LOOK));
    EXPECT_FALSE(player.sees("Kabut"));
    EXPECT_TRUE(player.sees("Embun"));
    EXPECT_EQ(lines(1), 0U);
    EXPECT_TRUE(player.sees("16 terbaik"));

    player.server.answer(PID_GUILD_2262, [](auto&) { return Replies(); });
    tell(Reply(PID_GUILD_2261).u8(0));
    EXPECT_TRUE(player.sees("sedang berlangsung")) << "before its bracket has come";
}

TEST_F(GuildWar, RewardsTheGuildsThatGoThrough) {
    constexpr double ROUNDS = 4 * 90;
    auto goOn = [&] {
        player.server.letThingsHappen();
        player.wait(0.3);
    };
    localserver::guildWorld.isAtWar = true;
    goOn();
    EXPECT_FALSE(playerInfo::getAwardList().at(GEnum::EAwardList::GuildWar));
    engine::clock::setDeviceTime(engine::clock::deviceTime() + ROUNDS);
    localserver::isInCity = false; // he fights elsewhere
    goOn();
    EXPECT_TRUE(playerInfo::getAwardList().at(GEnum::EAwardList::GuildWar));
    EXPECT_FALSE(playerGuildInfo::getPlayerGuildWar()) << "it may sign up again";
}

TEST_F(GuildWar, LeadsToTheNextSignUpOnceItIsOver) {
    tell(Reply(kStartActivityID).u8(5)); // whose end he has slept through
    player.server.answer(PID_GUILD_2262, [](auto&) { return bracket(5, {{"A", "B"}, {"A"}, {}, {}, {"A"}}); });
    guildActivities::enterGuildWar();
    player.until(format(text("GUILD_CUR_ROUND_STATE_MSG_0_5"), "A"));
    guildWarAgainstFigureWindow::closeGuildWarAgainstFigureWindow();
    guildActivities::enterGuildWar();
    player.until(text("ClanActivity_butEnter6"));
}

} // namespace
