// The stores whose phone side logs the player in: each from its first screen into the city.
#include "base/net/homeServer.h"
#include "client/channels/noInterface/uqInterface.h"
#include "client/start/channelLogins/atStore.h"
#include "native/ClientManager.h"

using native::phone::Fields;
using testing::IsSupersetOf;

namespace {

using PhoneChannels = AtStore;

const std::string GAME = "com/kestrune/Morvessa2/";
const std::string MAIN = GAME + "Morvessa2.showLogin";

TEST_F(PhoneChannels, LeadIntoTheCityOnAndroid) {
    const std::string uq = R"({"status": "1", "userId": "91", "token": "t"})";
    const struct {
        const char* store;
        std::string method, answer, asked;
    } cases[] = {
        {"JT", GAME + "jentel/GameAction.showLogin", "84", "25 84 "},
        {"GW", MAIN, R"({"status": "1", "params": "{\"mid\": \"88\", \"token\": \"t\"}"})", "31 88 t"},
        {"UQ", MAIN, uq, "10 91 " + uq},
        {"XC", MAIN, "86", "34 86 "},
        {"VELT", GAME + "velt/GameAction.showLogin", "83", "24 83 "},
        {"LUP", GAME + "lupex/GameAction.showLogin", "82", "22 82 "},
        {"OBRIX", MAIN, R"({"status": "1", "uid": "90", "token": "t90"})", "35 90 t90"},
        {"NQ", MAIN, R"({"status": "1", "params": "{\"uin\": \"89\", \"sessionId\": \"s\"}"})", "10 89 s"},
        {"YB", MAIN, R"({"status": "1", "params": "{\"sid\": 87}"})", "32 87 "},
        {"PZ", GAME + "pz/GameAction.pzSdkInit", "85", "29 85 "},
        {"VX", GAME + "platorb/PlatOrbSdk.login", "{loginuin = 81, sessionid = 's-81'}", "10 81 s-81"},
        {"FE", GAME + "fe/GameAction.showLogin", "t93", "23 t93 "},
    };
    for (const auto& [store, method, answer, asked] : cases) {
        SCOPED_TRACE(store);
        phoneAnswers(method, answer);
        open(store);
        EXPECT_EQ(askedForServers(), asked);
        enterCity();
    }
}

TEST_F(PhoneChannels, LeadIntoTheCityOnIos) {
    const struct {
        const char *store, *method;
        Fields answer;
        const char* asked;
    } cases[] = {
        {"VX", "LoginTest.login", {{"loginuin", "81"}, {"sessionid", "s"}}, "10 81 s"},
        {"RJ", "RJInterface.login", {{"userid", "rj"}, {"token", "t"}}, "17 rj t"},
        {"BQMUD", "UDInterface.login", {{"userid", "7"}, {"name", "puspa"}, {"token", "t2"}}, "10 ios t2"},
        {"BQMEL",
         "ELInterface.showLogin",
         {{"", R"({"status": "1", "params": {"uin": "77", "sessionId": "s77"}})"}},
         "10 77 s77"},
    };
    for (const auto& [store, method, answer, asked] : cases) {
        SCOPED_TRACE(store);
        phoneAnswers(method, answer);
        open(store, {{"platform", "iphone"}});
        EXPECT_EQ(askedForServers(), asked);
        enterCity();
    }
}

TEST_F(PhoneChannels, OfPublisherBqmShareOneAnswer) {
    const std::string shown = "Morvessa2.showLogin", done = "Morvessa2.doLogin";
    const std::pair<const char*, std::string> cases[] = {
        {"BQMGW", shown}, {"BQMRT", shown},  {"BQMHV", done},  {"BQMLUP", done}, {"BQMPZ", shown},  {"BQMKC", shown},
        {"BQMWM", shown}, {"BQMFA", shown},  {"BQMNE", shown}, {"BQMSAV", done}, {"BQMMIR", done},  {"BQMGI", done},
        {"BQMPU", shown}, {"BQMHVA", shown}, {"BQMOW", shown}, {"BQMYB", done},  {"BQMTIX", shown}, {"DOV", shown}};
    for (const auto& [store, method] : cases) {
        SCOPED_TRACE(store);
        phoneAnswers(GAME + method, R"({"status": "1", "params": {"uin": 77, "sessionId": "s77"}})");
        open(store);
        EXPECT_EQ(askedForServers(), "10 77 s77");
        phoneAnswers(GAME + method, "");
    }
    phoneAnswers(GAME + "Morvessa2.accountLogin", R"({"userName": "puspa", "sessionId": "s92"})");
    open("BQM");
    EXPECT_EQ(askedForServers(), "10 puspa s92");
    enterCity();
}

// The publisher's id goes to his storefronts, too, but not a short one, nor in one of the stores.
TEST_F(PhoneChannels, OfPublisherBqmKeepThePublishersId) {
    const struct {
        const char *store, *uin, *provider;
    } cases[] = {{"BQMGW", "7", ""}, {"BQMGW", "77", "77"}, {"BQMKC", "78", "77"}};
    for (const auto& [store, uin, provider] : cases) {
        SCOPED_TRACE(uin);
        player.server.answer(kServerListPacketID, [](auto&) { return localserver::Replies{}; });
        phoneAnswers(MAIN, R"({"status": "1", "params": {"sessionId": "s", "uin": ")" + std::string(uin) + "\"}}");
        open(store);
        askedForServers();
        EXPECT_EQ(identity::applicant().serviceProvidersId, provider);
    }
}

// By the button that leads into the game or, where the screen has none, by the message.
TEST_F(PhoneChannels, AskAgainAfterARefusal) {
    const struct {
        const char* store;
        std::string method, refusal, answer;
        bool hasButton;
    } cases[] = {
        {"JT", GAME + "jentel/GameAction.showLogin", "", "84", true},
        {"GW", MAIN, R"({"status": "0"})", R"({"status": "1", "params": "{\"mid\": \"88\", \"token\": \"t\"}"})", true},
        {"BQMGW", MAIN, R"({"status": 1, "params": {"uin": "77", "sessionId": "s"}})",
         R"({"status": "1", "params": {"uin": "77", "sessionId": "s"}})", true},
        {"VX", GAME + "platorb/PlatOrbSdk.login", "os.exit()", "{loginuin = 81, sessionid = 's-81'}", false},
        {"DOV", MAIN, "", R"({"status": "1", "params": {"uin": "77", "sessionId": "s"}})", false},
    };
    for (const auto& [store, method, refusal, answer, hasButton] : cases) {
        SCOPED_TRACE(store);
        identity::applicant() = {};
        phoneAnswers(method, refusal);
        open(store);
        player.until(text("IDS_SERVER_ERROR"));
        player.wait(3); // a notice has gone by then
        EXPECT_TRUE(player.sent(kServerListPacketID).empty());
        phoneAnswers(method, answer);
        player.tap(hasButton ? picture("enterGame_upSkin.png") : Target(text("IDS_CONFIRM")));
        enterCity();
    }
}

TEST_F(PhoneChannels, AskAgainWhenTheGameServerKnowsNobody) {
    for (const auto& [store, method, hasButton] :
         {std::tuple("JT", "jentel/GameAction.showLogin", true), {"VX", "platorb/PlatOrbSdk.login", false}}) {
        SCOPED_TRACE(store);
        phoneAnswers(GAME + method, "{loginuin = 81, sessionid = 's-81'}");
        player.server.answer(kServerListPacketID, [](auto&) { return localserver::serverList({.result = 0}); });
        open(store);
        player.until(text("IDS_PASSWORD_ERROR"));
        player.wait(3);
        player.server.answer(kServerListPacketID, [](auto&) {
            return localserver::serverList({.servers = {{.id = 4, .name = "Kota Melaka"}}});
        });
        player.tap(hasButton ? picture("enterGame_upSkin.png") : Target(text("IDS_CONFIRM")));
        player.until(picture("btnClose_upSkin.png"));
        player.tap(picture("btnClose_upSkin.png")); // not on any of them
        if (!hasButton)
            player.tap(text("IDS_CONFIRM"));
        else
            player.tap(text("Account_Other"));
        enterCity();
    }
}

// A new player of this store is sent to a server at once.
TEST_F(PhoneChannels, LetThePlayerChooseWhenTheirOwnChoiceOfAServerLeadsNowhere) {
    phoneAnswers(MAIN, R"({"status": "1", "params": {"uin": "77", "sessionId": "s"}})");
    player.server.answer(kServerListPacketID, [](auto&) {
        return localserver::serverList({.servers = {{.id = 4, .name = "Kota Melaka", .isNew = 1}}});
    });
    player.server.answer(kLoginPacketID, [](auto&) { return localserver::Replies{}; });
    open("DOV");
    player.until(text("IDS_NO_ANSWER"), 40);
    player.save("dov-silent");
    player.wait(3);
    player.server.answer(kLoginPacketID, [](auto&) { return localserver::loginReply(1); });
    player.tap("Kota Melaka"); // now he chooses
    player.until("Wira Malam");
}

// The player may have closed the phone's window, which tells nobody.
TEST_F(PhoneChannels, OfferToAskASilentPhoneAgain) {
    for (const auto& [store, hasButton] : {std::pair("VELT", true), {"RJ", false}}) {
        SCOPED_TRACE(store);
        identity::applicant() = {};
        open(store);
        const Target again = hasButton ? picture("enterGame_upSkin.png") : Target(text("IDS_CONFIRM"));
        player.wait(25);
        EXPECT_FALSE(player.sees(again));
        player.until(again);
        player.wait(3);
        const size_t asked = phone->calls.size();
        player.tap(again);
        player.wait(0.5);
        EXPECT_EQ(phone->calls.size(), asked + 1);
    }
    player.until(text("IDS_CONFIRM"), 40);
    player.server.answer(kServerListPacketID, [](auto&) { return localserver::Replies{}; });
    identity::accept("rj", "t"); // so late, and then the servers don't come
    player.wait(1);
    EXPECT_FALSE(player.sees(text("IDS_CONFIRM")));
    player.until(text("IDS_CONFIRM"), 40);
}

TEST_F(PhoneChannels, EnterTheServerThatWasUsedLast) {
    phoneAnswers(GAME + "jentel/GameAction.showLogin", "84");
    open("JT");
    player.until(picture("btnClose_upSkin.png"));
    player.tap(picture("btnClose_upSkin.png"));
    player.until("Kota Melaka");
    player.wait(2);
    player.tapQuickly(picture("enterGame_upSkin.png"), 3); // only the first one counts
    player.until("Wira Malam");
    EXPECT_EQ(player.sent(kLoginPacketID).size(), 1U);
}

// A maintenance ends while the player waits. The list has named him otherwise than the phone has.
TEST_F(PhoneChannels, ShowTheServersAsTheyAreByNow) {
    auto listIs = [this](int64_t running) {
        player.server.answer(kServerListPacketID, [running](auto&) {
            return localserver::serverList(
                {.servers = {{.id = 4, .name = "Kota Melaka", .running = running}}, .last = 4});
        });
    };
    phoneAnswers(GAME + "Morvessa2.doLogin", R"({"status": "1", "params": {"uin": 77, "sessionId": "s77"}})");
    listIs(0);
    open("BQMLUP");
    for (int64_t running : {0, 1}) {
        player.until(picture("maintainance.png"));
        player.tap(picture("btnClose_upSkin.png"));
        player.wait(2);
        listIs(running);
        player.server.forgetReceived();
        player.tap(picture("enterGame_upSkin.png"));
        EXPECT_EQ(askedForServers(), "10 77 s77");
        EXPECT_TRUE(player.sent(kLoginPacketID).empty());
    }
    enterCity();
}

TEST_F(PhoneChannels, WaitForTheListOfServersOnASlowLine) {
    player.server.answer(kServerListPacketID, [](auto&) { return localserver::Replies{}; });
    phoneAnswers(GAME + "jentel/GameAction.showLogin", "84");
    open("JT");
    askedForServers();
    player.wait(2);
    const size_t calls = phone->calls.size();
    player.tap(picture("enterGame_upSkin.png"));
    player.until(text("Loading_ServerList_Label"));
    player.server.push(localserver::serverList({.servers = {{.id = 4, .name = "Kota Melaka"}}}));
    enterCity();
    EXPECT_EQ(phone->calls.size(), calls); // it has named him already
    EXPECT_EQ(player.sent(kServerListPacketID).size(), 1U);
}

TEST_F(PhoneChannels, WaitForALateConnection) {
    open("JT");
    native::ClientManager::shared().getClient()->Stop();
    identity::acceptWithoutPassword("84");
    player.wait(2);
    player.tap(picture("enterGame_upSkin.png"));
    EXPECT_TRUE(player.sees(text("Loading_ServerList_Label")));
    homeServer::reconnect();
    enterCity();
}

// The last one has been merged. It is the only one that some of these screens lead to, also for who has never played.
TEST_F(PhoneChannels, ShowTheListAgainWhenTheServerThatWasUsedLastIsDown) {
    phoneAnswers(MAIN, R"({"status": "1", "params": "{\"sid\": 87}"})");
    for (int64_t last : {4, 0}) {
        SCOPED_TRACE(last);
        player.server.answer(kServerListPacketID, [last](auto&) {
            return localserver::serverList(
                {.servers = {{.id = 4, .name = "Kota Melaka", .merged = 1}}, .recent = {4}, .last = last});
        });
        open("YB");
        player.tap(picture("btnClose_upSkin.png"));
        player.wait(2);
        player.server.answer(kLoginPacketID, [](auto&) { return localserver::Replies{}; });
        const engine::Rect button = player.find(picture("enterGame_upSkin.png"))->boxOnScreen();
        for (int taps = 0; taps < 2; ++taps) {
            player.tap({button.x + 10, button.y + 10});
            player.wait(3);
            EXPECT_TRUE(player.sees(picture("loading.png")));
        }
        ASSERT_EQ(player.sent(kLoginPacketID).size(), 1U);
        EXPECT_EQ(fieldsOf(player.sent(kLoginPacketID)[0], "ss112"), "87 session-of-the-local-server 1 0 4");

        player.until(text("IDS_NO_ANSWER"), 40);
        player.wait(3);
        player.tap(picture("enterGame_upSkin.png"));
        player.wait(3);
        EXPECT_EQ(player.sent(kLoginPacketID).size(), 1U); // he chooses
        player.server.answer(kLoginPacketID, [](auto&) { return localserver::loginReply(1); });
        enterCity();
    }
}

// Nobody plays as half of him.
TEST_F(PhoneChannels, MayNameAnotherAccountInTheGame) {
    native::phone::Reply name;
    phone->answer(GAME + "jentel/GameAction.showLogin", [&](const native::phone::Call& call) {
        name = std::get<native::phone::Reply>(call.arguments.back());
        name("84");
    });
    open("JT");
    enterCity();
    player.tap(text("IDS_CONFIRM")); // what is new in this version
    auto goesOnAs84 = [&] {
        player.until([&] { return !player.sent(kEnterSceneID).empty(); });
        EXPECT_EQ(fieldsOf(player.sent(kResetConnectionID).back(), "44s"), "7 77 JT@@84");
        EXPECT_EQ(playerInfo::getLoginUID(), "84");
        player.until("Lela");
    };
    auto openList = [&] {
        player.server.forgetReceived();
        name("85");
        player.until(picture("btnClose_upSkin.png"));
    };
    openList();
    player.save("jt-another-account");
    player.tap(picture("btnClose_upSkin.png"));
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    goesOnAs84();

    openList();
    const auto servers = localserver::preparedAnswers().at(kServerListPacketID);
    player.server.answer(kServerListPacketID, [](auto&) { return localserver::serverList({.result = 0}); });
    name("86");
    player.until(text("IDS_PASSWORD_ERROR"));
    player.wait(3);                                            // the message has gone
    EXPECT_FALSE(player.sees(picture("btnClose_upSkin.png"))); // nobody's list
    player.server.answer(kServerListPacketID, servers);

    openList();
    player.server.answer(kLoginPacketID, [](auto&) { return localserver::loginReply(5); });
    player.tap("Kota Melaka");
    player.until(text("IDS_SERVER_NOT_OPEN"));
    player.wait(3);
    player.tap(picture("btnClose_upSkin.png"));
    goesOnAs84();

    openList();
    player.server.answer(kLoginPacketID, [](auto&) { return localserver::loginReply(1); });
    player.server.answer(kPlayerDataID, [](auto&) { return localserver::Replies{}; });
    player.tap("Kota Melaka");
    player.until([&] { return !player.sent(kPlayerDataID).empty(); });
    player.server.answer(kPlayerDataID, localserver::preparedAnswers().at(kPlayerDataID));
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return !player.sent(kEnterSceneID).empty(); });
    EXPECT_EQ(fieldsOf(player.sent(kResetConnectionID).back(), "44s"), "7 77 JT@@85");
    EXPECT_EQ(playerInfo::getLoginUID(), "85");
}

TEST_F(PhoneChannels, SayWhyTheGameServerRefuses) {
    const struct {
        const char *store, *method;
        int64_t result;
        const char* why; // none: nothing is said
    } cases[] = {{"JT", "jentel/GameAction.showLogin", 0, "IDS_PASSWORD_ERROR"},
                 {"LUP", "lupex/GameAction.showLogin", 0, nullptr},
                 {"LUP", "lupex/GameAction.showLogin", 5, "IDS_SERVER_NOT_OPEN"}};
    for (const auto& [store, method, result, why] : cases) {
        SCOPED_TRACE(store);
        player.server.answer(kLoginPacketID, [result](auto&) { return localserver::loginReply(result); });
        phoneAnswers(GAME + method, "84");
        open(store);
        player.until(picture("btnClose_upSkin.png"));
        player.tap("Kota Melaka");
        auto isAnswered = [&](size_t times) {
            return player.sent(kLoginPacketID).size() == times && !player.sees(picture("loading.png"));
        };
        player.until([&] { return isAnswered(1); });
        EXPECT_EQ(player.sees(text("IDS_PASSWORD_ERROR")) || player.sees(text("IDS_SERVER_NOT_OPEN")), why != nullptr);
        EXPECT_TRUE(!why || player.sees(text(why)));
        player.wait(3);
        player.tap(picture("btnClose_upSkin.png"));
        player.wait(2);
        player.tap(picture("enterGame_upSkin.png"));
        if (result == 0) // the phone names him again, with a session that may be good
            player.until(picture("btnClose_upSkin.png"));
        else
            player.until([&] { return isAnswered(2); }, 5);
    }
}

TEST_F(PhoneChannels, CountTheirPlayersInOneStore) {
    phoneAnswers(MAIN, R"({"status": "1", "userId": "91"})");
    open("UQ");
    enterCity();
    uqInterface::statisticsEnterGame();
    const int64_t next = playerInfo::getExpLevel() + 1;
    player.server.push(
        localserver::Reply(kUpdatePlayerLevelID).u16(playerInfo::getPlayerTempID()).u32(0).u16(next).u32(9));
    player.until([=] { return playerInfo::getExpLevel() == next; });
    uqInterface::statisticsExitGame();
    const std::string level = std::to_string(next);
    EXPECT_THAT(phone->calls, IsSupersetOf({GAME + "Morvessa2.goInServer(4)", GAME + "Morvessa2.goInGame(4)",
                                            GAME + "Morvessa2.userRoleInfo(4, Wira Malam, " + level + ")",
                                            GAME + "Morvessa2.goLogout(4)"}));
}

} // namespace
