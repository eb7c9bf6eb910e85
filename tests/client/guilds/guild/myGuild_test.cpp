// The window of the player's own guild, played from the city's menu: members, log, applicants and activities.
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/guilds/guild/allGuildsInfo.h"
#include "client/guilds/guild/atGuildButton.h"
#include "client/guilds/guild/guildHall.h"
#include "client/guilds/guild/guildScene.h"
#include "client/guilds/guild/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/guild.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::guildWorld;
using testing::ElementsAre;

namespace {

constexpr int64_t OWN = 77, SERI_AYU = 201, TOK_GURU = 202;

class MyGuild : public AtGuildButton {
  protected:
    void openOwn() {
        open();
        player.until(text("MyClan_clanBulletin"));
        player.wait(0.3);
    }
    void close() { player.tap(picture("btnClose_upSkin.png")); }
    void choose(const char* member, const char* entry) {
        player.tap(member);
        player.tap(text(entry));
        player.wait(0.3);
    }
    std::vector<std::string> menuOf(const char* member) {
        player.tap(member);
        player.wait(0.2);
        std::vector<std::string> entries;
        for (const char* key :
             {"friendaddwindowtitle", "MyClan_lookInfo", "MyClan_kiout", "MyClan_setFHZ", "MyClan_cancelSetFHZ"})
            if (player.sees(text(key)))
                entries.emplace_back(key);
        player.tap({20, 20});
        player.wait(0.2);
        return entries;
    }
    Target iconOf(int activity) {
        constexpr int ICONS[] = {1, 5, 2, 3, 6, 4};
        return picture(format("icon%d_disabledSkin.png", ICONS[activity - 1]));
    }
    float heightOf(const char* words) { return player.find(words)->toScreen().apply({0, 0}).y; }
};

TEST_F(MyGuild, OffersWithAMemberWhatTheOwnRoleMayDo) {
    const std::string befriend = "friendaddwindowtitle", look = "MyClan_lookInfo", expel = "MyClan_kiout";
    openOwn();
    EXPECT_THAT(menuOf("Wira Malam"), ElementsAre()) << "himself";
    EXPECT_THAT(menuOf("Awang"), ElementsAre(befriend, look, expel, "MyClan_setFHZ"));
    EXPECT_THAT(menuOf("Seri Ayu"), ElementsAre(befriend, look, expel, "MyClan_cancelSetFHZ"));
    close();

    guildWorld.ownGuild()->lead(TOK_GURU);
    guildWorld.ownGuild()->deputies = {OWN};
    openOwn();
    EXPECT_THAT(menuOf("Awang"), ElementsAre(befriend, look, expel));
    EXPECT_THAT(menuOf("Tok Guru"), ElementsAre(befriend, look));
    EXPECT_TRUE(player.sees(text("MyClan_detail")));
    EXPECT_FALSE(player.sees(text("Myclan_ZhaoMu")));
    close();

    guildWorld.ownGuild()->deputies = {};
    openOwn();
    EXPECT_THAT(menuOf("Awang"), ElementsAre(befriend, look));
    EXPECT_FALSE(player.sees(text("MyClan_detail"))) << "applicants are for officers";
}

TEST_F(MyGuild, ExpelsNobodyByADoubleTapOnHisRow) {
    openOwn();
    const engine::Rect name = player.find("Awang")->boxOnScreen();
    const engine::Rect rank = player.find(text("MyClan_arenaRank"))->boxOnScreen();
    player.doubleTap({rank.x + rank.width / 2, name.y + name.height}); // where the menu opens
    EXPECT_TRUE(player.sees(text("MyClan_kiout")));
    EXPECT_TRUE(player.sent(PID_GUILD_2213).empty());
}

TEST_F(MyGuild, AppointsTwoDeputiesAndExpelsPlainMembers) {
    const auto& guild = *guildWorld.ownGuild();
    openOwn();
    choose("Mahsuri", "MyClan_setFHZ");
    EXPECT_EQ(player.count(text("MyClan_senioPrestr")), 2);
    choose("Tok Guru", "MyClan_setFHZ");
    EXPECT_TRUE(player.sees(text("MyClan_cochairmanLimit")));
    untilNoticesPass();
    EXPECT_EQ(guild.deputies.size(), 2);

    choose("Mahsuri", "MyClan_kiout");
    EXPECT_TRUE(player.sees(text("MyClan_cancelFirst")));
    untilNoticesPass();
    choose("Mahsuri", "MyClan_cancelSetFHZ");
    choose("Mahsuri", "MyClan_kiout");
    untilNoticesPass();
    EXPECT_FALSE(player.sees("Mahsuri"));
    EXPECT_THAT(guild.deputies, ElementsAre(SERI_AYU));

    player.tap(Target(text("MyClan_member")).beside(text("MyClan_log"))); // as the server sees it
    player.wait(0.3);
    EXPECT_EQ(player.count(text("MyClan_senioPrestr")), 1);
    EXPECT_FALSE(player.sees("Mahsuri"));

    player.swipe({640, 350}, {0, 200});
    player.wait(1);
    choose("Cempaka", "MyClan_kiout");
    EXPECT_FALSE(player.sees("Cempaka"));
    EXPECT_TRUE(player.sees("Lekiu")) << "the list goes on where it was";
}

TEST_F(MyGuild, IsShownAsItIsAfterAnExpulsionWhateverAnOlderAnswerSays) {
    openOwn();
    player.server.strictness.delay = 1;
    player.tap(Target(text("MyClan_member")).beside(text("MyClan_log"))); // this answer still has him
    choose("Mahsuri", "MyClan_kiout");
    player.wait(3);
    EXPECT_FALSE(player.sees("Mahsuri"));
    EXPECT_TRUE(player.sees("12/24"));
}

TEST_F(MyGuild, OpensAgainAfterAnExpulsionAlsoWhenAnswersHadBeenLost) {
    player.server.answer(PID_GUILD_2203, [](auto&) { return localserver::Replies{}; });
    for (int lost = 0; lost < 2; ++lost)
        allGuildsInfo::requestGuildMemberInfo(guildWorld.own);
    player.wait(0.3);
    player.server.answer(PID_GUILD_2203, localserver::preparedAnswers().at(PID_GUILD_2203));
    openOwn();
    choose("Mahsuri", "MyClan_kiout");
    player.wait(2.5); // the notice
    close();
    openOwn();
    EXPECT_FALSE(player.sees("Mahsuri"));
}

TEST_F(MyGuild, TakesApplicantsInOrRefusesThem) {
    openOwn();
    player.tap(text("MyClan_detail"));
    player.tapQuickly(Target(text("MyClan_pass")).beside("Dewi"));
    player.until(text("MyClan_sucDeal"));
    EXPECT_EQ(player.sent(PID_GUILD_2207).size(), 1);
    untilNoticesPass();
    EXPECT_TRUE(player.sees("14/24"));
    player.tap(Target(text("MyClan_pass")).beside("Bentara"));
    player.until(text("MyClan_alreadyJoinOtherGuild"));
    untilNoticesPass();
    player.tap(Target(text("MyClan_refuse")).beside("Melati"));
    player.until([&] { return !player.sees("Melati"); });
    const auto& guild = *guildWorld.ownGuild();
    EXPECT_EQ(guild.members.back().name, "Dewi");
    EXPECT_EQ(guild.members.size(), 14);
}

TEST_F(MyGuild, TellsHowOldAnApplicationIsAlsoWhereThePhonesClockIsWrong) {
    constexpr int64_t HOUR = 3600;
    guildWorld.applicants.resize(1);
    guildWorld.applicants.front().seen = 2 * HOUR;
    openOwn();
    const int64_t now = engine::clock::deviceSeconds();
    player.server.push(localserver::Reply(kHeartbeatID).u32(now).u32(now + 3 * HOUR));
    player.wait(0.2);
    player.tap(text("MyClan_detail"));
    player.until("5" + text("MyClan_BeforeHours"));
}

TEST_F(MyGuild, ListsContributionsFromTheNewestOn) {
    guildWorld.log = {{"Oldest", 10}, {"Idle", 0}};
    for (int i = 0; i < 25; ++i)
        guildWorld.log.push_back({"Busy", 20});
    guildWorld.log.push_back({"Second", 30});
    guildWorld.log.push_back({"Newest <u>", 40});
    openOwn();
    player.tap(text("MyClan_log"));
    player.until("Newest <u>");
    EXPECT_GT(heightOf("Newest <u>"), heightOf("Second"));
    for (int page = 2; page <= 3; ++page) {
        player.swipe({640, 450}, {0, 300});
        player.wait(1);
    }
    EXPECT_TRUE(player.sees("Oldest"));
    EXPECT_FALSE(player.sees("Idle"));
}

TEST_F(MyGuild, CallsForMembersEveryHalfHour) {
    openOwn();
    player.tap(text("Myclan_ZhaoMu"));
    untilNoticesPass();
    close();
    const double called = engine::clock::deviceTime();
    openOwn();
    player.tap(text("Myclan_ZhaoMu"));
    player.wait(0.3);
    EXPECT_EQ(player.sent(PID_GUILD_2218).size(), 1);
    close();

    engine::clock::setDeviceTime(called + 1800);
    openOwn();
    player.tap(text("Myclan_ZhaoMu"));
    player.wait(0.3);
    EXPECT_EQ(player.sent(PID_GUILD_2218).size(), 2);
}

TEST_F(MyGuild, OpensItsActivitiesAsItRises) {
    const std::pair<int64_t, std::vector<int>> levels[] = {
        {1, {1}}, {4, {1, 2, 3, 4, 5}}, {5, {1, 2, 3, 4, 5, 6}}, {21, {1, 2, 3, 4, 5, 6}}};
    for (const auto& [level, open] : levels) {
        guildWorld.ownGuild()->level = level;
        openOwn();
        player.tap(text("MyClan_action"));
        std::vector<int> found;
        for (int activity = 1; activity <= 6; ++activity) {
            player.tap(iconOf(activity));
            player.wait(0.2);
            if (player.sees(text("SignPicsBtn_enter")))
                found.push_back(activity);
            player.tap({20, 20});
            player.wait(0.2);
        }
        EXPECT_EQ(found, open) << "level " << level;
        EXPECT_EQ(player.sees("26400/"), level <= 20) << "the last one needs nothing more";
        close();
    }
}

TEST_F(MyGuild, LeadsIntoTheHallAndBackToTheCity) {
    openOwn();
    player.tap(text("MyClan_clanClub"));
    player.until(guildHallScene::bCreate);
    openOwn();
    player.tap(text("MyClan_exitClanClub"));
    player.until("Lela");
    EXPECT_FALSE(guildHallScene::bCreate());
    EXPECT_FALSE(guildScene::enterSceneState());
}

TEST_F(MyGuild, LeadsIntoAnActivityAndBackToTheirTab) {
    openOwn();
    auto enter = [&](int activity) {
        player.tap(text("MyClan_action"));
        player.tap(iconOf(activity));
        player.tap(text("SignPicsBtn_enter"));
        player.wait(0.5);
    };
    enter(4);
    EXPECT_TRUE(player.sees(text("Activity_noEnter0")));
    EXPECT_TRUE(guildScene::enterSceneState());
    untilNoticesPass();
    enter(1);
    EXPECT_FALSE(guildScene::enterSceneState());
    close();
    player.until(text("ClanActivity_titleName1"));
    enter(2);
    EXPECT_FALSE(guildScene::enterSceneState());
    EXPECT_TRUE(player.sees("Daftar"));
}

} // namespace
