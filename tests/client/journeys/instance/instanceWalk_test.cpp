// The way through an instance, played from the city: portal, groups, battles, settlement, and back.
#include "base/common/GEnum.h"
#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "base/core/Stage.h"
#include "base/net/NetPacketID.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "client/journeys/instance/InstanceScene.h"
#include "client/journeys/instance/InstanceWindow.h"
#include "client/journeys/instance/instanceData.h"
#include "client/journeys/instance/packetIds.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/player.h"
#include "native/phone.h"
#include "native/settings.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;

namespace {

class InstanceWalk : public InCity {
  protected:
    static bool runs(int64_t sceneTag) { return engine::runningScene()->tag() == sceneTag; }

    void openWindow() {
        MainScene::FindTarger(GEnum::NPCPortalID);
        player.until("Sawah Terbiar");
    }
    void enter(const char* instance) {
        openWindow();
        player.tap(instance);
        player.until([] { return InstanceScene::getInstanceState(); });
    }
    // He walks to the right until somebody stands in his way.
    void meetGroup() {
        player.until(
            [this] {
                player.tap({700, 200});
                player.wait(1);
                return runs(GEnum::EScene::eFight);
            },
            30);
    }
    // A tap leaves what a battle ends with.
    void watchBattle() {
        player.until(
            [this] {
                player.wait(1);
                if (runs(GEnum::EScene::eFight))
                    player.tap({500, 500});
                return runs(GEnum::EScene::eInstance);
            },
            300);
    }
};

TEST_F(InstanceWalk, LeadsFromThePortalToTheChestAndBack) {
    openWindow();
    const engine::Vec2 place = ScenePlayerManager::get_character()->position();
    EXPECT_EQ(Stage::popUpWindowCount(), 1);
    player.wait(1);
    player.save("instance-window");
    player.tap("Jambatan Usang");
    player.until([] { return InstanceScene::getInstanceState(); });
    EXPECT_EQ(Stage::popUpWindowCount(), 0);
    player.wait(1);
    player.save("instance-walk");

    for (int group = 0; group < 3; ++group) {
        meetGroup();
        EXPECT_EQ(player.sent(kIntoBattleID).size(), group + 1U);
        EXPECT_EQ(player.sent(kIntoBattleID).back().ReadUInt8(), group);
        player.wait(9);
        player.save("instance-fight" + std::to_string(group));
        watchBattle();
    }
    player.until("Sahkan");
    player.wait(3);
    player.save("instance-settlement");
    EXPECT_TRUE(player.sees("416")); // gold, with the blessing of the guild's shrine
    player.tap(picture("goodIco/4202.png"));
    player.until("Kulit Serigala +1");
    player.tap("Sahkan");
    player.until([] { return MainScene::getScene() != nullptr; });
    player.until("Gerbang");
    EXPECT_FALSE(InstanceScene::getInstanceState());
    EXPECT_EQ(ScenePlayerManager::get_character()->position(), place);
    player.tap(*taskAutomaticLayer::getPathfindingIcon()); // to the next quest, at once
    player.until([&] { return ScenePlayerManager::get_character()->position() != place; }, 1);
}

// Also when a slow line still brings those who walk in the city.
TEST_F(InstanceWalk, IsForThePlayerAlone) {
    enter("Jambatan Usang");
    player.server.push(Reply(kAddOtherPlayerOnMapID)
                           .u64(7, 900)
                           .text("Puteri")
                           .text("")
                           .u16(1506)
                           .u16(600)
                           .u16(700)
                           .u16(0)
                           .u8(0)
                           .u16(0));
    player.wait(0.5);
    EXPECT_EQ(ScenePlayerManager::getCurScenePlayerCount(), 1);
}

// He would stand behind all who wait for him.
TEST_F(InstanceWalk, IsNotCutShortByTheCitysLateAnswer) {
    enter("Jambatan Usang");
    const engine::Vec2 start = ScenePlayerManager::get_character()->position();
    tell(Reply(kEnterSceneID).u16(playerInfo::getSceneID()).u16(1854).u16(700));
    EXPECT_EQ(ScenePlayerManager::get_character()->position(), start);
}

// Who skips the last battle may be back before the server has rated it.
TEST_F(InstanceWalk, WaitsForWhatTheBattlesHaveBrought) {
    enter("Jambatan Usang");
    localserver::Replies late;
    player.server.answer(kIntoBattleID, [&](native::BuffPacket& request) {
        late = localserver::preparedAnswers().at(kIntoBattleID)(request);
        const localserver::Replies record{late.front()};
        late.erase(late.begin());
        return record;
    });
    for (int group = 0; group < 3; ++group) {
        meetGroup();
        watchBattle();
    }
    EXPECT_FALSE(player.sees("Sahkan"));
    player.until("Sahkan", 4); // he may leave all the same
    EXPECT_FALSE(player.sees("416"));
    for (const Reply& packet : late)
        player.server.push(packet);
    player.until("416", 1); // gold
    player.tap("Sahkan");
    player.until("Gerbang");
}

TEST_F(InstanceWalk, TellsWhatItHasBroughtAlsoWhenATeamBeginsMeanwhile) {
    enter("Jambatan Usang");
    player.server.answer(kIntoBattleID, [](native::BuffPacket& request) {
        localserver::Replies all = localserver::preparedAnswers().at(kIntoBattleID)(request);
        all.insert(all.begin(), localserver::battleRecord({}, kFightgroupID));
        return all;
    });
    while (!instanceData::isLastMonster()) { // one of the team's may run in between
        meetGroup();
        watchBattle();
    }
    player.until("416", 10); // gold
}

TEST_F(InstanceWalk, EachPassOpensTheNextToABeginner) {
    for (const Reply& packet : localserver::loginData({.level = 2, .instances = 0}))
        player.server.push(packet);
    player.wait(1);
    openWindow();
    EXPECT_FALSE(player.sees("Denai Serigala"));
    player.tap("Sawah Terbiar");
    player.until([] { return InstanceScene::getInstanceState(); });
    for (int group = 0; group < 2; ++group) {
        meetGroup();
        watchBattle();
    }
    player.tap("Sahkan");
    player.until("Gerbang");
    player.wait(1); // he has his place there
    openWindow();
    EXPECT_TRUE(player.sees("Denai Serigala"));
}

// The player goes on from where he stood when the group came, and the same one waits for him.
TEST_F(InstanceWalk, ALostOrMissingBattleIsFoughtAgain) {
    enter("Jambatan Usang");
    const engine::Vec2 start = ScenePlayerManager::get_character()->position();
    struct Case {
        const char* what;
        localserver::Replies answer;
    };
    const localserver::Party giants{.name = "", .fighters = {3018, 3018, 3018}};
    for (const Case& c :
         {Case{"lost", {localserver::battleRecord(fought(localserver::ownParty(), giants))}}, Case{"no answer", {}}}) {
        SCOPED_TRACE(c.what);
        player.server.answer(kIntoBattleID, [&](native::BuffPacket&) { return c.answer; });
        meetGroup();
        watchBattle();
        EXPECT_EQ(ScenePlayerManager::get_character()->position(), start);
        player.wait(2);
        EXPECT_TRUE(runs(GEnum::EScene::eInstance));
        EXPECT_TRUE(player.sees("Penyamun Bukit"));
    }
    for (auto& request : player.sent(kIntoBattleID))
        EXPECT_EQ(request.ReadUInt8(), 0);
}

// Neither too tired, nor refused, nor sent to an instance that the client does not know.
TEST_F(InstanceWalk, OnlyBeginsWhenTheServerNamesAnInstance) {
    openWindow();
    tell(Reply(kUpdatePlayerStrengthID).u16(4));
    player.tap("Jambatan Usang");
    EXPECT_TRUE(player.sent(kEnterCopySceneID).empty());
    tell(Reply(kUpdatePlayerStrengthID).u16(5));

    player.server.answer(kEnterCopySceneID, [](native::BuffPacket&) { return localserver::Replies{}; });
    player.tap("Jambatan Usang");
    player.tap("Jambatan Usang"); // nothing more while he waits
    player.wait(31);
    EXPECT_EQ(player.sent(kEnterCopySceneID).size(), 1U);

    player.server.answer(kEnterCopySceneID, [](native::BuffPacket&) { return Reply(kEnterCopySceneID).u16(777); });
    player.tap("Jambatan Usang");
    player.wait(1);
    EXPECT_FALSE(InstanceScene::getInstanceState());
    EXPECT_TRUE(player.sees("Sawah Terbiar"));
}

// A way that is looked for on the second page, from inside another instance.
TEST_F(InstanceWalk, AnotherOneTakesItsPlaceWhole) {
    enter("Sawah Terbiar");
    player.wait(1);
    const size_t texts = player.texts().size();
    InstanceWindow::FindGoodInstance(11);
    player.until("Pondok Terpencil");
    EXPECT_TRUE(player.sees(picture("wayFinding_background.png")));
    player.tap("Pondok Terpencil");
    player.until([] { return instanceData::getEnterInstanceID() == 11; });
    player.wait(1);
    EXPECT_EQ(player.texts().size(), texts);
    player.tap(picture("butBack_upSkin.png"));
    player.until("Gerbang");
    EXPECT_TRUE(player.sent(kIntoBattleID).empty());
}

// Some channels ask for a rating at a moment of the story. Theirs leaves the player in the instance.
TEST_F(InstanceWalk, EndsAsTheChannelWants) {
    struct Case {
        const char *store, *parent;
        int64_t progress;
        const char* asks; // nothing: back to the city
    };
    for (const Case& c : {Case{"NO", "", 12, ""}, Case{"DOV", "", 11, ""}, Case{"DOV", "", 12, "Batal"},
                          Case{"NO", "WEX", 47, "lima bintang"}}) {
        SCOPED_TRACE(testing::Message() << c.store << c.parent << c.progress);
        STORE = c.store;
        GLOBAL_CONFIG.set("PARENTSTORE", c.parent);
        native::settings::set("platformId", std::string("wexhd"));
        playerInfo::setNormalInstance(c.progress);
        instanceData::setEnterInstanceID(1);
        InstanceScene::replaceScene();
        InstanceScene::dramaEnd();
        player.tap("Sahkan");
        player.wait(0.5);
        EXPECT_EQ(InstanceScene::getInstanceState(), *c.asks != 0);
        if (*c.asks != 0) {
            player.tap("Batal");
        }
    }
}

TEST_F(InstanceWalk, EndsWithAnOfferToShareWhereThePhoneCan) {
    GLOBAL_CONFIG.set("PARENTSTORE", "P-Vesk");
    playerInfo::setWexLoginType(1);
    instanceData::setEnterInstanceID(1);
    for (auto phone : {native::phone::Platform::IPhone, native::phone::Platform::Android}) {
        PLATFORM = static_cast<int64_t>(phone);
        InstanceScene::replaceScene();
        InstanceScene::dramaEnd();
        player.until("Sahkan");
        EXPECT_EQ(player.sees(picture("fb_button.png")), phone == native::phone::Platform::Android);
    }
}

} // namespace
