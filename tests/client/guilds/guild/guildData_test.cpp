// What the client keeps of guilds: the player's own, and those that he has looked at.
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "localserver/answers/guild.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::guildWorld;

namespace {

class Guilds : public InCity {
  protected:
    void SetUp() override {
        player.until([] { return playerGuildInfo::getPlayerGuildLevel().has_value(); });
    }
};

TEST_F(Guilds, TheOwnOneIsKnownInTheCityWithItsOfficers) {
    EXPECT_EQ(playerGuildInfo::getPlayerGuildName(), "Panji Hitam");
    EXPECT_TRUE(playerGuildInfo::isPlayerChairman());
    EXPECT_FALSE(playerGuildInfo::isPlayerCoChairman());
    EXPECT_EQ(playerGuildInfo::getPlayerGuildRank(), 3);
    EXPECT_EQ(playerGuildInfo::getPlayerGuildMaxExp(), 125000);
    const auto officers = playerGuildInfo::getPlayerGuildCoChairmanInfoList();
    ASSERT_EQ(officers.size(), 1);
    EXPECT_EQ(officers.front().name, "Seri Ayu");
}

TEST_F(Guilds, AnswersAreFiledUnderTheirOwnRequests) {
    for (int64_t guild : {int64_t{2}, guildWorld.own, int64_t{3}})
        allGuildsInfo::requestGuildMemberInfo(guild, guildWorld.find(guild)->name);
    player.until([] { return allGuildsInfo::getGuildLevel(3) > 0; });
    EXPECT_EQ(allGuildsInfo::getGuildName(2), guildWorld.find(2)->name);
    EXPECT_EQ(allGuildsInfo::getGuildName(3), guildWorld.find(3)->name);
    EXPECT_EQ(playerGuildInfo::getPlayerGuildMemberCount(), 13) << "no stranger's guild becomes the own one";

    allGuildsInfo::clearData();
    EXPECT_EQ(allGuildsInfo::getGuildLevel(3), 0);
    EXPECT_EQ(playerGuildInfo::getPlayerGuildLevel(), 5);
}

TEST_F(Guilds, AMissingAnswerLeavesTheOwnOneAsItIs) {
    const auto answer = localserver::preparedAnswers().at(PID_GUILD_2203);
    player.server.answer(PID_GUILD_2203, [&](native::BuffPacket& request) {
        native::BuffPacket copy = request;
        return copy.ReadUInt32() == 2 ? localserver::Replies{} : answer(request);
    });
    for (int64_t guild : {int64_t{2}, guildWorld.own, int64_t{3}})
        allGuildsInfo::requestGuildMemberInfo(guild, guildWorld.find(guild)->name);
    player.until([] { return allGuildsInfo::getGuildLevel(3) > 0; });
    EXPECT_EQ(playerGuildInfo::getPlayerGuildMemberCount(), 13);
    EXPECT_EQ(allGuildsInfo::getGuildName(2), "");
}

TEST_F(Guilds, WhoLeavesKeepsNothingOfIt) {
    guildWorld.own = 0;
    playerGuildInfo::requestPlayerGuildInfo();
    player.until([] { return !playerGuildInfo::hasGuild(); });
    EXPECT_EQ(playerGuildInfo::getPlayerGuildLevel(), std::nullopt);
    EXPECT_FALSE(playerGuildInfo::isPlayerChairman());
}

TEST_F(Guilds, ExpelledMembersGoByTheirPlaceInTheServersList) {
    const std::string second = playerGuildInfo::getPlayerGuildMemberInfo(2).name;
    playerGuildInfo::deleteMember(1);
    playerGuildInfo::deleteMember(3);
    EXPECT_EQ(playerGuildInfo::getPlayerGuildMemberCount(), 11);
    EXPECT_EQ(playerGuildInfo::getPlayerGuildMemberInfo(1).name, second);
}

} // namespace
