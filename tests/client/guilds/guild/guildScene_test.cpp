// The guild scene, played from the city's menu: all guilds, applications, the search, a guild of one's own.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "client/guilds/guild/atGuildButton.h"
#include "client/guilds/guild/guildScene.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "localserver/answers/guild.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::guildWorld, localserver::Reply;

namespace {

class GuildScene : public AtGuildButton {
  protected:
    void openWithoutGuild() {
        guildWorld.own = 0;
        open();
        player.until("Lihat");
        player.wait(0.3);
    }
    Target applyTo(const char* guild) { return Target("Mohon").beside(guild); }
    std::vector<int64_t> pagesAsked(int64_t packetId) {
        std::vector<int64_t> firsts;
        for (native::BuffPacket request : player.sent(packetId))
            firsts.push_back(request.ReadUInt16());
        return firsts;
    }
    void turnPage(float by) {
        player.swipe({512, 400}, {0, by});
        player.wait(1);
    }
};

TEST_F(GuildScene, ListsAllGuildsAndAsksForEachPageOnce) {
    openWithoutGuild();
    const auto before = pagesAsked(PID_GUILD_2200);
    EXPECT_EQ(player.count("Lihat"), 5);
    turnPage(200);
    turnPage(200);
    EXPECT_EQ(player.count("Lihat"), 3) << "the last of 13 guilds";
    EXPECT_TRUE(player.sees("Embun Pagi"));
    turnPage(-200);
    turnPage(200);
    auto asked = pagesAsked(PID_GUILD_2200);
    asked.erase(asked.begin(), asked.begin() + std::ssize(before));
    EXPECT_THAT(asked, testing::ElementsAre(5, 10));

    guildWorld.guilds.pop_back();
    player.tap(Target("Lihat").beside("Embun Pagi"));
    player.until(text("MyClan_disClanSuc"));
}

TEST_F(GuildScene, TakesThreeApplicationsAndForgetsRefusedOnes) {
    openWithoutGuild();
    player.tap(applyTo("Bunga Raya")); // is full
    player.until(text("MyClan_memberFull"));
    untilNoticesPass();
    EXPECT_FALSE(guildScene::isRequested(guildWorld.find(3)->id));
    EXPECT_EQ(player.count("Mohon"), 5);

    for (const char* guild : {"Naga Selatan", "Harimau Malaya", "Gerhana"}) {
        player.tapQuickly(applyTo(guild));
        player.until(text("MyClan_requestJoinClan"));
        untilNoticesPass();
    }
    const size_t sent = player.sent(PID_GUILD_2205).size();
    player.tap(applyTo("Bunga Raya"));
    player.wait(0.3);
    EXPECT_EQ(player.sent(PID_GUILD_2205).size(), sent) << "three are all";

    player.tap(Target("Lihat").beside("Bunga Raya"));
    player.until(text("MyClan_clanIntros"));
    player.tap(applyTo(text("MyClan_clanIntros").c_str()));
    player.until(text("MyClan_fullJoinRequest"));
    untilNoticesPass();
    player.tap(picture("btnClose_upSkin.png"));

    player.tap(Target("Tarik balik").beside("Gerhana"));
    player.until(text("MyClan_cancelSuc"));
    untilNoticesPass();
    player.tap(applyTo("Bunga Raya"));
    player.until(text("MyClan_memberFull"));
    EXPECT_EQ(guildWorld.applications.size(), 2);
}

TEST_F(GuildScene, KnowsOfApplicationsThatWaitForTheirAnswers) {
    openWithoutGuild();
    player.server.answer(PID_GUILD_2205, [](auto&) { return localserver::Replies{}; });
    player.tap(applyTo("Gerhana"));
    player.wait(0.6);
    player.tap(Target("Tarik balik").beside("Gerhana"));
    untilNoticesPass();
    tell(Reply(PID_GUILD_2205).text("Gerhana").u8(0));
    EXPECT_FALSE(player.sees(text("MyClan_requestJoinClan"))) << "he has withdrawn it";

    for (const char* guild : {"Naga Selatan", "Harimau Malaya", "Gerhana"})
        player.tap(applyTo(guild));
    const size_t sent = player.sent(PID_GUILD_2205).size();
    player.tap(applyTo("Bunga Raya"));
    player.wait(0.3);
    EXPECT_EQ(player.sent(PID_GUILD_2205).size(), sent) << "three are all";
}

TEST_F(GuildScene, BecomesTheOwnGuildsOnceOneTakesThePlayerIn) {
    openWithoutGuild();
    player.tap(applyTo("Gerhana"));
    player.until(text("MyClan_requestJoinClan"));
    untilNoticesPass();
    player.tap("Cari & tapis");
    player.until("Tapis");
    guildWorld.own = guildWorld.applications.front();
    tell(localserver::guildRecord());
    player.until(text("GuildTab_own"));
    EXPECT_FALSE(player.sees("Tapis")) << "the search goes with the list";
    EXPECT_EQ(playerGuildInfo::getPlayerGuildName(), "Gerhana");
    EXPECT_EQ(guildScene::getRequestedJoinCount(), 0);
}

TEST_F(GuildScene, MayBeAppliedToAgainFromTheChatByWhomItHasRefused) {
    openWithoutGuild();
    player.tap(applyTo("Gerhana"));
    player.until(text("MyClan_requestJoinClan"));
    untilNoticesPass();
    player.tap(picture("btnClose_upSkin.png"));
    tell(Reply(PID_GUILD_2218).u32(guildWorld.applications.front()).text("Gerhana").text("Panglima"));
    player.tap(text("Myclan_ZhaoMu2"));
    player.until(text("Myclan_YiShenQing"));
    untilNoticesPass();
    guildWorld.applications.clear(); // its chairman has refused him
    player.tap(text("Myclan_ZhaoMu2"));
    player.until(text("MyClan_requestJoinClan"));
}

TEST_F(GuildScene, FindsGuildsByNameChairmanAndSize) {
    openWithoutGuild();
    player.tap("Cari & tapis");
    player.tap("Tapis");
    player.until(text("GUILD_SearchLabel9"));
    untilNoticesPass();
    player.tap(text("GUILD_SearchLabel2"));
    player.tap(text("GUILD_SearchLabel4")); // level 3 or 4, up to ten members
    player.tap("Tapis");
    player.until("Batal");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Tujuh Bintang"));
    EXPECT_EQ(player.count("Lihat"), 1);

    player.doubleTap("Batal");
    player.until("Naga Selatan");
    EXPECT_EQ(player.count("Lihat"), 5);
    EXPECT_FALSE(player.sees("Tapis"));

    player.tap("Cari & tapis");
    player.tap({480, 514});
    player.type("Gerhana "); // as keyboards write suggested words
    player.tap("Cari");
    player.until("Batal");
    EXPECT_EQ(player.count("Lihat"), 1);
    player.doubleTap("Batal");
    player.until("Naga Selatan");

    player.tap("Cari & tapis");
    player.tap({480, 514});
    player.type("tiada");
    player.tap("Cari");
    player.until(text("GUILD_SearchLabel10"));
    EXPECT_TRUE(player.sees("Naga Selatan")) << "the list stays";
}

TEST_F(GuildScene, FoundsAGuildForGoldAndAName) {
    openWithoutGuild();
    player.tap("Tubuhkan");
    const Target create = Target("Tubuhkan").beside("Batal");
    player.tap(create);
    player.until(text("MyClan_nullInputAlert"));
    untilNoticesPass();
    player.tap({512, 420});
    player.type("Gerhana "); // as keyboards write suggested words
    player.tapQuickly(create);
    player.until(text("MyClan_clanNameRepeated"));
    untilNoticesPass();
    player.tap({512, 420});
    player.type("Baru");
    player.tap(create);
    player.until(text("GuildTab_own"));
    EXPECT_EQ(playerGuildInfo::getPlayerGuildName(), "Gerhana Baru");
    EXPECT_TRUE(playerGuildInfo::isPlayerChairman());
    EXPECT_EQ(playerInfo::getCopperCoin(), 28450);
    untilNoticesPass();

    player.tap(picture("btnClose_upSkin.png"));
    openWithoutGuild();
    player.tap("Tubuhkan");
    player.tap(create);
    player.until(text("Common_tipJinBiNoEnough"));
    EXPECT_EQ(player.sent(PID_GUILD_2201).size(), 2);
}

TEST_F(GuildScene, ShowsAMemberTheOtherGuildsWithoutApplications) {
    open();
    player.tap(text("GuildTab_others"));
    player.until("Lihat");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Mohon"));
    player.tap(Target("Lihat").beside("Gerhana"));
    player.until(text("MyClan_clanIntros"));
    player.tap("Tutup");
    player.tap(text("GuildTab_own"));
    player.until([&] { return !player.sees("Lihat"); });
    EXPECT_TRUE(player.sees(text("GuildTab_others")));
}

TEST_F(GuildScene, GoesBackToTheOwnGuildAlsoWhenTheConnectionBreaksMeanwhile) {
    open();
    player.tap(text("GuildTab_others"));
    player.until("Lihat");
    player.wait(0.3);
    player.server.answer(PID_GUILD_2203, [](auto&) { return localserver::Replies{}; });
    player.tap(text("GuildTab_own"));
    player.wait(0.3);
    player.server.answer(PID_GUILD_2203, localserver::preparedAnswers().at(PID_GUILD_2203));
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until(text("MyClan_log"));
}

TEST_F(GuildScene, TakesNoLaterAnswerForOneThatIsLost) {
    const auto loseAnswer = [&](int64_t packetId, auto ask) {
        player.server.answer(packetId, [](auto&) { return localserver::Replies{}; });
        ask();
        player.wait(31);
        player.server.answer(packetId, localserver::preparedAnswers().at(packetId));
        untilNoticesPass();
    };
    loseAnswer(PID_GUILD_2203, [&] { open(); });
    open();
    player.until(text("MyClan_log"));
    player.tap(picture("btnClose_upSkin.png"));

    openWithoutGuild();
    loseAnswer(PID_GUILD_2203, [&] { player.tap(Target("Lihat").beside("Naga Selatan")); });
    player.tap(Target("Lihat").beside("Gerhana"));
    player.until(text("MyClan_clanIntros"));
    player.tap(picture("btnClose_upSkin.png"));

    loseAnswer(PID_GUILD_2282, [&] {
        player.tap("Cari & tapis");
        player.tap(text("GUILD_SearchLabel2"));
        player.tap("Tapis");
        player.until(text("IDS_NO_ANSWER"), 31);
    });

    loseAnswer(PID_GUILD_2205, [&] { player.tap(applyTo("Naga Selatan")); });
    player.tap(applyTo("Bunga Raya")); // is full
    player.until(text("MyClan_memberFull"));
    EXPECT_FALSE(guildScene::isRequested(guildWorld.find(3)->id));
}

TEST_F(GuildScene, StaysWithTheListOnceALostConnectionIsBack) {
    auto reconnect = [&] {
        player.server.dropConnections();
        player.tap(text("IDS_CONFIRM"));
        player.wait(1.5);
    };
    open();
    player.tap(text("GuildTab_others"));
    player.until("Lihat");
    reconnect();
    EXPECT_TRUE(player.sees("Lihat"));
    EXPECT_FALSE(player.sees(text("MyClan_log")));
    player.tap(picture("btnClose_upSkin.png"));

    openWithoutGuild();
    player.tap("Tubuhkan");
    player.tap({512, 420});
    player.type("Gerhana Baru");
    reconnect();
    EXPECT_TRUE(player.sees("Gerhana Baru"));
}

TEST_F(GuildScene, KnowsOfAnApplicationWhoseAnswerWasLostWithTheConnection) {
    openWithoutGuild();
    player.server.answer(PID_GUILD_2205, [](native::BuffPacket& request) {
        localserver::preparedAnswers().at(PID_GUILD_2205)(request);
        return localserver::Replies{};
    });
    player.tap(applyTo("Gerhana"));
    player.until([] { return !guildWorld.applications.empty(); });
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until("Tarik balik");
}

TEST_F(GuildScene, EndsWithItsWindowsAndWithASilentServer) {
    openWithoutGuild();
    ControlHelper::execPopFunc(); // as before a battle
    EXPECT_FALSE(guildScene::enterSceneState());
    EXPECT_FALSE(player.sees("Lihat"));

    openWithoutGuild();
    engine::replaceScene(engine::Scene::create());
    EXPECT_FALSE(guildScene::enterSceneState());
    EXPECT_FALSE(NetEventListeners::hasReader(PID_GUILD_2206));

    guildScene::pushScene(); // and the answer is still out
    engine::replaceScene(engine::Scene::create());
    player.wait(0.5);
    EXPECT_FALSE(guildScene::enterSceneState());
    EXPECT_FALSE(player.sees("Lihat"));

    guildScene::pushScene();
    engine::pushScene(engine::Scene::create()); // as a battle does
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Lihat"));
    engine::popScene();
    player.until("Lihat");

    player.server.answer(PID_GUILD_2204, [](auto&) { return localserver::Replies{}; });
    guildScene::pushScene();
    player.wait(35);
    EXPECT_FALSE(guildScene::enterSceneState());
}

TEST_F(GuildScene, TellsOfficersOfApplicants) {
    player.until([] { return playerGuildInfo::isPlayerChairman(); });
    tell(Reply(PID_GUILD_2205).text("Perantau").u8(0));
    EXPECT_TRUE(player.sees("Perantau mahu menyertai persatuan anda."));
    untilNoticesPass();

    guildWorld.ownGuild()->lead(201);
    allGuildsInfo::requestGuildMemberInfo(guildWorld.own);
    player.until([] { return !playerGuildInfo::isPlayerChairman(); });
    tell(Reply(PID_GUILD_2205).text("Perantau").u8(0));
    EXPECT_FALSE(player.sees("Perantau mahu menyertai persatuan anda."));
}

} // namespace
