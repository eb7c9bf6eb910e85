// The list of servers by region, which one parent store has.
#include "base/common/GlobalConfig.h"
#include "base/net/NetPacketID.h"
#include "client/start/login/atLogin.h"
#include "client/start/login/wexAreaSelectionLayer.h"

using namespace localserver;
using testing::Contains;
using testing::ElementsAre;

namespace {

class RegionalListTest : public AtLogin {
  protected:
    RegionalListTest() { GLOBAL_CONFIG.set("PARENTSTORE", "WEX"); }

    void openList(const ServerList& list) {
        player.server.answer(kServerListPacketID, [list](BuffPacket&) { return serverList(list); });
        player.tap(picture("serverList_overSkin.png"));
        player.until(picture("newServer.png"));
    }
    std::vector<std::string> servers() const {
        std::vector<std::string> names;
        for (const std::string& shown : player.texts())
            if (shown.starts_with("Pelayan-"))
                names.push_back(shown);
        return names;
    }
};

const ServerList LIST{.servers = {{.id = 0, .name = "Pelayan-0", .region = 0},
                                  {.id = 3, .name = "Pelayan-3", .region = 0, .zone = -8},
                                  {.id = 7, .name = "old", .region = 0},
                                  {.id = 7, .name = "Pelayan-7", .isNew = 1, .region = 0, .zone = 8},
                                  {.id = 5, .name = "Pelayan-5", .isNew = 1, .isFull = 1, .region = 1},
                                  {.id = 6, .name = "Pelayan-6", .region = 2},
                                  {.id = 8, .name = "Pelayan-8", .region = 5}},
                      .recent = {8, 99, 3}};

TEST_F(RegionalListTest, ShowsTheNewestThenAll) {
    openList(LIST);
    EXPECT_THAT(servers(), ElementsAre("Pelayan-8", "Pelayan-3", "Pelayan-7", "Pelayan-5"));
    player.tap(text("Area_More_Servers"));
    EXPECT_THAT(servers(), ElementsAre("Pelayan-7", "Pelayan-3", "Pelayan-0", "Pelayan-5", "Pelayan-6"));
    EXPECT_TRUE(player.sees(picture("fireStorm.png"))); // full goes before new here

    player.tap(picture("back_upSkin.png"));
    EXPECT_FALSE(player.sees(text("IDS_ACCOUNT_NAME")));
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_TRUE(player.sees(text("IDS_ACCOUNT_NAME")));
}

TEST_F(RegionalListTest, TakesAnotherChoiceAfterARefusal) {
    openList(LIST);
    player.tap("Pelayan-5");
    player.until(text("IDS_CURRENT_FULL_HOUSE"));
    player.tap(text("IDS_CURRENT_FULL_HOUSE"));
    player.wait(0.5);
    EXPECT_TRUE(player.sent(kServerChoosePacketID).empty());

    player.server.answer(kLoginPacketID, [](BuffPacket&) { return loginReply(5); });
    player.tap("Pelayan-3");
    wexAreaSelectionLayer::onChooseServer(*wexAreaSelectionLayer::getRecentlyLoginServer(7)); // too late
    player.until(text("IDS_SERVER_NOT_OPEN"));
    EXPECT_EQ(player.sent(kServerChoosePacketID).size(), 1U);
    EXPECT_EQ(lastSent(kServerChoosePacketID, "22s"), "10 3 1234");
    player.tap(text("IDS_SERVER_NOT_OPEN"));
    player.wait(0.5);

    player.server.answer(kLoginPacketID, [](BuffPacket&) { return loginReply(1); });
    player.tap(text("Area_More_Servers"));
    player.tap("Pelayan-7");
    player.until("Wira Malam");
    EXPECT_EQ(lastSent(kServerChoosePacketID, "22s"), "10 7 1234");
    EXPECT_EQ(GLOBAL_CONFIG.whole("TimeZone"), 8); // of the one that he has come to
}

TEST_F(RegionalListTest, GoesOnOnceTheChosenServerCanBeReached) {
    GameServer chosen;
    openList(LIST);
    chosen.setRefusing(true);
    player.tap("Pelayan-3");
    player.until(text("IDS_SERVER_EXCEPTION"));
    chosen.setRefusing(false);
    player.tap(text("IDS_CONFIRM"));
    player.until([&] {
        chosen.poll();
        return player.sees("Wira Malam");
    });
}

TEST_F(RegionalListTest, TakesAnotherChoiceAfterALostConnection) {
    openList(LIST);
    loseTheConnectionOnTheWay([this] { player.tap("Pelayan-3"); }, [this] { player.tap("Pelayan-7"); });
}

TEST_F(RegionalListTest, TakesAnotherChoiceWhenTheLoginIsNotAnswered) {
    openList(LIST);
    player.server.answer(kLoginPacketID, [](BuffPacket&) { return Replies{}; });
    player.tap("Pelayan-3");
    player.wait(25);
    EXPECT_EQ(player.sent(kLoginPacketID).size(), 1U);
    EXPECT_TRUE(player.sees(picture("loading.png"))); // also once it is connected
    player.until(text("IDS_NO_ANSWER"));
    player.tap(text("IDS_NO_ANSWER"));
    player.server.answer(kLoginPacketID, [](BuffPacket&) { return loginReply(1); });
    player.tap("Pelayan-7");
    player.until("Wira Malam");
}

} // namespace
