// The publishers' registration pages: what they refuse, what they send, and how they take the answers.
#include "base/lib/Common.h"
#include "client/start/channelLogins/atStore.h"
#include "native/crypto.h"

namespace {

using native::phone::Secret;
using testing::AnyOf, testing::Contains, testing::HasSubstr, testing::Not;

class PublisherPages : public AtStore {
  protected:
    void openPage(const char* store, const nlohmann::json& more = nlohmann::json::object()) {
        open(store, more);
        player.tap(picture("registerBtn_upSkin.png"));
        player.until(picture("confirmBtn_upSkin.png"));
    }
    // Into the fields from above, whatever they held.
    void fields(const std::vector<std::string>& values) {
        const auto boxes = player.count(picture("accountEdit_background.png"));
        EXPECT_GE(boxes, values.size());
        for (size_t i = 0; i < values.size(); ++i) {
            player.tap(Vec2{winSize.width / 2, winSize.height * (470 - 95 * static_cast<float>(i)) / 768});
            player.erase(40);
            player.type(values[i]);
        }
    }
    void confirm() { player.tap(picture("confirmBtn_upSkin.png")); }
};

TEST_F(PublisherPages, RefuseWhatTheirPublishersWould) {
    const struct {
        const char* store;
        std::vector<std::string> typed;
        const char* said;
    } CASES[]{{"KL", {"abcde", "rahsia"}, "REGISTER_ACCOUNT_LENGTH_6_TO_15"},
              {"KL", {"abc-def", "rahsia"}, "REGISTER_ACCOUNT_FORMAT_TIP"},
              {"KL", {"abc_def", "1234567890123"}, "REGISTER_PASSWORD_LENGTH_6_TO_12"},
              {"DOVIOS", {"a@bcd", "1234567"}, "REGISTER_PASSWORD_LENGTH_8_TO_12"},
              {"DOVIOS", {"a@bcd", "12345678a", "12345678A"}, "IDS_PASSWORD_DIFFER"},
              {"DOVIOS", {"a@bc", "12345678", "12345678"}, "IDS_EMAIL_ERROR"}};
    std::string store;
    for (const auto& [in, typed, said] : CASES) {
        SCOPED_TRACE(said);
        if (std::exchange(store, in) != in)
            openPage(in);
        fields(typed);
        confirm();
        player.until(text(said));
        player.wait(2.5);
    }
}

TEST_F(PublisherPages, MayBeTriedAgainOrLeftWhenTheAnswerIsLost) {
    for (const char* store : {"KL", "QN"}) { // by web, and by a phone that is silent
        SCOPED_TRACE(store);
        openPage(store);
        player.updates.serve("/ws/reg/mobile.do", {.status = 500});
        fields({"Wira_77", "rahsia"});
        for (int tries = 0; tries < 2; ++tries) {
            confirm();
            player.until(text("IDS_NO_ANSWER"), 35);
            player.wait(3);
        }
        player.tap(picture("backBtn_upSkin.png"));
        player.until(picture("startBtn_upSkin.png"));
    }
}

TEST_F(PublisherPages, SendWhatTheirPublishersExpectAndFillInTheForm) {
    openPage("KL");
    player.save("registration-kl");
    fields({"Wira_77", "rahsia"});
    confirm();
    player.until(text("REGISTER_SUCCESS_MSG"));
    auto sent = player.updates.received("/ws/reg/mobile.do").back().fields;
    EXPECT_EQ(sent["account"], "wira_77");
    EXPECT_EQ(sent["password"].size(), 40);
    EXPECT_EQ(sent["sign"].size(), 32);
    player.tap(text("IDS_CONFIRM"));
    player.until("Wira_77");
    EXPECT_FALSE(player.sees(picture("confirmBtn_upSkin.png")));

    openPage("DOVIOS");
    player.save("registration-dov");
    fields({"Wira@desa.my", "rahsia77", "rahsia77"});
    confirm();
    player.until(text("REGISTER_SUCCESS_MSG"));
    sent = player.updates.received("/user/mobileRegist.do").back().fields;
    EXPECT_EQ(sent["userName"], "wira@desa.my"); // as the form logs in
    EXPECT_EQ(sent["userPwd"], native::crypto::md5("rahsia77"));
    player.tap(text("IDS_CONFIRM"));
    player.until("Wira@desa.my");
}

TEST_F(PublisherPages, TakeEachAnswer) {
    const struct {
        const char *body, *said;
    } CASES[]{{"-10", "REGISTER_ACCOUNT_FORMAT_ERROR_MSG"},
              {"-20", "REGISTER_ACCOUNT_EXIST_MSG"},
              {"-30", "REGISTER_FAILED_MSG"},
              {"-10007", "REGISTER_FAILED_MSG"},
              {"<html>", "REGISTER_FAILED_MSG"}};
    openPage("KL");
    fields({"wira_77", "rahsia"});
    for (const auto& [body, said] : CASES) {
        player.updates.serve("/ws/reg/mobile.do", {.body = body});
        confirm();
        player.until(text(said));
        player.wait(2.5);
    }
}

TEST_F(PublisherPages, OfWexCountTheNewAccountsOnly) {
    const struct {
        const char *body, *said;
    } REFUSALS[]{{"-3", "WEX_Register_Tip3"},
                 {"-20", "REGISTER_ACCOUNT_EXIST_MSG"},
                 {"4711", "WEX_Register_Tip7"}, // too short for an account
                 {"-10007", "WEX_Register_Tip7"},
                 {"<html>", "WEX_Register_Tip7"}};
    openPage("WEX");
    fields({"Wira_77", "rahsia", "wira@desa.my"});
    for (const auto& [body, said] : REFUSALS) {
        player.updates.serve("/wex/register", {.body = body});
        confirm();
        player.until(text(said));
        player.wait(2.5);
    }
    EXPECT_THAT(phone->calls, Not(Contains(HasSubstr("showMATRegistration"))));

    player.updates.serve("/wex/register", {.body = "1000077\n"});
    confirm();
    player.until(text("REGISTER_SUCCESS_MSG"));
    EXPECT_THAT(phone->calls, Contains(HasSubstr("showMATRegistration(wex, 1000077)")));
    auto sent = player.updates.received("/wex/register").back().fields;
    EXPECT_EQ(sent["username"] + " " + sent["password"] + " " + sent["email"], "wira_77 rahsia wira@desa.my");
    EXPECT_EQ(sent["token"], native::crypto::md5(sent["time"] + "local-test-salt"));
    player.tap(text("IDS_CONFIRM"));
    player.until("Wira_77");
}

// --- Channel QN, whose phone does it all

TEST_F(PublisherPages, OfQnAreThePhones) {
    constexpr const char* QN = "com/kestrune/Morvessa2/qnm/MainFragment.";
    phoneAnswers(std::string(QN) + "register", "2");
    openPage("QN");
    player.save("registration-qn");
    fields({"Wira_77", "rahsia"});
    confirm();
    player.until(text("WEX_Register_Tip3"));
    player.wait(2.5);
    phoneAnswers(std::string(QN) + "register", "1");
    confirm();
    player.until(text("REGISTER_SUCCESS_MSG"));
    player.tap(text("IDS_CONFIRM"));
    player.until("Wira_77");

    phoneAnswers(std::string(QN) + "login", "1");
    player.tap(picture("startBtn_upSkin.png"));
    player.until(text("IDS_PASSWORD_ERROR"));
    EXPECT_TRUE(player.sees("Wira_77"));
    player.wait(2.5);
    std::string told;
    phone->answer(std::string(QN) + "login", [&](const native::phone::Call& call) {
        told = std::get<Secret>(call.arguments[0]).text + " " + std::get<Secret>(call.arguments[1]).text;
        std::get<native::phone::Reply>(call.arguments[2])("4711");
    });
    player.tap(picture("startBtn_upSkin.png"));
    EXPECT_EQ(askedForServers(), "20 4711 ");
    EXPECT_EQ(told, "Wira_77 rahsia");
    EXPECT_THAT(phone->calls, Not(Contains(AnyOf(HasSubstr("Wira_77"), HasSubstr("rahsia")))));
    enterCity();
    open("QN");
    EXPECT_TRUE(player.sees("Wira_77"));
}

} // namespace
