// The login scene: entering the game with an identity that is known, and what it does for the whole run.
#include "base/common/Event.h"
#include "base/common/GlobalConfig.h"
#include "base/common/ServerTime.h"
#include "base/net/LoginRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "client/channels/noInterface/ruvInterface.h"
#include "client/start/login/areaSelectionLayer.h"
#include "client/start/login/atLogin.h"
#include "client/start/login/loginLayer.h"
#include "engine/app.h"

using namespace localserver;

namespace {

using LoginLayerTest = AtLogin;

TEST_F(LoginLayerTest, EntersTheGameWithAKnownIdentity) {
    LoginRequestHandler::SendHeartbeatPacket(); // as who asks for the servers does
    for (const char* nobody : {"0", "NO@@0"}) {
        identity::applicant().uid = nobody;
        loginLayer::btnLoginServer();
        player.wait(0.5);
        EXPECT_TRUE(player.sent(kLoginPacketID).empty()) << nobody;
    }
    identity::applicant() = {.uid = "NO@@81", .sessionId = "s-81"};
    loginLayer::btnLoginServer();
    player.until(text("IDS_SERVER_ERROR")); // no servers are known

    ServerInfo server{.serverIP = "127.0.0.1", .serverPort = player.server.port(), .timeZone = 7};
    std::vector<ServerInfo> servers(3, server);
    for (int64_t id = 0; id < 3; ++id)
        servers[static_cast<size_t>(id)].serverID = 11 + id;
    servers.push_back({.serverID = 14, .timestamp = ServerTime::getServerTime() + 60}); // still to open
    areaSelectionLayer::setTotalServerArr(servers);
    loginLayer::btnLoginServer();
    player.until("Wira Malam");
    EXPECT_EQ(lastSent(kServerChoosePacketID, "22s"), "10 13 81"); // the last one that is open
    EXPECT_EQ(lastSent(kLoginPacketID, "ss112"), "NO@@81 s-81 1 0 0");
    EXPECT_EQ(GLOBAL_CONFIG.whole("TimeZone"), 7);
}

TEST_F(LoginLayerTest, SaysWhyOneStoresServerIsClosed) {
    STORE = "RUV";
    identity::applicant() = {.uid = "81", .lastServer = 1};
    int64_t now = ServerTime::getZoneTime();
    struct {
        ServerInfo server;
        std::string why;
    } cases[] = {
        {{.serverID = 1, .isHot = true}, text("IDS_CURRENT_FULL_HOUSE")},
        {{.serverID = 1, .serverStatu = 0, .timestamp = now - 60, .endTime = now + 60, .notice = "Hingga jam 5"},
         "Hingga jam 5"}};
    for (const auto& [server, why] : cases) {
        areaSelectionLayer::setTotalServerArr({server});
        loginLayer::btnLoginServer();
        player.until(why);
        player.tap(text("IDS_CONFIRM"));
        player.wait(0.5);
    }
    EXPECT_TRUE(player.sent(kLoginPacketID).empty());

    // Until a maintenance begins that is told ahead, it takes players.
    ruvInterface::setNetCallBackStatus(true);
    areaSelectionLayer::setTotalServerArr({{.serverID = 1,
                                            .serverIP = "127.0.0.1",
                                            .serverPort = player.server.port(),
                                            .timestamp = now + 3600,
                                            .endTime = now + 7200}});
    loginLayer::btnLoginServer();
    player.until("Wira Malam");
}

TEST_F(LoginLayerTest, ListensOnceHoweverOftenItIsEntered) {
    size_t listeners = playerInfo::events().listenerCount();
    player.tap(picture("account_overSkin.png"));
    player.tap(picture("backBg.png"));
    EXPECT_EQ(playerInfo::events().listenerCount(), listeners);

    int64_t level = 0;
    playerInfo::addEventListener(Event::Event_Vip, [&](const EventData& data) { level = data.number(); });
    player.server.push(Reply(kLookPlayerVIPInfoID).u8(5).u32(0).u32(0));
    player.until([&] { return level == 5; });
}

TEST_F(LoginLayerTest, KeepsTheHeartBeating) {
    player.tap(picture("account_overSkin.png")); // in every scene that follows
    player.server.forgetReceived();
    player.wait(15.5);
    EXPECT_EQ(player.sent(kHeartbeatID).size(), 1U);

    engine::raiseAppEvent(engine::AppEvent::EnterForeground); // at once: the server's clock may be far off by now
    player.wait(0.5);
    EXPECT_EQ(player.sent(kHeartbeatID).size(), 2U);
}

} // namespace
