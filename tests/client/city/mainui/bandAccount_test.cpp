// Guests bind their accounts, and the players of store DOV manage theirs.
#include "client/channels/noInterface/pubInterface.h"
#include "client/start/channelLogins/atPvesk.h"

using testing::ElementsAre, testing::SizeIs, testing::StartsWith;

namespace {

constexpr const char* STOREFRONT = "$ 3.99"; // what it shows

class BandAccount : public AtPvesk {
  protected:
    void enterAsGuest() {
        openLogin();
        player.tap(picture("guest.png"));
        enterCity();
    }
};

TEST_F(BandAccount, BindsToAnAddressBeforeItBuys) {
    enterAsGuest();
    pubInterface::rechargeBtn();
    player.tap(text("gameNoticetab3"));
    auto start = [this] { player.tap(picture("startBtn_upSkin.png")); };
    start();
    expect(text("IDS_EMPTY_NAME"));

    player.tap(picture("registerBtn_upSkin.png")); // the new account is to be his, too
    player.tap(picture("checkbox_upSkin.png"));
    int row = 0;
    for (const char* typed : {"a@bcd", "12345678", "12345678"}) {
        player.tap(engine::Vec2{512, 470 - 95 * static_cast<float>(row++)});
        player.type(typed);
    }
    player.tap(picture("confirmBtn_upSkin.png"));
    player.until(text("REGISTER_SUCCESS_MSG"));
    player.tap(text("IDS_CONFIRM"));
    EXPECT_THAT(told("newUserRegistrationVer2"), ElementsAre("password=12345678 user_id=5501 username=a@bcd"));

    for (const auto& [answer, said] : {std::pair(R"({"response_code": 106})", "IDS_PASSWORD_ERROR"),
                                       {R"({"response_code": 103})", "login_title4"}}) {
        serviceAnswers(answer);
        start();
        expect(text(said));
    }
    serviceAnswers("<html>");
    start();
    expect(text("GM_AddPlayerGmOpLogFail"));
    serviceIsSilent();
    start();
    expect(text("IDS_NO_ANSWER"), 35);
    EXPECT_EQ(playerInfo::getoneKeyregisterUserID(), 5501);

    serviceIsBack();
    start();
    player.until(text("gameNoticetab5"));
    EXPECT_TRUE(player.sees(STOREFRONT));
    EXPECT_EQ(told("userLoginVer2").back(), "apps_id=8 device_token=0 password=12345678 user_id=5501 username=a@bcd");

    openLogin();
    EXPECT_TRUE(player.sees("a@bcd"));
    player.tap(picture("guest.png"));
    askedForServers();
    EXPECT_THAT(told("newQuickUserRegistrationVer2"), SizeIs(2)); // another guest
}

TEST_F(BandAccount, BindsToFacebook) {
    constexpr const char* DO_LOGIN = "com/kestrune/Morvessa2/Morvessa2.doLogin";
    enterAsGuest();
    auto bind = [this] {
        player.tap(picture("bandaccountbtn_up.png"));
        player.tap(text("gameNoticetab2"));
    };
    phoneAnswers(DO_LOGIN, "");
    bind();
    expect(text("WEX_Login_Tip7"));
    EXPECT_THAT(told("userFacebookLoginVer2"), SizeIs(0));

    phoneAnswers(DO_LOGIN, R"({"fb_user_id": "10000000000000077"})");
    serviceAnswers("?");
    bind();
    expect(text("GM_AddPlayerGmOpLogFail"));
    EXPECT_THAT(told("userFacebookLoginVer2"), SizeIs(4));
    serviceAnswers(R"({"response_code": 103})");
    bind();
    expect(text("login_title4"));
    pubInterface::rechargeBtn(); // still a guest
    EXPECT_FALSE(player.sees(STOREFRONT));

    serviceIsBack();
    player.tap(text("gameNoticetab2"));
    expect(text("gameNoticetab5"));
    EXPECT_EQ(told("userFacebookLoginVer2").back(),
              "apps_id=8 device_token=0 fb_user_id=10000000000000077 user_id=5501");
    EXPECT_FALSE(player.sees(STOREFRONT));
    player.tap(picture("bandaccountbtn_up.png"));
    expect(text("gameNoticetab5")); // it is all done
    pubInterface::rechargeBtn();
    EXPECT_TRUE(player.sees(STOREFRONT));
}

TEST_F(BandAccount, IsThePhonesInStoreDov) {
    phoneAnswers("com/kestrune/Morvessa2/Morvessa2.showLogin",
                 R"({"status": "1", "params": {"uin": 77, "sessionId": "s77"}})");
    open("DOV");
    enterCity();
    player.tap(picture("bandaccountbtn_up.png"));
    for (const auto& [button, method] : {std::pair("bandAccount", "initBind"), {"changeAccount", "initSwitch"}}) {
        player.tap(text(button));
        EXPECT_THAT(phone->calls.back(), StartsWith(std::string("com/kestrune/Morvessa2/Morvessa2.") + method));
    }
}

} // namespace
