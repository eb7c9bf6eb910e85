// The ways in that only publisher WEX has, and what his side of the phone hears of them.
#include "base/net/NetdataHandler.h"
#include "client/start/channelLogins/atStore.h"

using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;
using testing::Not;

namespace {

const std::string GAME = "com/kestrune/Morvessa2/";
const std::string FACEBOOK = GAME + "wexhaven/FacebookFragment.";
const std::string GOOGLE_LOGIN = GAME + "wexhaven/SignInActivity.googleLogin";
const std::string ID = "10000000000000077"; // too long for a number

class WexLogin : public AtStore {
  protected:
    void start() { player.tap(picture("startBtn_upSkin.png")); }
    void expectForm() const { EXPECT_TRUE(player.sees(text("PLEASE_INPUT_ACCOUNT"))); }
    void expectMessage(const std::string& message) {
        player.until(message);
        player.wait(3.5); // by then it has gone, and the form is back
    }
};

TEST_F(WexLogin, TakesTheSocialNetworksOfAndroid) {
    phoneAnswers(FACEBOOK + "facebookLogin", ID);
    phoneAnswers(GOOGLE_LOGIN, ID);
    phoneAnswers(GAME + "Morvessa2.isGooglePlayServicesAvailable", "1");
    const struct {
        const char *store, *button;
        std::string asked;
        int64_t type;
    } cases[] = {{"WEX", "facebook.png", "19 " + ID + " WEX@@fb", 1},
                 {"WEX", "google.png", "19 " + ID + " WEX@@gg", 2},
                 {"AMAZON_WEX", "facebook.png", "30 " + ID + " AMAZON_WEX@@fb", 1},
                 {"AMAZON_WEX", "google.png", "30 " + ID + " AMAZON_WEX@@gg", 2}};
    for (const auto& [store, button, asked, type] : cases) {
        SCOPED_TRACE(asked);
        open(store);
        player.tap(picture(button));
        EXPECT_EQ(askedForServers(), asked);
        EXPECT_EQ(playerInfo::getWexLoginType(), type);
        enterCity();
        EXPECT_THAT(phone->calls, AllOf(Contains(HasSubstr("setChartboostUid(" + ID)),
                                        Contains(HasSubstr("showMATLogin(1234)")))); // his number at the publisher
    }
    open("WEX", {{"platform", "iphone"}});
    player.save("wex-iphone");
    EXPECT_TRUE(player.sees(picture("facebook.png")));
    EXPECT_FALSE(player.sees(picture("google.png")));
}

TEST_F(WexLogin, SaysWhyASocialNetworkDidNotLogIn) {
    open("WEX");
    for (const auto& [code, why] : {std::pair("-3", "WEX_Login_Tip3"), {"0", "WEX_Login_Tip7"}}) {
        phoneAnswers(FACEBOOK + "facebookLogin", code);
        player.tap(picture("facebook.png"));
        expectMessage(text(why));
        expectForm();
    }
    EXPECT_TRUE(player.sent(kServerListPacketID).empty());

    phoneAnswers(GOOGLE_LOGIN, "-1"); // this the game server decides
    player.server.answer(kServerListPacketID, [](auto&) { return localserver::serverList({.result = 0}); });
    player.tap(picture("google.png"));
    EXPECT_EQ(askedForServers(), "19 -1 WEX@@gg");
    expectMessage(text("IDS_PASSWORD_ERROR"));
    expectForm();

    open("AMAZON_WEX"); // a phone that may be without Google
    player.tap(picture("google.png"));
    player.until(text("WEX_NO_GG_TIP"));
    player.wait(0.3);
    player.save("wex-no-google");
    EXPECT_TRUE(player.sent(kServerListPacketID).empty());
}

TEST_F(WexLogin, DropsAnAnswerThatThePlayerHasNotWaitedFor) {
    native::phone::Reply answer;
    phone->answer(FACEBOOK + "facebookLogin",
                  [&](const auto& call) { answer = std::get<native::phone::Reply>(call.arguments.back()); });
    open("WEX");
    player.tap(picture("facebook.png"));
    player.tap(text("IDS_GODSEAT_BTN_BACK"));
    fillIn("saya", "rahsia");
    start();
    EXPECT_EQ(askedForServers(), "19 saya rahsia");
    answer(ID);
    enterCity();
    EXPECT_EQ(player.sent(kServerListPacketID).size(), 1U);
}

TEST_F(WexLogin, GivesTheFormBackWhenTheServerIsClosed) {
    player.server.answer(kLoginPacketID, [](auto&) { return localserver::loginReply(5); });
    open("WEX");
    fillIn("saya", "rahsia");
    start();
    player.until(picture("btnClose_upSkin.png"));
    player.tap("Kota Melaka");
    expectMessage(text("IDS_SERVER_NOT_OPEN"));
    EXPECT_TRUE(player.sees("saya"));

    start();
    player.tap(text("Area_More_Servers"));
    player.tap("Kota Melaka");
    expectMessage(text("IDS_SERVER_NOT_OPEN"));
    EXPECT_FALSE(player.sees("Kota Melaka"));
    EXPECT_TRUE(player.sees("saya"));
    player.server.answer(kLoginPacketID, [](auto&) { return localserver::loginReply(1); });
    start();
    enterCity();
}

// --- The account that the publisher makes for a device

TEST_F(WexLogin, KeepsTheAccountOfTheDevice) {
    const auto oneKey = [this] { player.tap(picture("oneKey_register.png")); };
    const auto play = [this] { player.tap(picture("play_now.png")); };
    const auto asked = [this] { return player.updates.received("/wex/oneKey").size(); };
    open("WEX");
    player.updates.serve("/wex/oneKey", {.body = R"({"uid": -1, "username": "", "password": ""})"});
    oneKey();
    expectMessage(text("WEX_Register_Tip7"));
    EXPECT_THAT(phone->calls, Not(Contains(HasSubstr("showMATRegistration"))));

    localserver::servePublishers(player.updates);
    play(); // asks again
    player.until("tetamu78");
    EXPECT_TRUE(player.sees("kunci78"));
    EXPECT_THAT(phone->calls, Contains(HasSubstr("showMATRegistration(wex, 1000078)")));
    EXPECT_EQ(asked(), 2U);

    player.server.answer(kServerListPacketID, [](auto&) { return localserver::serverList({.result = 0}); });
    play();
    expectMessage(text("IDS_PASSWORD_ERROR"));
    player.tap(picture("backBtn_upSkin.png"));
    EXPECT_TRUE(player.sees("tetamu78")); // in the form

    open("WEX");
    EXPECT_TRUE(player.sees("tetamu78"));
    player.server.answer(kServerListPacketID, [](auto&) {
        return localserver::serverList({.servers = {{.id = 4, .name = "Kota Melaka"}}, .recent = {4}});
    });
    oneKey();
    play();
    EXPECT_EQ(askedForServers(), "19 tetamu78 kunci78");
    enterCity();
    EXPECT_EQ(asked(), 2U);
    EXPECT_EQ(fieldsOf(player.sent(kLoginPacketID).back(), "s"), "WEX@@tetamu78");
}

TEST_F(WexLogin, KeepsTheFirstOfTwoAccountsForTheDevice) {
    int made = 0;
    player.updates.serve("/wex/oneKey", [&](const auto&) {
        const std::string number = std::to_string(++made);
        return localserver::Page{.body = R"({"uid": 100007)" + number + R"(, "username": "tetamu)" + number +
                                         R"(", "password": "kunci"})",
                                 .bytesEachPoll = made == 1 ? 4U : 1U}; // the second one comes last
    });
    open("WEX");
    player.tapQuickly(picture("oneKey_register.png"), 1);
    NetdataHandler::processReconnect(0); // takes the wheel away
    player.tapQuickly(picture("play_now.png"), 1);
    player.until("tetamu1");
    player.wait(3);
    EXPECT_EQ(made, 2);
    EXPECT_TRUE(player.sees("tetamu1"));
}

TEST_F(WexLogin, LeavesThePlayersOwnAccountInTheForm) {
    open("WEX");
    fillIn("saya", "rahsia");
    start();
    enterCity();
    open("WEX");
    player.tap(picture("oneKey_register.png"));
    player.until("tetamu78");
    player.tap(picture("backBtn_upSkin.png"));
    EXPECT_TRUE(player.sees("saya"));
    open("WEX");
    EXPECT_TRUE(player.sees("saya"));

    player.tap(picture("oneKey_register.png"));
    player.tap(picture("play_now.png"));
    enterCity();
    open("WEX");
    EXPECT_TRUE(player.sees("tetamu78")) << "with which he has played last";
}

// --- New players

TEST_F(WexLogin, ThanksWhoInvitedANewPlayer) {
    phoneAnswers(FACEBOOK + "facebookLogin", ID);
    phoneAnswers(FACEBOOK + "getRequestData", "morvessa@123321@7788@123321@4");
    player.server.answer(kLoginPacketID, [](auto&) { return localserver::loginReply(2); });
    open("WEX");
    player.tap(picture("facebook.png"));
    player.until(picture("btnClose_upSkin.png"));
    player.tap("Kota Melaka");
    player.until("Teruna");
    const auto making = localserver::preparedAnswers().at(kCreateCharacterID);
    player.server.answer(kCreateCharacterID, [](auto&) { return localserver::Reply(kCreateCharacterID).u8(0); });
    player.tap(picture("start_upSkin.png"));
    player.until(text("IDS_NICKNAME_REPEAT"));
    EXPECT_TRUE(player.sent(kfbInviteFriendsID).empty());
    player.wait(2.5);
    player.server.answer(kCreateCharacterID, making);
    player.tap(picture("start_upSkin.png"));
    player.until([this] { return !player.sent(kfbInviteFriendsID).empty(); });
    EXPECT_EQ(fieldsOf(player.sent(kfbInviteFriendsID).back(), "s"), "7788");
    EXPECT_THAT(phone->calls,
                AllOf(Contains(HasSubstr("reguid(WEX@@1234, 4)")), Contains(HasSubstr("reg(WEX@@1234, 4, Teruna)"))));
}

// --- Pictures

TEST_F(WexLogin, HasAllButtonsWithinReachOnEachScreen) {
    phoneAnswers(FACEBOOK + "facebookLogin", "-3");
    for (const auto& [width, height] : {std::pair(960, 640), {1024, 768}, {2400, 1080}}) {
        const std::string size = "-" + std::to_string(width);
        open("WEX", {{"width", width}, {"height", height}});
        player.save("wex-form" + size);
        for (const char* button : {"registerBtn_upSkin.png", "oneKey_register.png"}) {
            player.tapQuickly(picture(button));
            player.wait(1);
            player.save("wex-" + std::string(button, 4) + size);
            player.tap(picture("backBtn_upSkin.png"));
        }
        player.tap(picture("facebook.png"));
        player.wait(0.5);
        player.save("wex-face" + size);
    }
}

} // namespace
