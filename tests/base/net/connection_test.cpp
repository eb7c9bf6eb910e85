// The connection to the game server: who reads what, and what the player is asked when it is lost.
#include "base/common/Event.h"
#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "base/kit/spend.h"
#include "base/net/LoginRequestHandler.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "base/net/NetdataHandler.h"
#include "base/net/RetryQuestion.h"
#include "base/net/homeServer.h"
#include "base/net/sendOnce.h"
#include "client/contests/crossServerCS/CrossServerNet.h"
#include "engine/clock.h"
#include "native/ClientManager.h"
#include "support/city.h"
#include "support/connected.h"
#include "support/player.h"

#include <gtest/gtest.h>

using namespace NetPacketID;

namespace {

int64_t read = 0;
void first(BuffPacket& packet) { read = packet.ReadUInt8(); }
void second(BuffPacket& packet) { read = 100 + packet.ReadUInt8(); }
void greedy(BuffPacket& packet) {
    for (int64_t count = packet.ReadUInt32(); count > 0; --count)
        read += packet.ReadUInt32();
}

class ConnectionTest : public testing::Test {
  protected:
    Player player{connected};

    ConnectionTest() { waitForConnection(); }

    void waitForConnection() {
        player.until([this] { return player.server.connections() == 1 && isConnected(); });
    }
    static bool isConnected() { return native::ClientManager::shared().getClient()->IsConnected(); }
    void lose() {
        player.server.dropConnections();
        player.until([] { return !isConnected(); });
    }
    size_t boxes() const {
        auto shown = player.texts();
        return static_cast<size_t>(std::count(shown.begin(), shown.end(), text("IDS_SERVER_EXCEPTION")));
    }
    // A player is in the game; his id came over the wire.
    static void enterAs(const std::string& uid) {
        BuffPacket login(0, std::string_view("\x05\0\0\0\x07\0\0\0", 8));
        playerInfo::setPlayerID(login.ReadUInt64());
        playerInfo::setLoginUID(uid);
        homeServer::letIn();
    }
};

TEST_F(ConnectionTest, GivesEachPacketToTheOneReaderOfItsId) {
    auto reads = [&](int64_t value) {
        player.server.push(localserver::Reply(9002)); // nobody reads it
        player.server.push(localserver::Reply(9001).u8(value));
        player.wait(0.2);
        return read;
    };
    NetEventListeners::addEventListeners(9001, first);
    EXPECT_EQ(reads(5), 5);
    NetEventListeners::addEventListeners(9001, second);
    EXPECT_EQ(reads(6), 106);
    NetEventListeners::removeEventListeners(9001, first); // not the one
    EXPECT_EQ(reads(7), 107);
    NetEventListeners::removeEventListeners(9001, second); // brings no earlier one back
    EXPECT_EQ(reads(8), 107);

    NetEventListeners::addEventListeners(9001, greedy);
    player.server.push(localserver::Reply(9001).u32(4'000'000'000));
    player.until([&] { return !player.takeErrors().empty(); });
    EXPECT_TRUE(isConnected());
}

TEST_F(ConnectionTest, AsksOnceAndIdentifiesTheSamePlayerAgain) {
    enterAs("naga7");
    std::string heard;
    playerInfo::addEventListener(Event::Event_Process_Connect_Server,
                                 [&](const EventData& data) { heard += data.as<playerInfo::Connected>().uid + " "; });
    for (int time = 1; time <= 2; ++time) {
        lose();
        NetdataHandler::processNetDisconnect(); // the server's farewell came along
        EXPECT_EQ(boxes(), 0U);
        player.wait(1.1);
        EXPECT_EQ(boxes(), 1U);
        player.save("lost-connection");
        player.tap(text("IDS_CONFIRM"));
        waitForConnection();
        player.until([&] { return player.sent(kResetConnectionID).size() == static_cast<size_t>(time); });
        BuffPacket again = player.sent(kResetConnectionID).back();
        EXPECT_EQ(again.ReadUInt64(), playerInfo::getPlayerID());
        EXPECT_EQ(again.ReadString(), "NO@@naga7");
    }
    EXPECT_EQ(heard, "naga7 naga7 "); // to all but the server he stays who he was
}

TEST_F(ConnectionTest, AsksOneQuestionThatGoesWithItsReason) {
    lose();
    RetryQuestion::shared().ask("Anda kini menggunakan data mudah alih"); // the watch on the phone's network
    player.wait(1.2);
    EXPECT_EQ(boxes(), 1U);
    EXPECT_FALSE(player.sees("data mudah alih"));
    native::ClientManager::shared().getClient()->ReconnectServer();
    waitForConnection();
    player.wait(2);
    EXPECT_EQ(boxes(), 0U);
}

// A phone that has come to another network connects anew, though the old connection may still stand.
TEST_F(ConnectionTest, WaitsForNoAnswerByAConnectionThatItGivesUp) {
    sendOnce(kBuyGoodID, LoginRequestHandler::SendHeartbeatPacket);
    EXPECT_TRUE(isAwaited(kBuyGoodID));
    RetryQuestion::shared().retry();
    EXPECT_FALSE(isAwaited(kBuyGoodID));
}

TEST_F(ConnectionTest, WaitsForThePurseOnlyWhereSomethingWasPaid) {
    playerInfo::setLongBi(20);
    for (int64_t price : {20, 0}) {
        spend({.price = price, .answer = paid(kBuyGoodID), .send = LoginRequestHandler::SendHeartbeatPacket});
        answerCame(kBuyGoodID);
        EXPECT_EQ(isAwaited(kBuyGoodID), price > 0);
        answerCame(kUpdatePlayerDragonCoinID);
        EXPECT_FALSE(isAwaited(kBuyGoodID));
    }
}

TEST_F(ConnectionTest, AsksAlsoWhenTheSceneChangesMeanwhile) {
    lose();
    player.wait(0.5);
    engine::replaceScene(engine::Scene::create());
    player.wait(0.7);
    EXPECT_EQ(boxes(), 1U);

    engine::replaceScene(engine::Scene::create()); // takes the box along, unanswered
    EXPECT_EQ(boxes(), 0U);
    player.wait(1.2);
    EXPECT_EQ(boxes(), 1U);
    player.tap(text("IDS_CANCEL"));
    EXPECT_TRUE(engine::isQuitting());
}

TEST_F(ConnectionTest, AsksAgainWhileTheServerStaysAway) {
    player.server.setRefusing(true);
    lose();
    for (int i = 0; i < 2; ++i) {
        player.tap(text("IDS_CONFIRM"));
        EXPECT_EQ(boxes(), 0U);
    }
    player.until(text("IDS_SERVER_EXCEPTION"));
    player.server.setRefusing(false);
    player.tap(text("IDS_CONFIRM"));
    waitForConnection();
    player.wait(2);
    EXPECT_EQ(boxes(), 0U);
    EXPECT_TRUE(player.sent(kResetConnectionID).empty()); // nobody has logged in yet
}

TEST_F(ConnectionTest, RegistersWithTheCrossServerOnceInTheCity) {
    localserver::GameServer cross;
    auto until = [&](auto condition, double seconds = 10) {
        player.until(
            [&] {
                cross.poll();
                return condition();
            },
            seconds);
    };
    enterAs("naga7");
    playerInfo::setServerID(12);
    GLOBAL_CONFIG.set("PinTaiName", "ks");
    GLOBAL_CONFIG.set("CrossServerIP", "127.0.0.1");
    CrossServerNet::dealClientNet();
    EXPECT_EQ(native::ClientManager::shared().getClient(1), nullptr); // half an address is none

    GLOBAL_CONFIG.set("CrossServerPort", cross.port());
    CrossServerNet::dealClientNet();
    for (int i = 0; i < 3; ++i)
        CrossServerNet::connectServer();
    until([&] { return cross.received(kCrossCSRegister).size() == 1; });
    BuffPacket registration = cross.received(kCrossCSRegister)[0];
    EXPECT_EQ(registration.ReadString(), "ks");
    EXPECT_EQ(registration.ReadString(), "12");
    EXPECT_EQ(registration.ReadUInt32(), 5);
    EXPECT_EQ(registration.ReadUInt32(), 7);

    cross.dropConnections();
    until([&] { return cross.received(kCrossCSRegister).size() == 2; });
    CrossServerNet::connectServer();
    EXPECT_EQ(boxes(), 0U);
    double start = engine::clock::frameTime();
    size_t before = cross.received(kCrossHeartbeatID).size();
    until([&] { return engine::clock::frameTime() > start + 30.5; }, 31);
    EXPECT_EQ(cross.received(kCrossHeartbeatID).size(), before + 2); // one clock, not one for each connection
}

TEST(CrossServer, KnowsWhoPlaysOnceHeIsInTheCity) {
    Player player;
    enterCity(player);
    player.until([&] { return !player.cross.received(kCrossCSRegister).empty(); });
    BuffPacket registration = player.cross.received(kCrossCSRegister)[0];
    EXPECT_EQ(registration.ReadString(), "ks");
    EXPECT_EQ(registration.ReadString(), std::to_string(playerInfo::getServerID()));
    EXPECT_EQ(registration.ReadUInt64(), playerInfo::getPlayerID());
}

TEST(CrossServer, IsBackWithTheGame) {
    Player player;
    enterCity(player);
    player.until([&] { return player.cross.received(kCrossCSRegister).size() == 1; });
    player.cross.setRefusing(true);
    player.cross.dropConnections();
    player.wait(40); // by now the pauses are long
    player.cross.setRefusing(false);
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    const double start = engine::clock::frameTime();
    player.until([&] { return player.cross.received(kCrossCSRegister).size() == 2; });
    EXPECT_LT(engine::clock::frameTime() - start, 15);
}

TEST(CrossServer, LeavesItToThePlayersOtherPhoneWhileThisOneIsOut) {
    Player player;
    player.cross.setRefusing(true); // at first it is down
    enterCity(player);
    for (size_t registered : {0, 1}) {
        player.server.push(localserver::Reply(kKickPlayerID));
        player.until(text("IDS_SERVER_EXCEPTION"));
        player.cross.setRefusing(false);
        player.cross.dropConnections(); // the other one has registered
        player.wait(10);
        EXPECT_EQ(player.cross.received(kCrossCSRegister).size(), registered);
        player.tap(text("IDS_CONFIRM"));
        player.until([&] { return player.cross.received(kCrossCSRegister).size() == registered + 1; });
    }
}

} // namespace
