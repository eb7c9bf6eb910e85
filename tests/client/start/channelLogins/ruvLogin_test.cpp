// Channel RUV, whose phone side brings the servers and the player. The game's zone is an hour ahead of the phone's,
// where it is 0:53.
#include "client/start/channelLogins/atStore.h"

using nlohmann::json;
using testing::Contains;

namespace {

class RuvLoginTest : public AtStore {
  protected:
    const std::string RUV = "com/ruv/morvessa/ruv/GameAction.";
    const json KNOWN{{"status", "1"}, {"RUVId", "93"}, {"accesskey", "k93"}, {"loginType", 2}, {"isHasBind", 0}};

    json serverOf(int id, const char* name, const json& more = {}) {
        json server{{"id", std::to_string(id)},
                    {"name", name},
                    {"ip", "127.0.0.1"},
                    {"port", player.server.port()},
                    {"status", 1},
                    {"isNew", 0},
                    {"isFire", "0"},
                    {"startTime", "2014-05-14 1:30:00"}};
        if (more.is_object())
            server.update(more);
        return server;
    }
    json configuration(const json& update = {{"TimeZone", "9"}}) {
        return {
            {"Update", update},
            {"serverList",
             {serverOf(9, "Sembilan"),
              serverOf(4, "Empat",
                       {{"isFire", 1}, {"startTime", "2014-05-14 2:15:00"}, {"endTime", "2014-05-14 4:00:00"}}),
              serverOf(6, "Enam", {{"status", "0"}, {"endTime", "2014-05-14 2:00:00"}, {"notice", "Hingga jam dua"}}),
              serverOf(5, "Lima", {{"startTime", "2014-05-14 2:30:00"}})}}};
    }
    void logIn(const json& configuration, const json& answer) {
        phoneAnswers(RUV + "showServerConfig", configuration.dump());
        phoneAnswers(RUV + "showLogin", answer.dump());
        open("RUV");
    }
    void closeList() {
        player.until(picture("btnClose_upSkin.png"));
        player.tap(picture("btnClose_upSkin.png"));
        player.wait(0.5);
    }
};

TEST_F(RuvLoginTest, ShowsTheServersOfThePublisher) {
    logIn(configuration(), KNOWN);
    EXPECT_EQ(askedForServers(), "27 93 k93");
    EXPECT_EQ(playerInfo::getAccountLoginType(), 2);
    player.until(picture("btnClose_upSkin.png"));
    EXPECT_LT(player.find("Enam")->boxOnScreen().x, player.find("Empat")->boxOnScreen().x); // the last one first
    EXPECT_TRUE(player.sees("akan dibuka 2014-05-14 02:30")); // Lima; Empat is open until its maintenance
    player.tap("Enam");
    player.until("Hingga jam dua");
    player.tap("Hingga jam dua");
    player.wait(0.5);
    player.tap("Lima"); // opens later
    player.wait(0.5);
    EXPECT_TRUE(player.sent(kServerChoosePacketID).empty());
    player.tap("Sembilan"); // has opened by the game's clock, not yet by the phone's
    player.until("Wira Malam");
}

TEST_F(RuvLoginTest, LogsNobodyInWhileAllServersAreClosed) {
    const std::string closed = "Semua pelayan ditutup";
    const json update{{"TimeZone", 9},
                      {"isMaintain", 0},
                      {"startTime", "2014-05-14 1:00:00"},
                      {"endTime", "2014-05-14 2:00:00"},
                      {"notice", closed}};
    auto with = [&](const json& more) {
        json changed = update;
        changed.update(more);
        return configuration(changed).dump();
    };
    const struct {
        std::string configuration, why; // none: the login goes on
    } cases[] = {{with({{"isMaintain", "0"}}), closed},
                 {with({{"notice", ""}}), "sedang diselenggara"},
                 {R"({"Update": )" + update.dump() + "}", closed},
                 {with({{"endTime", "2014-05-14 1:30:00"}}), ""},
                 {with({{"isMaintain", 1}}), ""},
                 {configuration(nullptr).dump(), ""},
                 {"{", ""},
                 {"", ""}};
    phoneAnswers(RUV + "showLogin", KNOWN.dump());
    for (const auto& [configuration, why] : cases) {
        SCOPED_TRACE(configuration);
        phoneAnswers(RUV + "showServerConfig", configuration);
        open("RUV");
        player.until(why.empty() ? picture("btnClose_upSkin.png") : Target(why));
        player.wait(2);
        EXPECT_EQ(player.sent(kServerListPacketID).empty(), !why.empty());
        EXPECT_FALSE(player.sees(picture("loading.png")));
        player.takeErrors(); // of the broken one
    }
}

// The phone's may be wrong, and the notice leaves nothing but the way out.
TEST_F(RuvLoginTest, EndsAMaintenanceByTheServersClock) {
    player.server.answer(kHeartbeatID, [](BuffPacket& request) {
        const int64_t phones = request.ReadUInt32();
        return localserver::Reply(kHeartbeatID).u32(phones).u32(phones + 3600);
    });
    native::phone::Reply tell;
    phone->answer(RUV + "showServerConfig",
                  [&](const auto& call) { tell = std::get<native::phone::Reply>(call.arguments.at(0)); });
    phoneAnswers(RUV + "showLogin", KNOWN.dump());
    open("RUV");
    player.wait(1);
    tell(configuration({{"TimeZone", 9},
                        {"isMaintain", 0},
                        {"startTime", "2014-05-14 1:00:00"},
                        {"endTime", "2014-05-14 2:00:00"}})
             .dump());
    player.until(picture("btnClose_upSkin.png"));
}

TEST_F(RuvLoginTest, LetsThePlayerInOnceHisServerIsOpenAgain) {
    auto list = [this](int status) {
        return json{
            {"Update", {{"TimeZone", "9"}}},
            {"serverList", json::array({serverOf(4, "Empat", {{"status", status}})})}}; // until nobody knows when
    };
    logIn(list(0), KNOWN);
    closeList();
    phoneAnswers(RUV + "showServerConfig", list(1).dump());
    player.tap(picture("enterGame_upSkin.png"));
    player.tap(text("IDS_CONFIRM"));
    player.wait(2);
    player.tap(picture("enterGame_upSkin.png"));
    player.until("Wira Malam");
}

TEST_F(RuvLoginTest, LetsThePlayerIntoAFullServerOnceItHasRoom) {
    logIn(configuration(), KNOWN);
    phoneAnswers(RUV + "showServerConfig", json{{"serverList", json::array({serverOf(4, "Empat")})}}.dump());
    player.tap("Empat");
    player.until(text("IDS_CURRENT_FULL_HOUSE"));
    player.wait(3); // the message has gone
    player.tap("Empat");
    player.until("Wira Malam");
}

// The list of servers brings the session as well.
TEST_F(RuvLoginTest, AsksAgainWhenTheListOfServersIsLost) {
    player.server.answer(kServerListPacketID, [](auto&) { return localserver::Replies{}; });
    logIn(configuration(), KNOWN);
    askedForServers();
    EXPECT_TRUE(player.sees(picture("loading.png")));
    player.until(text("IDS_NO_ANSWER"), 40);
    player.wait(3);
    player.server.answer(kServerListPacketID, [](auto&) {
        return localserver::serverList({.servers = {{.id = 1}}, .recent = {9}, .last = 9});
    });
    player.tapQuickly(picture("enterGame_upSkin.png"));
    closeList();
    EXPECT_EQ(player.sent(kServerListPacketID).size(), 2U);
    player.server.answer(kLoginPacketID, [](auto&) { return localserver::loginReply(0); });
    player.tap(picture("enterGame_upSkin.png"));
    player.until([this] { return !player.sent(kLoginPacketID).empty(); });
    player.wait(1);
    EXPECT_FALSE(player.sees(text("IDS_PASSWORD_ERROR"))); // this channel says nothing
    EXPECT_FALSE(player.sees(picture("loading.png")));
}

TEST_F(RuvLoginTest, GoesOnAfterABrokenConnection) {
    native::phone::Reply answer;
    phoneAnswers(RUV + "showServerConfig", configuration().dump());
    phone->answer(RUV + "showLogin",
                  [&](const auto& call) { answer = std::get<native::phone::Reply>(call.arguments.at(0)); });
    open("RUV");
    player.until([&] { return answer != nullptr; });
    player.server.dropConnections();
    player.until(text("IDS_SERVER_EXCEPTION"));
    answer(KNOWN.dump());
    player.wait(1);
    player.tap(text("IDS_CONFIRM"));
    player.until("Sembilan");
    EXPECT_EQ(player.sent(kServerListPacketID).size(), 1U);
}

TEST_F(RuvLoginTest, BindsAnAccountOfTheDevice) {
    logIn(configuration(), KNOWN);
    const std::string binding = text("RUV_label1");
    closeList();
    EXPECT_TRUE(player.sees(format(text("RUV_label7"), 93)));
    phoneAnswers(RUV + "showGooglePlayUsers", "[");
    player.tap(binding);
    player.until(text("RUV_NoAccounts"));
    player.tap(picture("close.png"));

    phoneAnswers(RUV + "showGooglePlayUsers", R"(["melati@contoh.my", "wira@contoh.my"])");
    for (const auto& [answer, why] :
         {std::pair(R"({"status": "0", "msg": "Sudah dipakai"})", std::string("Sudah dipakai")),
          {"", text("IDS_SERVER_ERROR")},
          {R"({"status": "1"})", text("RUV_label3")}}) {
        phoneAnswers(RUV + "bindGooglePlayAccount", answer);
        player.tapQuickly(binding);
        player.tap("wira@contoh.my");
        player.until(why);
        player.tap(why);
        player.wait(0.5);
    }
    EXPECT_THAT(phone->calls, Contains(RUV + "bindGooglePlayAccount(wira@contoh.my, <reply>)"));
    EXPECT_FALSE(player.sees(binding));
}

TEST_F(RuvLoginTest, ChangesTheAccountOnlyForAGoodOne) {
    auto changeTo = [this](const std::string& account) {
        player.tap(text("RUV_label2"));
        player.tap(account);
    };
    logIn(configuration(), KNOWN);
    closeList();
    player.server.forgetReceived();
    phoneAnswers(RUV + "showGooglePlayUsers", R"(["wira@contoh.my"])");

    changeTo(text("RUV_label4"));
    player.wait(4);
    EXPECT_TRUE(player.sees(picture("loading.png")));
    player.wait(2); // the phone is silent
    EXPECT_FALSE(player.sees(picture("loading.png")));

    phoneAnswers(RUV + "showDeviceLogin", R"({"status": "0", "RUVId": "94", "accesskey": "x", "isHasBind": 1})");
    changeTo(text("RUV_label4"));
    player.until(text("RUV_label6"));
    player.wait(3);
    EXPECT_EQ(identity::applicant().uid + identity::applicant().password, "93k93");
    EXPECT_TRUE(player.sees(text("RUV_label1")));

    phoneAnswers(RUV + "showDeviceLogin", R"({"status": "1", "RUVId": 93, "accesskey": "new", "isHasBind": 1})");
    changeTo(text("RUV_label4"));
    player.wait(1);
    EXPECT_FALSE(player.sees(picture("loading.png")));
    EXPECT_FALSE(player.sees(text("RUV_label1"))); // bound meanwhile
    EXPECT_TRUE(player.sent(kServerListPacketID).empty());

    phoneAnswers(RUV + "showPerformSpecificLogin", R"({"status": "1", "RUVId": "94", "accesskey": "k94"})");
    changeTo("wira@contoh.my");
    EXPECT_EQ(askedForServers(), "27 94 k94");
    closeList();
    EXPECT_TRUE(player.sees(format(text("RUV_label7"), 94)));
    EXPECT_THAT(phone->calls, Contains(RUV + "showPerformSpecificLogin(wira@contoh.my, <reply>)"));
}

} // namespace
