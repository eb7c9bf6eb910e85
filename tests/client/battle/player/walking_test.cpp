// The player walks: over the street, to the people, and to those of another city.
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/lib/Common.h"
#include "base/net/MapRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/RetryQuestion.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/mapworld/MapWorldWindow.h"
#include "client/city/task/packetIds.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "engine/scene.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;

namespace {

constexpr int64_t MERCHANT = 1101, SMITH = 1104, HERBALIST = 1103, SAILOR = 1302; // he lives in the second city
constexpr int64_t FIRST_CITY = 1003, SECOND_CITY = 1004;
constexpr int64_t FIRST_CITY_TOO = 1001; // an older number of the same

class Walking : public InCity {
  protected:
    static GamePlayer& own() { return *ScenePlayerManager::get_character(); }
    static float middle(const Node& figure) { return figure.position().x + figure.width() / 2; }
    static float scrolled() { return -own().parent()->position().x; }
    void arrive() {
        player.until([] { return !own().isMoveing(); });
        player.wait(0.5); // the camera may come after
    }
    // A tap on a point of the screen, as shares of its width and height.
    void tapAt(float x, float y) { player.tap({winSize.width * x, winSize.height * y}); }

    struct Unit {
        int64_t x, y;
        friend bool operator==(const Unit&, const Unit&) = default;
    };
    Unit lastWalk() {
        player.until([this] { return !player.sent(kCSPlayerMoveID).empty(); });
        auto packet = player.sent(kCSPlayerMoveID).back();
        int64_t x = packet.ReadUInt16();
        return {x, packet.ReadUInt16()};
    }
    static localserver::Reply entered(int64_t city, int64_t y) {
        return localserver::Reply(kEnterSceneID).u16(city).u16(600).u16(y);
    }
    void alwaysLeadTo(int64_t city) {
        player.server.answer(kEnterSceneID, [=](auto&) { return entered(city, 680); });
    }
    bool talks() const { return player.sees(picture("taskDialog_background.png")); }
};

TEST_F(Walking, ATapWalksAndTheCameraFollowsToBothEnds) {
    for (auto [width, height] : {std::pair{1024, 768}, {960, 640}, {1136, 640}}) {
        player.restart(format(R"({"width": %d, "height": %d})", width, height));
        enterCity(player);
        player.server.forgetReceived();
        EXPECT_EQ(scrolled(), 0);

        tapAt(0.75F, 0.0625F); // where the menu comes in when it is unfolded
        EXPECT_EQ(lastWalk(), (Unit{768, 720})) << width;
        arrive();
        EXPECT_NEAR(middle(own()), winSize.width * 0.75F, 1);
        EXPECT_NEAR(scrolled(), winSize.width * 0.25F, 1) << "he stands in the middle";
        float sky = player.find(picture("1003_b.jpg"))->boxOnScreen().x;
        EXPECT_NEAR(sky, -0.4F * scrolled(), 1) << "far away";

        for (int i = 0; i < 3; ++i, arrive())
            tapAt(0.85F, 0.0625F); // before the people
        EXPECT_EQ(scrolled(), winSize.width) << "the right end";
        player.save("street-" + std::to_string(width));
        MainScene::FindTarger(MERCHANT);
        arrive();
        EXPECT_EQ(scrolled(), 0) << "the left end";
    }
}

TEST_F(Walking, WhoComesForTheFirstTimeBeginsOnTheStreet) {
    player.server.answer(kPlayerDataID, [](auto&) { return localserver::loginData({.x = 0, .y = 0}); });
    player.restart();
    enterCity(player);
    player.wait(1);
    EXPECT_EQ(own().feet(), engine::Vec2(INIT_PLAYERX, INIT_PLAYERY));
}

TEST_F(Walking, NobodyWalksIntoHousesNorForAStep) {
    player.tap({220, 400}); // a door
    EXPECT_EQ(lastWalk(), (Unit{220, 456}));
    arrive();
    size_t walks = player.sent(kCSPlayerMoveID).size();
    player.tap(own().feet() + engine::Vec2{15, 15});
    player.wait(0.3);
    EXPECT_EQ(player.sent(kCSPlayerMoveID).size(), walks);

    player.restart(R"({"width": 1280, "height": 800})");
    enterCity(player);
    tell(entered(FIRST_CITY, 456)); // he comes back to where he stood
    player.server.forgetReceived();
    tapAt(0.85F, 0.0625F);
    EXPECT_GT(lastWalk().x, 600);
}

TEST_F(Walking, ATapOnAPersonOpensHisDialogueOnArrival) {
    player.tap(picture("anniu1.png")); // folds the menu, which reaches down to him while all is open
    player.wait(1);
    player.tap("Tukang Besi Awang");
    EXPECT_TRUE(own().isMoveing());
    EXPECT_FALSE(talks());
    arrive();
    EXPECT_TRUE(talks());
    EXPECT_LT(std::abs(middle(own()) - middle(*MainScene::getNPCByID(SMITH))), 100);
    EXPECT_TRUE(player.sent(kCSPlayerMoveID).empty());
}

TEST_F(Walking, ATapOnAPersonIsNotForHisNeighbour) {
    constexpr int64_t FISHERMAN = 1309; // behind the harbour master's sword, and under the end of his name
    player.restart(R"({"width": 960, "height": 640})");
    enterCity(player);
    player.tap(picture("anniu1.png"));
    tell(entered(SECOND_CITY, 680));
    tell(localserver::Reply(kPlayerDirectJumpID).u64(7, localserver::OWN_PLAYER).u16(1500).u16(720));
    player.tap(*MainScene::getNPCByID(FISHERMAN)->getRole());
    arrive();
    player.until("Apa khabar? Senang bertemu anda.", 2);
    player.tap(picture("smallClose_downSkip.png"));
    const auto name = player.find("Syahbandar Hitam")->boxOnScreen();
    player.tap({name.x + name.width * 0.9F, name.y + name.height / 2});
    arrive();
    player.until("Kota ini memerlukan orang seperti anda.", 2);
}

TEST_F(Walking, TheGateAtTheRightEndOpensTheInstances) {
    MainScene::FindTarger(GEnum::NPCPortalID);
    arrive();
    player.until("Sawah Terbiar");
    EXPECT_EQ(scrolled(), winSize.width);
}

TEST_F(Walking, WhomTheServerPutsElsewhereIsLedOnByTheTracker) {
    constexpr int64_t WOLVES = 1004; // they are in an instance
    tell(localserver::Reply(kAcceptTaskID).u16(WOLVES));
    for (int time = 0; time < 3; ++time) { // at first he goes by himself
        player.until([] { return own().isMoveing(); }, 2);
        tell(localserver::Reply(kPlayerDirectJumpID).u64(7, localserver::OWN_PLAYER).u16(300).u16(700));
        EXPECT_FALSE(own().isMoveing());
        player.wait(3); // or it would be the second half of a tap
        player.tap(*taskAutomaticLayer::getPathfindingIcon());
    }
}

TEST_F(Walking, APersonOfAnotherCityIsReachedThroughTheWorldMap) {
    player.server.forgetReceived();
    MainScene::FindTarger(SAILOR);
    player.until(picture("mapworldBG_background.png"));
    EXPECT_TRUE(player.sent(kEnterSceneID).empty()) << "he walks there first";
    player.until([&] { return MainScene::getNPCByID(SAILOR) != nullptr; });
    EXPECT_EQ(player.sent(kEnterSceneID).size(), 1);
    EXPECT_EQ(engine::runningScene(), MainScene::getScene());
    EXPECT_EQ(playerInfo::getSceneID(), SECOND_CITY);
    EXPECT_EQ(MainScene::getNPCByID(HERBALIST), nullptr);
    arrive();
    EXPECT_TRUE(talks());
    player.until("Lela"); // the others of that city
    player.tap(picture("smallClose_downSkip.png"));

    alwaysLeadTo(FIRST_CITY_TOO);
    MainScene::FindTarger(SMITH);
    player.until([this] { return talks(); });
}

// It comes while he walks on the map or, as that is soon done on a wide screen, after he has asked for the next one.
TEST_F(Walking, AnEarlierCitysAnswerDoesNotEndTheWayToTheNext) {
    for (auto [width, height] : {std::pair{1024, 768}, {2340, 1080}}) {
        player.restart(format(R"({"width": %d, "height": %d})", width, height));
        enterCity(player);
        player.server.strictness.delay = 0.4;
        MapRequestHandler::SendEnterScenePacket(FIRST_CITY, INIT_PLAYERX, INIT_PLAYERY, true);
        MainScene::FindTarger(SAILOR);
        player.until([this] { return talks(); });
        EXPECT_EQ(playerInfo::getSceneID(), SECOND_CITY);
    }
}

// Who has just come sets out before the server has let him in.
TEST_F(Walking, GoesOnWhenTheCityAnswersLate) {
    player.server.strictness.delay = 0.7;
    alwaysLeadTo(FIRST_CITY_TOO);
    MapRequestHandler::SendEnterScenePacket(FIRST_CITY, playerInfo::getx(), playerInfo::gety());
    MainScene::FindTarger(GEnum::NPCPortalID);
    player.until("Sawah Terbiar");
}

// Once it is connected again, the client asks who else is here.
TEST_F(Walking, GoesOnWhileThePhoneChangesItsNetwork) {
    MainScene::FindTarger(GEnum::NPCPortalID);
    RetryQuestion::shared().retry();
    player.until("Sawah Terbiar");
}

TEST_F(Walking, WhoIsNotLetInStaysWhereHeWas) {
    alwaysLeadTo(FIRST_CITY);
    player.server.forgetReceived();
    MainScene::FindTarger(SAILOR);
    player.until(picture("mapworldBG_background.png"));
    player.until([] { return engine::runningScene() == MainScene::getScene(); });
    player.until(text("GM_AddPlayerGmOpLogFail"));
    player.wait(4);
    EXPECT_EQ(engine::runningScene(), MainScene::getScene()) << "and does not set out again";
    EXPECT_EQ(player.sent(kEnterSceneID).size(), 1);
}

TEST_F(Walking, TheWorldMapLeadsToTheCityTappedLast) {
    player.server.forgetReceived();
    MapWorldWindow::pushScene();
    player.save("world-map");
    player.tap(picture("city1005_upSkin.png"));
    player.tap(picture("city1004_upSkin.png"));
    player.until([] { return engine::runningScene() == MainScene::getScene(); });
    ASSERT_EQ(player.sent(kEnterSceneID).size(), 1);
    EXPECT_EQ(player.sent(kEnterSceneID).front().ReadUInt16(), SECOND_CITY);
}

TEST_F(Walking, TheWayToALockedCityEndsOnTheWorldMap) {
    player.server.answer(kPlayerDataID, [](auto&) { return localserver::loginData({.instances = 5}); });
    player.restart();
    enterCity(player);
    player.server.forgetReceived();
    MainScene::FindTarger(SAILOR);
    player.until(picture("city1003_upSkin.png"));
    EXPECT_FALSE(player.sees(picture("city1004_upSkin.png")));
    player.server.push(entered(FIRST_CITY, 680)); // as after a lost connection
    player.wait(0.2);
    player.tap(picture("butBack_upSkin.png"));
    player.wait(1);
    EXPECT_EQ(engine::runningScene(), MainScene::getScene()) << "and does not begin again";
    EXPECT_EQ(playerInfo::getSceneID(), FIRST_CITY);
    EXPECT_TRUE(player.sent(kEnterSceneID).empty());
}

} // namespace
