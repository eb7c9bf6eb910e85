// The guild's hall: who is there, where its people lead, and the way back to the city.
#include "base/common/buffs.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/guilds/guild/guildHall.h"
#include "client/guilds/guild/guildScene.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "localserver/answers/guild.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::guildWorld, localserver::Reply;

namespace {

class GuildHall : public InCity {
  protected:
    void enter(int64_t guildLevel = 5) {
        guildWorld.ownGuild()->level = guildLevel;
        allGuildsInfo::requestGuildMemberInfo(guildWorld.own);
        player.until([&] { return playerGuildInfo::getPlayerGuildLevel() == guildLevel; });
        guildHallScene::replaceScene();
        player.wait(0.5);
    }
    const engine::Node& npc(const char* name) { return *player.find(name)->parent(); }
    void back() {
        player.tap(picture("btnClose_upSkin.png"));
        player.wait(0.2);
    }
};

TEST_F(GuildHall, LeadsToShrineMerchantAndCards) {
    enter();
    player.save("guildHall");
    EXPECT_TRUE(player.sees("Seri Ayu")) << "others of the guild";
    EXPECT_FALSE(player.sees("Lela")) << "she is not one of them";

    player.tap(npc("Penjaga Kuil"));
    player.until(text("MyClan_Shrine_btx"));
    back();
    EXPECT_FALSE(player.sees(text("MyClan_Shrine_btx")));
    player.tap(npc("Saudagar Persatuan"));
    player.until(picture("btnClose_upSkin.png"));
    EXPECT_FALSE(player.sent(kMysticalBuyRecordID).empty());
    back();
    player.tap(npc("Pencari Naga"));
    player.until(text("Xunlongduobao_Ranking"));
    back();
    EXPECT_TRUE(player.sees("Saudagar Persatuan"));
}

TEST_F(GuildHall, HasTheCardKeeperFromLevelFiveOn) {
    enter(4);
    EXPECT_FALSE(player.sees("Pencari Naga"));
    EXPECT_FALSE(player.sees("Penjaga Meterai"));
    enter(5);
    EXPECT_TRUE(player.sees("Pencari Naga"));
    EXPECT_FALSE(player.sees("Penjaga Meterai"));
}

TEST_F(GuildHall, IsAnnouncedOnceAndLeftThroughThePortal) {
    enter();
    engine::pushScene(engine::Scene::create());
    player.frames(3);
    engine::popScene();
    player.frames(3);
    ASSERT_EQ(player.sent(kGuildHallEnterID).size(), 1);
    auto announcement = player.sent(kGuildHallEnterID).front();
    EXPECT_EQ(announcement.ReadUInt16(), 200);
    EXPECT_EQ(announcement.ReadUInt16(), 550);

    player.tap({700, 150});
    player.wait(3);
    EXPECT_FALSE(player.sent(kCSPlayerMoveID).empty());
    tell(Reply(kEnterSceneID).u16(1004).u16(10).u16(10));
    EXPECT_EQ(playerInfo::getSceneID(), 1003) << "only the city goes by it";

    EXPECT_TRUE(guildHallScene::bCreate());
    player.tap(npc("Gerbang"));
    player.until("Lela");
    EXPECT_FALSE(guildHallScene::bCreate());
    auto entering = player.sent(kEnterSceneID).back();
    EXPECT_EQ(entering.ReadUInt16(), 1003);
    EXPECT_EQ(playerInfo::getx(), INIT_PLAYERX);
    EXPECT_EQ(playerInfo::gety(), INIT_PLAYERY);
}

TEST_F(GuildHall, ShowsWhoIsThereOnceALostConnectionIsBack) {
    enter();
    EXPECT_GT(ScenePlayerManager::getCurScenePlayerCount(), 1);
    player.server.answer(kGuildHallEnterID, [](auto&) { return localserver::Replies{}; }); // the others have left
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return player.sent(kGuildHallEnterID).size() == 2; });
    EXPECT_EQ(ScenePlayerManager::getCurScenePlayerCount(), 1);
    EXPECT_TRUE(player.sees("Saudagar Persatuan"));
}

TEST_F(GuildHall, ForgetsWhomThePlayerNoLongerWalksTo) {
    enter();
    player.tap(npc("Penjaga Kuil"));
    player.tap({68, 690}); // the bag
    player.wait(3);
    EXPECT_FALSE(player.sees(text("MyClan_Shrine_btx")));
    back();

    player.tap({700, 150});
    player.wait(3);
    player.tap(npc("Gerbang"));
    player.wait(0.3);
    player.tap({400, 150});
    player.wait(5);
    EXPECT_TRUE(guildHallScene::bCreate());
}

TEST_F(GuildHall, LosesTheInspirationWhenTheWorldBossIsGone) {
    enter();
    setBuff(INSPIRE, "20%");
    tell(Reply(PID_WORLDBOSS_END));
    EXPECT_EQ(arrayBuffIcons[INSPIRE], "");
}

TEST_F(GuildHall, IsLeftByWhoIsNoLongerInTheGuild) {
    enter();
    guildScene::pushScene();
    player.wait(0.5);
    guildWorld.own = 0;
    tell(localserver::guildRecord());
    player.until("Lela");
    EXPECT_FALSE(guildHallScene::bCreate());
    EXPECT_FALSE(guildScene::enterSceneState());

    guildWorld.own = 1;
    tell(localserver::guildRecord());
    enter();
    guildWorld.own = 0;
    tell(Reply(PID_GUILD_2202).u8(1)); // he has dismissed it
    player.until("Lela");
    EXPECT_TRUE(player.sees(text("MyClan_disClanSuc")));
}

} // namespace
