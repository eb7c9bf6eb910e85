// The watch on the phone's network, which runs as long as the client.
#include "client/start/version/service.h"
#include "engine/app.h"

namespace {

using native::phone::Network;

class NetworkTest : public FreshInstall {
  protected:
    NetworkTest() {
        hasSeenTheFilm();
        configure({{"version", "1"}});
        start();
        player.until(isConnected);
        player.wait(1);
    }
    bool asks(const char* key) const { return player.sees(text(std::string_view(key))); }
};

TEST_F(NetworkTest, AsksOnceWhenMobileDataTakesOver) {
    phone->networkIs = Network::Mobile;
    player.wait(1.1);
    EXPECT_FALSE(asks("Loading_WifiSwitch3G_Label"));
    player.wait(1);
    EXPECT_TRUE(asks("Loading_WifiSwitch3G_Label"));
    phone->networkIs = Network::None;
    player.wait(10);
    EXPECT_FALSE(asks("IDS_SERVER_EXCEPTION")); // one question at a time
    player.tap(text("IDS_CONFIRM"));
    phone->networkIs = Network::Wifi;
    player.wait(4);
    EXPECT_FALSE(asks("Loading_WifiSwitch3G_Label"));
    player.until(isConnected);
    phone->networkIs = Network::Mobile;
    player.wait(2.1);
    EXPECT_TRUE(asks("Loading_WifiSwitch3G_Label"));
}

TEST_F(NetworkTest, WaitsFiveSecondsForALostNetwork) {
    phone->networkIs = Network::None;
    player.wait(5);
    EXPECT_FALSE(asks("IDS_SERVER_EXCEPTION"));
    player.until(text("IDS_SERVER_EXCEPTION"), 4);
}

// He may play on another phone by now, which this one would throw out.
TEST_F(NetworkTest, BringsNobodyBackWhomTheServerHasSentAway) {
    player.server.push(localserver::Reply(NetPacketID::kKickPlayerID));
    player.until(text("IDS_SERVER_EXCEPTION"));
    phone->networkIs = Network::None;
    player.wait(2);
    phone->networkIs = Network::Wifi;
    player.wait(4);
    EXPECT_FALSE(isConnected());
    player.tap(text("IDS_CONFIRM"));
    player.until(isConnected);
}

TEST_F(NetworkTest, AndroidStartsNothingWithoutANetwork) {
    phone->platformIs = native::phone::Platform::Android;
    phone->networkIs = Network::None;
    start(R"({"autoUpdate": false})");
    player.until(text("IDS_NETERROR_CONTENT"));
    EXPECT_FALSE(player.sees(text("IDS_CANCEL")));
    EXPECT_FALSE(isConnected());
    player.tap(text("IDS_CONFIRM"));
    EXPECT_TRUE(engine::isQuitting());
}

} // namespace
