// The login scene: entering the game with an identity that is known, and what it does for the whole run.
#include "base/common/Event.h"
#include "base/common/GlobalConfig.h"
#include "base/common/Record.h"
#include "base/common/ServerTime.h"
#include "base/net/NetPacketID.h"
#include "client/start/login/areaSelectionLayer.h"
#include "client/start/login/atLogin.h"
#include "client/start/login/loginLayer.h"
#include "engine/clock.h"
#include "support/phone.h"

#include <regex>

using namespace localserver;
using testing::ElementsAre;
using testing::IsSupersetOf;

namespace {

using LoginLayerTest = AtLogin;

TEST_F(LoginLayerTest, EntersTheGameWithAKnownIdentity) {
    for (const char* nobody : {"0", "NO@@0"}) {
        playerInfo::setLoginUID(nobody);
        loginLayer::btnLoginServer();
        player.wait(0.5);
        EXPECT_TRUE(player.sent(kLoginPacketID).empty()) << nobody;
    }
    playerInfo::setLoginUID("NO@@81");
    playerInfo::setSessionID("s-81");
    loginLayer::btnLoginServer();
    player.until(text("IDS_SERVER_ERROR")); // no servers are known

    ServerInfo server{.serverIP = "127.0.0.1", .serverPort = player.server.port(), .timeZone = 7};
    std::vector<ServerInfo> servers(3, server);
    for (int64_t id = 0; id < 3; ++id)
        servers[static_cast<size_t>(id)].serverID = 11 + id;
    areaSelectionLayer::setTotalServerArr(servers);
    loginLayer::btnLoginServer();
    player.until("Wira Malam");
    EXPECT_EQ(lastSent(kServerChoosePacketID, "22s"), "10 13 81"); // the last of the list
    EXPECT_EQ(lastSent(kLoginPacketID, "ss112"), "NO@@81 s-81 1 0 0");
    EXPECT_EQ(GLOBAL_CONFIG.whole("TimeZone"), 7);
}

TEST_F(LoginLayerTest, SaysWhyOneStoresServerIsClosed) {
    STORE = "RUV";
    playerInfo::setLoginUID("81");
    playerInfo::setLastLoginServer(1);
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
}

TEST_F(LoginLayerTest, RemindsThePlayerOfStaminaAndFights) {
    constexpr int64_t HOUR = 3600, DAY = 24 * HOUR, MIDNIGHT = 1'400'025'600;
    auto remindersAt = [&](double hour, int64_t stamina) {
        auto* phone = takePhone();
        Record::setString("LocalMsg_Scheduled", "");
        engine::clock::setDeviceTime(MIDNIGHT + static_cast<int64_t>(hour * HOUR));
        playerInfo::setActionPoint(stamina);
        loginLayer::startPushTip();
        std::vector<int64_t> delays;
        for (const std::string& call : phone->calls)
            if (std::smatch delay; std::regex_search(call, delay, std::regex("delay=(\\d+)")))
                delays.push_back(std::stoll(delay[1]));
        return delays;
    };
    constexpr int64_t LATE_MINUTES = 5 * 60; // fights are told of five minutes before
    EXPECT_THAT(remindersAt(13, 200),
                ElementsAre(DAY - LATE_MINUTES, 2 * DAY - LATE_MINUTES, 3 * DAY - LATE_MINUTES, 6 * HOUR - LATE_MINUTES,
                            DAY + 6 * HOUR - LATE_MINUTES, 2 * DAY + 6 * HOUR - LATE_MINUTES, 7 * HOUR - LATE_MINUTES,
                            DAY + 7 * HOUR - LATE_MINUTES, 2 * DAY + 7 * HOUR - LATE_MINUTES));

    Record::setBool("Push_BossFight", false);
    Record::setBool("Push_CampFight", false);
    EXPECT_THAT(remindersAt(21, 190), ElementsAre(12 * HOUR)); // not at night
    EXPECT_THAT(remindersAt(10, 180), ElementsAre(2 * HOUR));
    EXPECT_THAT(remindersAt(10, 0), ElementsAre(23 * HOUR));
    Record::setBool("Push_FullOfEnergy", false);
    EXPECT_THAT(remindersAt(10, 0), ElementsAre());
}

} // namespace
