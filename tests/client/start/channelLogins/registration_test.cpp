// The registration pages over the login forms.
#include "client/start/channelLogins/atStore.h"
#include "client/start/channelLogins/registrationPage.h"

namespace {

class RegistrationTest : public AtStore {
  protected:
    RegistrationTest() {
        open("BQMAPP");
        player.tap(picture("registerBtn_upSkin.png"));
    }
    void fillIn(const std::string& account, const std::string& password, const std::string& email) {
        const std::pair<const char*, std::string> fields[] = {
            {"accountLabel.png", account}, {"passwordLabel.png", password}, {"emailLabel.png", email}};
        for (const auto& [label, value] : fields) {
            player.tap(picture("accountEdit_background.png").beside(picture(label)));
            player.erase(20);
            player.type(value);
        }
    }
    void expectAnswer(const std::string& answer) {
        player.tap(picture("confirmBtn_upSkin.png"));
        player.until(answer);
        player.tap(answer);
        player.wait(0.5);
    }
};

TEST_F(RegistrationTest, ChecksWhatIsTyped) {
    const struct {
        const char *account, *password, *email, *why;
    } cases[] = {{"", "rahsia", "a@bcd", "IDS_EMPTY_NAME"},
                 {"abcde", "rahsia", "a@bcd", "REGISTER_ACCOUNT_LENGTH_6_TO_15"},
                 {"abcde-", "rahsia", "a@bcd", "REGISTER_ACCOUNT_FORMAT_TIP"},
                 {"abcdef", "", "a@bcd", "IDS_EMPTY_PASSWORD"},
                 {"abcdef", "rahsia7890123", "a@bcd", "REGISTER_PASSWORD_LENGTH_6_TO_12"},
                 {"abcdef", "rahsia", "", "IDS_EMAIL_EMPTY"},
                 {"abcdef", "rahsia", "a@bc", "IDS_EMAIL_ERROR"}};
    for (const auto& [account, password, email, why] : cases) {
        SCOPED_TRACE(why);
        fillIn(account, password, email);
        expectAnswer(text(why));
    }
    EXPECT_TRUE(player.updates.received("/bqm").empty());
}

TEST_F(RegistrationTest, FillsInTheLoginForm) {
    fillIn("Te_runa1 ", "Rahsia", "a@bcd "); // as keyboards write suggested words
    for (const char* nonsense : {"", "[1]", R"({"message": "x"})"}) {
        player.updates.serve("/bqm", localserver::Page{.body = nonsense});
        expectAnswer(text("REGISTER_FAILED_MSG"));
    }
    player.updates.serve("/bqm", localserver::Page{.body = R"({"result": 0, "message": "Sudah wujud"})"});
    expectAnswer("Sudah wujud");
    player.updates.serve("/bqm", localserver::Page{.body = R"({"result": "1"})"});
    player.tap(picture("confirmBtn_upSkin.png"));
    player.until(text("REGISTER_SUCCESS_MSG"));
    auto sent = player.updates.received("/bqm").back().fields;
    EXPECT_EQ(sent["username"] + " " + sent["password"] + " " + sent["email"] + " " + sent["act"],
              "te_runa1 Rahsia a@bcd iphone_register");
    EXPECT_EQ(sent["token"].size(), 32U);
    player.tap(text("IDS_CONFIRM"));
    player.until("Te_runa1");
    player.tap(picture("startBtn_upSkin.png"));
    EXPECT_EQ(askedForServers(), "10 te_runa1 Rahsia");
}

TEST(RegistrationChecks, TakeAnAddressWithoutADot) {
    for (const auto& [email, isGood] : {std::pair("a@bcd", true),
                                        {"a.b-c_d@e-f.g.h", true},
                                        {"a@b!c", true},
                                        {"a@b", false},
                                        {"a@bc", false},
                                        {"@bcd", false},
                                        {"a b@cde", false},
                                        {"abcd", false},
                                        {"a@b!!c", false}})
        EXPECT_EQ(checks::isEmail(email, {}), isGood) << email;
}

} // namespace
