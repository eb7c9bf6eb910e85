// The main city as a place to come back to: from other scenes, from another city, from a lost connection.
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/mapworld/MapWorldWindow.h"
#include "client/guilds/guild/packetIds.h"
#include "client/people/chat/packetIds.h"
#include "client/people/email/packetIds.h"
#include "engine/app.h"
#include "engine/scene.h"
#include "engine/texture.h"
#include "engine/timers.h"
#include "localserver/answers/player.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;

namespace {

size_t nodesIn(const engine::Node& node) {
    size_t count = 1;
    for (auto& child : node.children())
        count += nodesIn(*child);
    return count;
}

void somebodyElsesReader(BuffPacket&) {}

class MainSceneTest : public InCity {
  protected:
    // A battle takes over a few readers and leaves them to whom they belong.
    void fight(int frames) {
        engine::pushScene(engine::Scene::create());
        for (int64_t id : {kSCPlayerMoveID, kResetConnectionID, kUpdatePlayerGoldID})
            NetEventListeners::addEventListeners(id, somebodyElsesReader);
        player.frames(frames);
        engine::popScene();
    }
    void lookAtTheWorldMap() {
        MapWorldWindow::pushScene();
        player.tap(picture("butBack_upSkin.png"));
    }
    bool othersStillWalk() {
        constexpr int64_t LELA = 203, Y = 700;
        auto x = static_cast<int64_t>(MapSXToG(ScenePlayerManager::get_character()->position().x));
        tell(Reply(kPlayerDirectJumpID).u64(7, LELA).u16(x - 300).u16(Y));
        auto* lela = dynamic_cast<GamePlayer*>(player.find("Lela")->parent());
        tell(Reply(kSCPlayerMoveID).u64(7, LELA).u16(x).u16(Y));
        return lela->isMoveing();
    }
    void endLogin() {
        for (const Reply& packet : localserver::loginData({}))
            if (auto id = packet.packet().GetPacketID(); id == kPlayerDataID || id == kPartnerListID)
                player.server.push(packet);
    }

    struct Traces {
        size_t nodes, textures, timers, readers, listeners;
        friend bool operator==(const Traces&, const Traces&) = default;
        friend void PrintTo(const Traces& t, std::ostream* out) {
            *out << t.nodes << " nodes, " << t.textures << " textures, " << t.timers << " timers, " << t.readers
                 << " readers, " << t.listeners << " listeners";
        }
    };
    Traces traces() {
        player.wait(4); // the city's name has gone
        return {nodesIn(*engine::runningScene()), engine::textures::count(), engine::runningTimers(),
                NetEventListeners::registeredIds().size(), playerInfo::events().listenerCount()};
    }
};

TEST_F(MainSceneTest, IsAsItWasAfterWhateverCoveredIt) {
    player.tap({900, 150});
    player.wait(3);
    GamePlayer* own = ScenePlayerManager::get_character();
    float scrolled = own->parent()->position().x;
    EXPECT_LT(scrolled, 0);
    int64_t shown = ScenePlayerManager::getCurScenePlayerCount();

    Traces early{};
    for (int time = 1; time <= 100; ++time) {
        time % 10 == 0 ? lookAtTheWorldMap() : fight(1);
        ASSERT_EQ(ScenePlayerManager::get_character(), own);
        ASSERT_EQ(own->parent()->position().x, scrolled);
        ASSERT_EQ(ScenePlayerManager::getCurScenePlayerCount(), shown);
        if (time % 25 == 1) {
            EXPECT_TRUE(othersStillWalk());
        }
        if (time == 10)
            early = traces();
    }
    EXPECT_EQ(traces(), early);
}

TEST_F(MainSceneTest, ASecondListOfHeroesReplacesCityByCity) {
    player.wait(4);
    Traces before = traces();
    auto texts = player.texts();
    player.save("first-city");
    for (int time = 0; time < 3; ++time) {
        engine::Scene* old = MainScene::getScene();
        player.server.forgetReceived();
        endLogin();
        player.until([&] { return MainScene::getScene() != old && !player.sent(kEnterSceneID).empty(); });
    }
    player.until([] { return ScenePlayerManager::getCurScenePlayerCount() == 6; });
    EXPECT_EQ(traces(), before);
    player.save("fourth-city");
    EXPECT_EQ(player.texts().size(), texts.size());
    EXPECT_TRUE(othersStillWalk());
    player.tap({410, 150});
    player.until([&] { return !player.sent(kCSPlayerMoveID).empty(); });
}

TEST_F(MainSceneTest, WhoStandsLowerStandsInFrontButThePlayersNameOverAll) {
    constexpr int64_t LELA = 203, LOWEST = 760;
    const GamePlayer* own = ScenePlayerManager::get_character();
    const auto x = static_cast<int64_t>(MapSXToG(own->feet().x));
    tell(Reply(kPlayerDirectJumpID).u64(7, LELA).u16(x).u16(LOWEST - 1));
    tell(Reply(kSCPlayerMoveID).u64(7, LELA).u16(x).u16(LOWEST));
    player.wait(1); // she has arrived, and everybody is sorted anew
    const Node* lela = player.find("Lela")->parent();
    EXPECT_LT(lela->position().y, own->position().y);
    EXPECT_GT(lela->z(), own->z());
    EXPECT_LT(lela->z(), player.find(playerInfo::getNick())->parent()->z());
}

TEST_F(MainSceneTest, PicksUpALostConnectionHereAndInAPushedScene) {
    for (bool covered : {false, true}) {
        if (covered)
            engine::pushScene(engine::Scene::create());
        player.server.forgetReceived();
        player.server.dropConnections();
        player.tap(text("IDS_CONFIRM"));
        player.until([&] { return !player.sent(kEmailSummaryRequstID).empty(); });
        BuffPacket again = player.sent(kResetConnectionID).at(0);
        EXPECT_EQ(again.ReadUInt64(), playerInfo::getPlayerID());
        EXPECT_FALSE(player.sent(kHeartbeatID).empty());
        for (int64_t news : {kFriendNotOnlineTalkID, PID_GUILD_2204}) // of friends and of his guild
            player.until([&] { return !player.sent(news).empty(); });
    }
    engine::popScene();
    player.until("Lela");
    EXPECT_TRUE(othersStillWalk());
}

// In the city, and in a battle over it.
TEST_F(MainSceneTest, ShowsWhoCameAndWhoLeftWhileTheConnectionWasLost) {
    const float place = ScenePlayerManager::get_character()->position().x;
    const auto street = localserver::preparedAnswers().at(kEnterSceneID);
    for (int64_t here : {2, 4}) { // each comes with his wing
        if (here == 4)
            engine::pushScene(engine::Scene::create());
        player.server.answer(kEnterSceneID, [=](BuffPacket& request) {
            auto all = street(request);
            all.resize(static_cast<size_t>(1 + 2 * here), all[0]);
            return all;
        });
        player.server.forgetReceived();
        player.server.dropConnections();
        player.tap(text("IDS_CONFIRM"));
        player.until([&] {
            return !player.sent(kEnterSceneID).empty() && ScenePlayerManager::getCurScenePlayerCount() == 1 + here;
        });
    }
    engine::popScene();
    EXPECT_EQ(ScenePlayerManager::get_character()->position().x, place);
}

TEST_F(MainSceneTest, AsksWhomTheServerSendsAwayUntilHeAnswers) {
    engine::pushScene(engine::Scene::create());
    player.server.push(Reply(kKickPlayerID)); // and the line stays open
    player.until(text("IDS_SERVER_EXCEPTION"));
    engine::popScene(); // as a won battle does by itself
    player.until(text("IDS_SERVER_EXCEPTION"));
}

TEST_F(MainSceneTest, EndsWhenTheServerRefusesToGoOn) {
    engine::pushScene(engine::Scene::create());
    player.server.answer(kResetConnectionID, [](auto&) { return Reply(kResetConnectionID).u8(0); });
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Reconnected_Failure_Tip"));
    engine::popScene(); // as a won battle does by itself
    player.until(text("Reconnected_Failure_Tip"));
    EXPECT_FALSE(engine::isQuitting());
    player.tap(text("IDS_CONFIRM"));
    EXPECT_TRUE(engine::isQuitting());
}

} // namespace
