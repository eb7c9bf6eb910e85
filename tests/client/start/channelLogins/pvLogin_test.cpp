// Publisher P-Vesk's login screen: three ways in, and the pages for a new account and a forgotten password.
#include "client/start/channelLogins/atPvesk.h"

using testing::Each, testing::HasSubstr, testing::Not, testing::SizeIs, testing::StartsWith;

namespace {

constexpr const char* FACEBOOK = "com/kestrune/Morvessa2/Morvessa2.doLogin";
constexpr const char* AYU = R"({"fb_user_id": "10000000000000077", "name": "Ayu", "email": null, "other": 1})";

class PvLogin : public AtPvesk {
  protected:
    void start() { player.tap(picture("startBtn_upSkin.png")); }
    void expectForm() const {
        EXPECT_FALSE(player.sees(picture("progress_bar_1.png")));
        EXPECT_TRUE(player.sees(text("PLEASE_INPUT_ACCOUNT")) || player.sees("@"));
        EXPECT_TRUE(player.sent(kServerListPacketID).empty());
    }
};

TEST_F(PvLogin, TakesAnAccountThatTheServiceKnows) {
    phoneAnswers("com/kestrune/Morvessa2/Morvessa2.getGCMToken", "push77");
    openLogin();
    fillIn("AbC@desa.my", "salah");
    start();
    expect(text("IDS_PASSWORD_ERROR"));
    for (const char* nonsense : {"", "<html>", "[1]", R"({"response_code": 7})"}) {
        serviceAnswers(nonsense);
        start();
        untilAnswered();
        expectForm();
    }
    serviceAnswers(R"({"response_code": 1})"); // and nobody's id
    start();
    expect(text("IDS_SERVER_ERROR"));
    expectForm();

    serviceAnswers(R"({"response_code": 1, "user_id": 5501, "username": "abc@desa.my"})");
    start();
    EXPECT_EQ(askedForServers(), "10 5501 abc@desa.my");
    player.server.answer(kLoginPacketID, [](auto&) { return localserver::loginReply(5); });
    player.tap("Kota Melaka");
    expect(text("IDS_SERVER_NOT_OPEN"));
    player.server.answer(kLoginPacketID, [](auto&) { return localserver::loginReply(1); });
    enterCity();
    EXPECT_EQ(told("userLoginVer2").back(), "apps_id=8 device_token=push77 password=salah username=AbC@desa.my");
    EXPECT_EQ(lastTold("insertDeviceToken"), "apps_id=8 token=push77");
    EXPECT_EQ(lastTold("userOpenApp"), "apps_id=8 user_id=5501");
    EXPECT_FALSE(player.sees(picture("bandaccountbtn_up.png"))); // he is no guest

    openLogin();
    EXPECT_TRUE(player.sees("AbC@desa.my"));
    for (const char* file : {"record.json", "log.txt", "log.txt.old"})
        EXPECT_THAT(engine::files::read(player.folder() + file).value_or(""), Not(HasSubstr("salah"))) << file;
}

TEST_F(PvLogin, AsksFacebookAgainThreeTimesInARun) {
    phoneAnswers(FACEBOOK, AYU);
    openLogin();
    serviceAnswers("{}");
    player.tap(picture("facebook.png"));
    expect(text("IDS_SERVER_ERROR"));
    expectForm();
    EXPECT_THAT(told("userFacebookLoginVer2"), SizeIs(4));
    player.tap(picture("facebook.png"));
    expect(text("IDS_SERVER_ERROR"));
    EXPECT_THAT(told("userFacebookLoginVer2"), SizeIs(5));
    EXPECT_THAT(told("userFacebookLoginVer2"), Each("apps_id=8 device_token=0 fb_user_id=10000000000000077 name=Ayu"));

    phoneAnswers(FACEBOOK, ""); // he gave up there
    player.tap(picture("facebook.png"));
    expect(text("WEX_Login_Tip7"));
    expectForm();
    native::phone::Reply late;
    phone->answer(FACEBOOK, [&](const native::phone::Call& call) {
        late = std::get<native::phone::Reply>(call.arguments.front());
    });
    player.tap(picture("facebook.png"));
    player.tap(text("IDS_GODSEAT_BTN_BACK"));
    late(AYU);
    player.wait(1);
    expectForm();
    EXPECT_THAT(told("userFacebookLoginVer2"), SizeIs(5));

    serviceIsBack();
    std::optional<native::phone::Call> login;
    phone->answer("FacebookInterface.login", [&](const native::phone::Call& call) { login = call; });
    openLogin("pveskios");
    player.tap(picture("facebook.png"));
    expect(text("IDS_NO_ANSWER"), 35); // he is still typing there
    login->reply({{"fb_user_id", "10000000000000077"}});
    EXPECT_EQ(askedForServers(), "10 5503 10000000000000077");
    enterCity();
}

TEST_F(PvLogin, MakesAGuestAnAccountThatLasts) {
    openLogin();
    auto tapGuest = [this] { player.tap(picture("guest.png")); };
    for (const char* refusal : {R"({"response_code": 401})", R"({"response_code": 402})"}) {
        serviceAnswers(refusal);
        tapGuest();
        expect(text("IDS_SERVER_ERROR"));
        expectForm();
    }
    auto names = told("newQuickUserRegistrationVer2");
    EXPECT_THAT(names, SizeIs(10));
    EXPECT_THAT(names, Each(testing::MatchesRegex("username=[A-Za-z0-9]{13}@[A-Za-z0-9]{7}\\.com")));
    std::ranges::sort(names);
    EXPECT_EQ(std::ranges::adjacent_find(names), names.end()); // another one each time

    serviceIsSilent();
    tapGuest();
    expect(text("IDS_NO_ANSWER"), 35);
    expectForm();

    serviceIsBack();
    player.tapQuickly(picture("guest.png"));
    const std::string name = askedForServers().substr(std::string("10 5501 ").size());
    EXPECT_EQ(told("newQuickUserRegistrationVer2").back(), "username=" + name);
    EXPECT_EQ(lastTold("updateDeviceToken"), "token=0 user_id=5501");
    enterCity();
    EXPECT_TRUE(player.sees(picture("bandaccountbtn_up.png")));

    openLogin();
    tapGuest();
    EXPECT_EQ(askedForServers(), "10 5501 " + name);
    EXPECT_EQ(told("userQuickLoginVer2").back(), "apps_id=8 device_token=0 username=" + name);
    EXPECT_THAT(told("newQuickUserRegistrationVer2"), SizeIs(12));
}

// --- The pages

class PvPages : public AtPvesk {
  protected:
    // Into the fields from above, whatever they held.
    void fields(const std::vector<std::string>& values) {
        for (size_t i = 0; i < values.size(); ++i) {
            player.tap(engine::Vec2{512, 470 - 95 * static_cast<float>(i)});
            player.erase(40);
            player.type(values[i]);
        }
    }
    void confirm() { player.tap(picture("confirmBtn_upSkin.png")); }
};

TEST_F(PvPages, RegisterAnAccount) {
    openLogin();
    player.tap(picture("registerBtn_upSkin.png"));
    confirm();
    expect(text("login_title3"));
    player.tap(picture("checkbox_upSkin.png"));
    const struct {
        std::vector<std::string> typed;
        const char* said;
    } CASES[]{{{"", "", ""}, "IDS_EMAIL_EMPTY"},
              {{"a@bc", "", ""}, "IDS_EMAIL_ERROR"},
              {{"a@bcd", "", ""}, "IDS_EMPTY_PASSWORD"},
              {{"a@bcd", "1234567", "1234567"}, "REGISTER_PASSWORD_LENGTH_8_TO_12"},
              {{"a@bcd", "1234567890123", ""}, "REGISTER_PASSWORD_LENGTH_8_TO_12"},
              {{"a@bcd", "12345678", "12345679"}, "IDS_PASSWORD_DIFFER"}};
    for (const auto& [typed, said] : CASES) {
        fields(typed);
        confirm();
        expect(text(said));
    }
    fields({"a@bcd", "12345678", "12345678"});
    for (const auto& [answer, said] : {std::pair("{}", "WEX_Register_Tip7"),
                                       {R"({"response_code": 103})", "login_title4"},
                                       {R"({"response_code": 114})", "login_title5"}}) {
        serviceAnswers(answer);
        confirm();
        expect(text(said));
    }
    serviceAnswers("<html>");
    confirm();
    expect(text("GM_AddPlayerGmOpLogFail"));
    serviceIsBack();
    confirm(); // works again
    player.until(text("REGISTER_SUCCESS_MSG"));
    EXPECT_THAT(told("newUserRegistrationVer2"), Each("password=12345678 user_id= username=a@bcd"));
    player.tap(text("IDS_CONFIRM"));
    player.until("a@bcd");
    player.tap(picture("startBtn_upSkin.png"));
    EXPECT_EQ(askedForServers(), "10 5501 a@bcd");
    EXPECT_EQ(lastTold("updateDeviceToken"), "token=0 user_id=5501");

    openLogin(); // the page hands it back for the rest of the run
    player.tap(picture("registerBtn_upSkin.png"));
    player.tap(text("login_confim"));
    player.wait(1);
    EXPECT_THAT(phone->calls.back(), StartsWith("com/kestrune/Morvessa2/util/ViewUtil.openBrowser("));
    player.tap(picture("backBtn_upSkin.png"));
    player.until("a@bcd");
}

TEST_F(PvPages, AskForAForgottenPassword) {
    openLogin();
    player.tap(text("login_forget"));
    for (const auto& [typed, said] : {std::pair("", "IDS_EMAIL_EMPTY"), {"a@bc", "IDS_EMAIL_ERROR"}}) {
        fields({typed});
        confirm();
        expect(text(said));
    }
    fields({"a@bcd"});
    serviceAnswers("?");
    confirm();
    expect(text("GM_AddPlayerGmOpLogFail"));
    serviceIsBack();
    confirm();
    expect(text("MyClan_requestJoinClan"));
    EXPECT_THAT(told("forgetPasswordValidationEmail"), Each("device_token=0 email=a@bcd"));
    player.tap(picture("backBtn_upSkin.png"));
    player.until(picture("startBtn_upSkin.png"));
}

} // namespace
