// The list of servers: what it shows, and the road from a choice to the login on the chosen one.
#include "base/common/GlobalConfig.h"
#include "base/net/LoginRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "client/channels/noInterface/ruvInterface.h"
#include "client/start/login/areaSelectionLayer.h"
#include "client/start/login/atLogin.h"
#include "engine/clock.h"
#include "support/phone.h"

using namespace localserver;
using testing::ElementsAre;

namespace {

constexpr const char* SESSION = "session-of-the-local-server";
const ServerList ELSEWHERE{.servers = {{.id = 5, .name = "Bukit Bendera", .zone = 7}}};

class ServerListTest : public AtLogin {
  protected:
    void openList() {
        player.tap(picture("serverList_overSkin.png"));
        player.until(picture("allServerTitle.png"));
    }
    void openList(const ServerList& list) {
        player.server.answer(kServerListPacketID, [list](BuffPacket&) { return serverList(list); });
        openList();
    }
    void expectRefusal(const Target& server, const char* why) {
        player.server.forgetReceived();
        player.tap(server);
        player.until(text(why));
        EXPECT_TRUE(player.sees(picture("allServerTitle.png")));
        EXPECT_TRUE(player.sent(kServerChoosePacketID).empty());
        EXPECT_TRUE(player.sent(kLoginPacketID).empty());
        player.tap(text(why));
        player.wait(0.5);
    }
};

TEST_F(ServerListTest, LeadsToAnotherServer) {
    GameServer chosen; // the list sends its players to the newest one
    openList(ELSEWHERE);
    EXPECT_EQ(lastSent(kServerListPacketID, "2ss"), "666 1 ");
    player.tap("Bukit Bendera");
    player.until([&] {
        chosen.poll();
        return !chosen.received(kPlayerDataID).empty();
    });
    EXPECT_EQ(lastSent(kServerChoosePacketID, "22s"), "10 5 1");
    EXPECT_TRUE(player.sent(kLoginPacketID).empty());
    EXPECT_EQ(lastSentTo(chosen, kLoginPacketID, "ss112"), std::string("BQMPZ@@1 ") + SESSION + " 1 0 0");
    EXPECT_EQ(player.server.connections(), 0U);
    EXPECT_EQ(GLOBAL_CONFIG.whole("TimeZone"), 7);
    EXPECT_EQ(playerInfo::getOriginalServerID(), 5);
    player.until([&] {
        chosen.poll();
        return player.sees("Wira Malam");
    });
}

TEST_F(ServerListTest, IsThereAgainWhenTheChosenServerStaysAway) {
    GameServer chosen;
    chosen.setRefusing(true);
    openList();
    player.tap("Bukit Bendera");
    for (int tries = 0; tries < 2; ++tries) {
        player.until(text("IDS_SERVER_EXCEPTION"));
        player.tap(text("IDS_CONFIRM"));
    }
    player.until([&] { return player.server.connections() == 1; });
    player.server.forgetReceived();
    player.tap("Rimba Belum");
    player.until([&] { return !player.sent(kServerChoosePacketID).empty(); });
}

TEST_F(ServerListTest, LeavesTheFormItsOwnServerAfterARefusal) {
    GameServer chosen;
    chosen.answer(kLoginPacketID, [](BuffPacket&) { return loginReply(5); });
    for (size_t times = 1; times <= 2; ++times) {
        openList(ELSEWHERE);
        EXPECT_EQ(player.sent(kServerListPacketID).size(), times);
        player.tap("Bukit Bendera");
        player.until([&] {
            chosen.poll();
            return player.sees(text("IDS_SERVER_NOT_OPEN"));
        });
        player.wait(3); // the message has gone
        player.tap(picture("btnClose_upSkin.png"));
    }
    login("saya", "rahsia");
    player.until([&] { return !player.sent(kLoginPacketID).empty(); });
}

TEST_F(ServerListTest, GoesToTheLastServerWithoutAQuestion) {
    openList({.servers = {{.id = 1, .name = "Ledang"}, {.id = 4, .name = "Melaka", .merged = 1}}, .last = 4});
    player.tap("Melaka");
    player.until("Wira Malam");
    EXPECT_TRUE(player.sent(kServerChoosePacketID).empty());
    EXPECT_EQ(lastSent(kLoginPacketID, "ss112"), std::string("BQMPZ@@1 ") + SESSION + " 1 0 4"); // it was merged
    EXPECT_EQ(GLOBAL_CONFIG.whole("TimeZone"), 0) << "the local server's days are those of UTC";
}

TEST_F(ServerListTest, ShowsTheNewestFirstAndTheTestServerLast) {
    openList({.servers = {{.id = 5, .name = "Lima"}, {.id = 999, .name = "Ujian"}, {.id = 2, .name = "Dua"}},
              .recent = {77, 2}});
    std::vector<std::string> names;
    for (const std::string& shown : player.texts())
        if (shown == "Lima" || shown == "Ujian" || shown == "Dua")
            names.push_back(shown);
    // First those used lately: of a server that is gone, the last of the list takes the place.
    EXPECT_THAT(names, ElementsAre("Lima", "Dua", "Lima", "Dua", "Ujian"));
}

TEST_F(ServerListTest, OpensOnceForATwofoldTap) {
    player.server.answer(kServerListPacketID, [](BuffPacket&) {
        auto list = serverList({.servers = {{.id = 1, .name = "Ledang"}}});
        return Replies{list, list};
    });
    openList();
    player.wait(0.5);
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_FALSE(player.sees(picture("allServerTitle.png")));
}

TEST_F(ServerListTest, RefusesClosedServers) {
    openList();
    expectRefusal("Tasik Chini", "IDS_CURRENT_FULL_HOUSE");
    player.tap("Pulau Tioman"); // under maintenance: its button is off
    player.wait(0.5);
    EXPECT_TRUE(player.sent(kServerChoosePacketID).empty());
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_FALSE(player.sees(picture("allServerTitle.png")));

    // One store says why, with a text of ours where the server has none.
    STORE = "RUV";
    openList({.servers = {{.id = 3, .name = "Tioman", .running = 0}}, .recent = {3}});
    auto box = player.find("Tioman")->boxOnScreen(), title = player.find(picture("lastServerTitle.png"))->boxOnScreen();
    expectRefusal({box.x + 10, title.y - 40}, "IDS_SERVER_MAINTENANCE"); // among those used lately
}

TEST_F(ServerListTest, TellsOfAServerThatIsStillToOpen) {
    LoginRequestHandler::SendHeartbeatPacket();
    int64_t opening = engine::clock::deviceSeconds() + 10;
    openList(
        {.servers = {{.id = 1, .name = "Ledang"}, {.id = 7, .name = "Jerai", .opens = opening}}, .recent = {1, 7}});
    EXPECT_TRUE(player.sees("akan dibuka 2014-05-1"));
    auto texts = player.texts();
    EXPECT_EQ(std::count(texts.begin(), texts.end(), "Ledang"), 2); // the row of recent ones has room for one
    player.server.forgetReceived();
    player.tap(picture("new_upSkin.png"));
    player.until(text("IDS_SERVER_NOT_OPEN"));
    EXPECT_TRUE(player.sent(kServerChoosePacketID).empty());
    player.wait(10);
    player.tap(picture("new_upSkin.png"));
    player.until("Wira Malam");
}

TEST_F(ServerListTest, LeavesTheRefusalToAServerWhoseClockIsUnknown) {
    player.server.answer(kHeartbeatID, [](BuffPacket&) { return Replies{}; }); // before somebody is let in
    const int64_t opened = engine::clock::deviceSeconds() - 3600;
    engine::clock::setDeviceTime(engine::clock::deviceTime() - 86400); // the phone's date is wrong
    openList({.servers = {{.id = 7, .name = "Jerai", .opens = opened}}});
    player.tap(picture("new_upSkin.png"));
    player.until("Wira Malam");
}

TEST_F(ServerListTest, GivesTheFormBackAfterARefusal) {
    struct {
        int64_t result;
        const char* why;
    } cases[] = {{0, "IDS_PASSWORD_ERROR"}, {2, "WEX_Login_Tip11"}};
    for (const auto& [result, why] : cases) {
        player.server.answer(kServerListPacketID,
                             [result](BuffPacket&) { return Reply(kServerListPacketID).u8(result).text("").u16(0); });
        player.tap(picture("serverList_overSkin.png"));
        player.until(text(why));
        EXPECT_TRUE(player.sees(text("IDS_ACCOUNT_NAME")));
        EXPECT_TRUE(areaSelectionLayer::getTotalServerArr().empty());
        player.tap(text(why));
        player.wait(0.5);
    }
}

// The phone shell of one store brings a list of its own. The player's clock stands at 0:53.
TEST_F(ServerListTest, TakesTheListOfTheShell) {
    STORE = "RUV";
    ruvInterface::setNetCallBackStatus(true);
    ruvInterface::setNewServerList(R"({"Update": {"TimeZone": "8", "startTime": "", "endTime": ""}, "serverList": [
        {"id": 9, "name": "Sembilan", "status": "1", "startTime": "2014-01-01 00:00:00"},
        {"id": "4", "name": "Empat", "status": 0, "startTime": "2014-5-14 0:30:00", "endTime": "2014-05-14 01:00:00",
         "notice": "Hingga jam satu"},
        {"id": 6, "name": "Enam", "status": 1, "isFire": 1, "startTime": "2014-01-01 00:00:00"}]})");
    openList({.servers = {{.id = 1, .name = "Satu"}}});
    auto texts = player.texts();
    std::erase_if(texts, [](const std::string& shown) { return shown.size() < 4 || shown.size() > 8; });
    EXPECT_THAT(texts, ElementsAre("Enam", "Empat", "Sembilan")); // in its order, the last one first
    EXPECT_EQ(GLOBAL_CONFIG.whole("TimeZone"), 8);
    player.tap("Empat");
    player.until("Hingga jam satu");
    EXPECT_TRUE(player.sent(kServerChoosePacketID).empty());
    player.takeErrors();

    ruvInterface::setNewServerList("{");
    areaSelectionLayer::getServerListData();
    EXPECT_EQ(areaSelectionLayer::getTotalServerArr().size(), 3U);
}

// One store sends new accounts to a new server by itself, where there is one with room.
TEST_F(ServerListTest, ChoosesByItselfForOneStore) {
    STORE = "DOV";
    openList({.servers = {{.id = 1, .name = "Lama"}, {.id = 2, .name = "Penuh", .isNew = 1, .isFull = 1}}});
    player.tap(picture("btnClose_upSkin.png"));
    player.server.answer(kServerListPacketID, [](BuffPacket&) {
        return serverList({.servers = {{.id = 1, .name = "Lama"}, {.id = 2, .name = "Baharu", .isNew = 1}}});
    });
    player.tap(picture("serverList_overSkin.png"));
    player.until("Wira Malam");
    EXPECT_EQ(lastSent(kServerChoosePacketID, "22"), "10 2");
}

// The account is 1234 on the channel's side. Some publishers go on with that, and some count the logins.
TEST_F(ServerListTest, GoesOnWithThePublishersId) {
    struct {
        const char *store, *parentStore, *login, *provider, *told;
    } cases[] = {{"NO", "", "BQMPZ@@1", "", ""},
                 {"BQM", "", "BQMPZ@@1", "1234", ""},
                 {"BQMEL", "", "1234", "1234", ""},
                 {"NO", "MBQM", "1234", "", ""},
                 {"NO", "DOV", "BQMPZ@@1", "", "VKInterface.AFEvent(name=login, value=1234)"},
                 {"NO", "P-Vesk", "BQMPZ@@1", "", "FacebookInterface.AFEvent(name=login, value=1234)"}};
    for (const auto& [store, parentStore, login, provider, told] : cases) {
        auto* phone = takePhone();
        STORE = store;
        GLOBAL_CONFIG.set("PARENTSTORE", parentStore);
        identity::applicant() = {};
        openList();
        EXPECT_EQ(identity::applicant().uid, login) << store << parentStore;
        EXPECT_EQ(identity::applicant().serviceProvidersId, provider) << store << parentStore;
        EXPECT_EQ(phone->calls.empty() ? "" : phone->calls.back(), told);
        player.tap(picture("btnClose_upSkin.png"));
    }
}

TEST_F(ServerListTest, NamesAccountsAsThePublisherWants) {
    struct {
        const char *parentStore, *uid, *toList, *toLogin;
    } cases[] = {{"", "NO@@1234", "1234", "NO@@1234"},
                 {"", "1234", "1234", "1234"},
                 {"DOV", "1234", "1234", "NO@@1234"},
                 {"DOV", "NO@@1234", "1234", "NO@@1234"}};
    for (const auto& [parentStore, uid, toList, toLogin] : cases) {
        player.server.forgetReceived();
        GLOBAL_CONFIG.set("PARENTSTORE", parentStore);
        LoginRequestHandler::sendRequestServerListPacket(10);
        LoginRequestHandler::sendChooseServerPacket(10, 3, uid);
        LoginRequestHandler::SendLoginPacket(uid, "rahsia");
        player.until([&] { return !player.sent(kLoginPacketID).empty(); });
        EXPECT_EQ(lastSent(kRequestServerListID, "2"), "10");
        EXPECT_EQ(lastSent(kServerChoosePacketID, "22s"), std::string("10 3 ") + toList);
        EXPECT_EQ(lastSent(kLoginPacketID, "ss112"), std::string(toLogin) + " rahsia 1 0 0");
    }
}

} // namespace
