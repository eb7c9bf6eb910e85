// What the phones' logins make of a broken answer, a lost connection and another account. phoneChannels_test.cpp has
// the good answer of each channel.
#include "base/common/GlobalConfig.h"
#include "base/net/NetPacketID.h"
#include "client/start/channelLogins/loginStarters.h"
#include "client/start/channelLogins/ruvAccounts.h"
#include "client/start/login/atLogin.h"
#include "client/start/login/registerLayer.h"
#include "native/ClientManager.h"
#include "support/phone.h"

using namespace localserver;
using native::phone::Platform;

namespace {

class LoginStartersTest : public AtLogin {
  protected:
    native::phone::ScriptedShell* phone = takePhone();

    LoginStartersTest() { PLATFORM = static_cast<int64_t>(Platform::Android); }

    void answer(const std::string& classAndMethod, const std::string& text) {
        phone->answer(classAndMethod, [text](const native::phone::Call& call) {
            std::get<native::phone::Reply>(call.arguments.at(0))(text);
        });
    }
    static bool isConnected() { return native::ClientManager::shared().getClient()->IsConnected(); }
};

constexpr const char* MAIN = "com/kestrune/Morvessa2/Morvessa2.showLogin";

TEST_F(LoginStartersTest, RefuseABrokenAnswer) {
    struct {
        void (*start)();
        std::string method, answer;
    } cases[] = {{loginLayer::sourceType, "com/kestrune/Morvessa2/platorb/PlatOrbSdk.login", "os.exit()"},
                 {loginLayer::sourceType, "com/kestrune/Morvessa2/platorb/PlatOrbSdk.login", "{loginuin = 81}"},
                 {loginLayer::sourceLUPType, "com/kestrune/Morvessa2/lupex/GameAction.showLogin", ""},
                 {loginLayer::sourceLUPType, "com/kestrune/Morvessa2/lupex/GameAction.showLogin", "0"}, // nobody
                 {loginLayer::sourceGWType, MAIN, R"({"status": "1", "params": "{\"mid\": \"88\"}"})"},
                 {loginLayer::sourceNQType, MAIN, R"({"status": "1"})"},
                 {loginLayer::sourceOXType, MAIN, R"({"status": "0", "uid": "90", "token": "t90"})"},
                 {loginLayer::sourceUQType, MAIN, R"({"status": "1", "userId": )"},
                 {loginLayer::sourceBQMType, "com/kestrune/Morvessa2/Morvessa2.accountLogin", "[]"},
                 {loginLayer::sourceRUVType, "com/ruv/morvessa/ruv/GameAction.showLogin", R"({"loginType": 2})"}};
    identity::applicant() = {.uid = "7", .password = "known"};
    for (const auto& [start, method, reply] : cases) {
        answer(method, reply);
        start();
        player.until(text("IDS_SERVER_ERROR"));
        player.tap(text("IDS_SERVER_ERROR"));
        player.wait(0.5);
        EXPECT_EQ(identity::applicant().uid + identity::applicant().password, "7known") << reply;
        EXPECT_EQ(playerInfo::getAccountLoginType(), 0);
    }
    EXPECT_TRUE(player.sent(kServerListPacketID).empty());
}

TEST_F(LoginStartersTest, WaitForTheConnection) {
    player.server.setRefusing(true);
    player.server.dropConnections();
    player.until([] { return !isConnected(); });
    answer("com/kestrune/Morvessa2/lupex/GameAction.showLogin", "82");
    loginLayer::sourceLUPType();
    player.wait(0.5);
    loginLayer::sourceLUPType(); // tapped again
    player.wait(0.5);
    player.server.setRefusing(false);
    for (int connections = 0; connections < 2; ++connections) {
        native::ClientManager::shared().getClient()->ReconnectServer();
        player.until([] { return isConnected(); });
        player.wait(0.5);
        EXPECT_EQ(player.sent(kServerListPacketID).size(), 1U);
        player.server.dropConnections();
        player.until([] { return !isConnected(); });
    }
}

TEST_F(LoginStartersTest, AskForANewStartWhenTheAccountChangesInTheGame) {
    answer("com/kestrune/Morvessa2/platorb/PlatOrbSdk.login", "{loginuin=81, sessionid='s'}");
    registerLayer::initAndPush(); // any other scene than the login
    playerInfo::setLoginUID("VX@@81");
    loginLayer::sourceType();
    player.until([&] { return !player.sent(kServerListPacketID).empty(); });
    EXPECT_FALSE(player.sees(text("GAME_LOGOUT")));

    playerInfo::setLoginUID("7");
    loginLayer::sourceType();
    player.until(text("GAME_LOGOUT"));
    EXPECT_EQ(playerInfo::getLoginUID(), "7"); // who still plays
}

TEST_F(LoginStartersTest, TryAgainWhereTheChannelSaysNo) {
    constexpr const char* METHOD = "com/ruv/morvessa/ruv/GameAction.showLogin";
    answer(METHOD, R"({"status": "0", "msg": "Akaun dikunci"})");
    loginLayer::sourceRUVType();
    player.wait(0.9);
    EXPECT_TRUE(phone->calls.empty());
    player.until("Akaun dikunci");
    answer(METHOD, R"({"status": "1", "RUVId": "93", "accesskey": "k"})");
    player.tap(text("IDS_CONFIRM"));
    player.until(picture("allServerTitle.png"));
    EXPECT_EQ(phone->calls.size(), 2U);
}

TEST(UnserializeTest, ReadsRecordsAsData) {
    using Record = std::map<std::string, std::string>;
    struct {
        const char* text;
        Record record;
    } cases[] = {{"{sessionid = 'a b', loginuin = 12}", {{"sessionid", "a b"}, {"loginuin", "12"}}},
                 {R"( {["x"]="1"; y:true,} )", {{"x", "1"}, {"y", "true"}}},
                 {"", {}},
                 {"12", {}},
                 {"{x = 1", {}},
                 {"{x = 'a", {}},
                 {"{x = 1} os.exit()", {}},
                 {"{x = f()}", {}}};
    for (const auto& [text, record] : cases)
        EXPECT_EQ(loginLayer::unserialize(text), record) << text;
}

} // namespace
