#include "native/ClientManager.h"

#include "base/net/NetPacketID.h"
#include "engine/app.h"
#include "engine/clock.h"
#include "support/player.h"

#include <cmath>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <thread>

using localserver::Reply;
using native::BuffPacket;
using native::ClientManager;
using native::NetClient;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

void send(int64_t packetId, int client = 0) {
    BuffPacket packet;
    packet.SetPacketID(packetId);
    packet.SendData(client);
}

void sendHeartbeat() {
    BuffPacket packet;
    packet.SetPacketID(NetPacketID::kHeartbeatID);
    packet.WriteUInt32(1);
    packet.SendData();
}

// A client that writes down what its handlers hear.
class ClientManagerTest : public testing::Test {
  protected:
    Player player{[] { engine::openWindow({.title = "test", .hidden = true, .silent = true}); }};
    std::vector<int64_t> packets;
    std::vector<int> statuses;
    std::vector<double> losses; // when
    double start = engine::clock::frameTime();

    NetClient& create(int number = 0) {
        NetClient& client = ClientManager::shared().create(number);
        client.setHeartbeatId(NetPacketID::kHeartbeatID);
        client.registerScriptHandler([this](BuffPacket& packet) { packets.push_back(packet.GetPacketID()); });
        client.registerReconnectionHandler([this](int status) { statuses.push_back(status); });
        client.registerDisconnectionHandler([this] { losses.push_back(engine::clock::frameTime() - start); });
        return client;
    }
    void connect(NetClient& client) {
        client.ConnectServer("127.0.0.1", player.server.port());
        player.until([&] { return client.IsConnected() && player.server.connections() == 1; });
    }
    std::vector<int64_t> arrived() const {
        std::vector<int64_t> ids;
        for (const BuffPacket& packet : player.server.received())
            ids.push_back(packet.GetPacketID());
        return ids;
    }
};

TEST_F(ClientManagerTest, AFloodIsReadOverSeveralFrames) {
    constexpr int64_t COUNT = 40;
    NetClient& client = create();
    connect(client);
    client.registerScriptHandler([this](BuffPacket& packet) {
        packets.push_back(packet.GetPacketID());
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    });
    for (int64_t id = 1; id <= COUNT; ++id)
        player.server.push(Reply(id));
    player.server.poll();
    player.server.dropConnections(); // what came before is read all the same
    size_t most = 0;
    while (losses.empty()) {
        size_t before = packets.size();
        player.frames(1);
        most = std::max(most, packets.size() - before);
    }
    EXPECT_LT(most, 15U);
    ASSERT_EQ(packets.size(), static_cast<size_t>(COUNT));
    EXPECT_TRUE(std::ranges::is_sorted(packets));
}

TEST_F(ClientManagerTest, WhatIsSentWhileConnectingWaitsBehindTheReconnectionHandler) {
    NetClient& client = create();
    client.registerReconnectionHandler([](int status) { send(65000 + status); });
    for (int round : {0, 1}) {
        if (round == 0)
            client.ConnectServer("localhost", player.server.port());
        else
            client.ReconnectServer();
        send(1);
        sendHeartbeat();
        send(2);
        player.until([&] { return arrived().size() >= 3; });
        player.frames(3);
        EXPECT_THAT(arrived(), ElementsAre(65000 + round, 1, 2));
        player.server.forgetReceived();
    }
    sendHeartbeat();
    player.until([&] { return packets == std::vector<int64_t>{NetPacketID::kHeartbeatID}; });
}

TEST_F(ClientManagerTest, WhatWasSentBeforeStopStillLeaves) {
    NetClient& client = create();
    connect(client);
    BuffPacket large; // more than the socket takes at once
    large.SetPacketID(1);
    for (int i = 0; i < 15; ++i)
        large.WriteString(std::string(60000, 'x'));
    for (int i = 0; i < 10; ++i)
        client.send(large);
    client.Stop();
    EXPECT_FALSE(client.IsConnected());

    client.ConnectServer("127.0.0.1", player.server.port());
    send(2);
    client.Stop(); // before it was up
    player.until([&] { return arrived().size() == 11 && player.server.connections() == 0; });
    EXPECT_THAT(losses, IsEmpty());
}

TEST_F(ClientManagerTest, ALossThatNobodyAskedForIsReported) {
    NetClient& client = create();
    player.server.setRefusing(true);
    client.ConnectServer("127.0.0.1", player.server.port());
    send(1);
    EXPECT_THAT(losses, IsEmpty()) << "handlers run on a frame";
    player.until([&] { return losses.size() == 1; });

    player.server.setRefusing(false);
    client.ReconnectServer();
    player.until([&] { return client.IsConnected() && arrived() == std::vector<int64_t>{1}; });
    player.server.dropConnections();
    player.until([&] { return losses.size() == 2; });
    player.wait(5);
    EXPECT_EQ(losses.size(), 2U);
    EXPECT_THAT(statuses, ElementsAre(1)) << "client 0 connects again only when it is told to";
}

TEST_F(ClientManagerTest, TheCrossServersClientComesBackByItself) {
    NetClient& client = create(1);
    connect(client);
    player.server.setRefusing(true);
    player.server.dropConnections();
    player.until([&] { return losses.size() == 4; }, 60);
    // The tries themselves take as many frames as the machine is busy; so no pause has an upper limit here.
    for (size_t i : {1, 2, 3})
        EXPECT_GT(losses[i] - losses[i - 1], std::pow(2, i - 1) - 0.01) << "before try " << i;
    player.server.setRefusing(false);
    player.until([&] { return client.IsConnected(); }, 60);
    EXPECT_THAT(statuses, ElementsAre(0, 1));
}

TEST_F(ClientManagerTest, AHandlerThatFailsEndsOnlyItsPacket) {
    NetClient& client = create();
    client.registerScriptHandler([&](BuffPacket& packet) {
        packets.push_back(packet.GetPacketID());
        packet.ReadUInt32();
    });
    connect(client);
    player.server.push(Reply(1).u8(1));
    player.server.push(Reply(2).u32(1));
    player.until([&] { return packets.size() == 2; });
    EXPECT_EQ(player.takeErrors().size(), 1U);
    EXPECT_TRUE(client.IsConnected());
}

TEST_F(ClientManagerTest, AHandlerMayEndTheConnection) {
    NetClient& client = create();
    client.registerScriptHandler([&](BuffPacket& packet) {
        packets.push_back(packet.GetPacketID());
        ClientManager::shared().close();
    });
    connect(client);
    player.server.push(Reply(1));
    player.server.push(Reply(2));
    player.until([&] { return player.server.connections() == 0; });
    EXPECT_THAT(packets, ElementsAre(1));
}

TEST_F(ClientManagerTest, AFrameBeyondTheLimitEndsTheConnection) {
    connect(create());
    player.server.push(Reply(1));
    player.server.pushBytes("\xff\xff\xff\xff");
    player.until([&] { return losses.size() == 1; });
    EXPECT_THAT(packets, ElementsAre(1));
}

} // namespace
