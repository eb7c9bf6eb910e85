// Publisher TINDREL, whose players log in by Facebook or Google.
#include "client/start/channelLogins/atStore.h"

using testing::Contains;
using testing::HasSubstr;
using testing::IsSupersetOf;
using testing::Not;

namespace {

class TindrelLoginTest : public AtStore {
  protected:
    const std::string GAME = "com/kestrune/Morvessa2/Morvessa2.";
    const Target facebook = picture("facebook.png"), google = picture("google.png");

    void logInBy(const Target& network) {
        player.server.forgetReceived();
        phone->calls.clear();
        player.tap(network);
    }
};

TEST_F(TindrelLoginTest, ReportsTheFirstLoginOfEachKind) {
    phoneAnswers(GAME + "facebookLogin", "100200300400500600");
    phoneAnswers(GAME + "googleLogin", R"({"status": "1", "uid": "117000000000000000001"})");
    open("tindrel");
    const struct {
        Target network;
        std::string asked, kind;
    } cases[] = {{facebook, "10 100200300400500600 tindrel@@fb", "Facebook"},
                 {google, "10 117000000000000000001 tindrel@@gg", "google"}};
    for (const auto& [network, asked, kind] : cases)
        for (bool isFirst : {true, false}) {
            SCOPED_TRACE(kind);
            logInBy(network);
            EXPECT_EQ(askedForServers(), asked);
            const std::vector<std::string> events{GAME + "showRegistration(" + kind + ")",
                                                  GAME + "appsFlyer(register, 1)"};
            if (isFirst)
                EXPECT_THAT(phone->calls, IsSupersetOf(events));
            else
                EXPECT_EQ(phone->calls.size(), 1U);
            player.until(picture("btnClose_upSkin.png"));
            player.tap(picture("btnClose_upSkin.png"));
            EXPECT_TRUE(player.sees(network));
        }
    logInBy(google);
    enterCity();
}

TEST_F(TindrelLoginTest, GivesTheButtonsBackAfterARefusal) {
    open("tindrel");
    for (const auto& [answer, why] : {std::pair("-3", "WEX_Login_Tip3"), {"0", "WEX_Login_Tip7"}}) {
        phoneAnswers(GAME + "facebookLogin", answer);
        player.tap(facebook);
        player.until(text(why));
        player.until([this] { return player.sees(facebook) && !player.sees(text("IDS_GODSEAT_BTN_BACK")); });
    }
    phoneAnswers(GAME + "googleLogin", R"({"status": "0", "uid": "1"})");
    player.tapQuickly(google);
    player.wait(0.5);
    EXPECT_FALSE(player.sees(picture("loading.png")));
    EXPECT_TRUE(player.sent(kServerListPacketID).empty());
    EXPECT_THAT(phone->calls, Not(Contains(HasSubstr("showRegistration"))));
}

TEST_F(TindrelLoginTest, ForgetsALoginThatThePlayerGaveUp) {
    native::phone::Reply late;
    phone->answer(GAME + "facebookLogin",
                  [&](const auto& call) { late = std::get<native::phone::Reply>(call.arguments.at(0)); });
    open("tindrel");
    player.tap(facebook);
    player.tap(text("IDS_GODSEAT_BTN_BACK"));
    late("100200300400500600");
    player.wait(0.5);
    EXPECT_TRUE(player.sent(kServerListPacketID).empty());
    EXPECT_TRUE(player.sees(facebook));

    phoneAnswers(GAME + "facebookLogin", "100200300400500600");
    phoneAnswers(GAME + "googleLogin", R"({"status": "1", "uid": "117"})");
    player.server.answer(kServerListPacketID, [](auto&) { return localserver::Replies{}; });
    player.tap(facebook);
    askedForServers();
    player.tap(text("IDS_GODSEAT_BTN_BACK"));
    const auto list = localserver::serverList({.servers = {{.id = 4, .name = "Kota Melaka"}}});
    player.server.push(list);
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Kota Melaka"));

    player.tap(google);
    player.until([this] { return player.sent(kServerListPacketID).size() == 2; });
    EXPECT_TRUE(player.sees(picture("loading.png"))); // until its list comes
    player.server.push(list);
    player.until("Kota Melaka");
    EXPECT_FALSE(player.sees(picture("loading.png")));
}

TEST_F(TindrelLoginTest, KnowsFacebookAloneOnOtherPhones) {
    phoneAnswers("VKInterface.showFBLogin", {{"fid", "100200300400500600"}});
    open("tindrel", {{"platform", "iphone"}});
    EXPECT_FALSE(player.sees(google));
    player.tap(facebook);
    EXPECT_EQ(askedForServers(), "10 100200300400500600 tindrel@@fb");
    enterCity();
}

} // namespace
