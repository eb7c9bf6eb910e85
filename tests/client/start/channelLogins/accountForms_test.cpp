// The publishers' login screens with an account form.
#include "base/common/GlobalConfig.h"
#include "client/start/channelLogins/atStore.h"
#include "native/ClientManager.h"

#include <filesystem>

using testing::AnyOf;
using testing::HasSubstr;
using testing::Not;

namespace {

class AccountForms : public AtStore {
  protected:
    void start() { player.tap(picture("startBtn_upSkin.png")); }
    std::string file(const char* name) { return engine::files::read(player.folder() + name).value_or(""); }
    std::string loggedIn() { return fieldsOf(player.sent(kLoginPacketID).back(), "s"); }
};

TEST_F(AccountForms, SendTheAccountInSmallLettersAndRememberIt) {
    const struct {
        const char *store, *kept, *user; // as the game server knows him
    } cases[] = {{"BQMAPP", "abc", "BQMAPP@@abc"},
                 {"BQMTIY", "abc", "abc"},
                 {"DOVIOS", "abc", "DOVIOS@@abc"},
                 {"WEX", "abc", "WEX@@abc"},
                 {"KL", "AbC", "abc"}};
    for (const auto& [store, kept, user] : cases) {
        SCOPED_TRACE(store);
        std::filesystem::remove(player.folder() + "record.json");
        open(store);
        fillIn("AbC ", "Rahsia "); // keyboards add a blank to a word, but a password may end with one
        start();
        EXPECT_EQ(askedForServers(), std::to_string(STOREID) + " abc Rahsia ");
        enterCity();
        EXPECT_EQ(loggedIn(), user);
        EXPECT_THAT(file("record.json") + file("log.txt") + testing::PrintToString(phone->calls),
                    Not(AnyOf(HasSubstr("Rahsia"), HasSubstr("AbC"), HasSubstr("abc"))));

        open(store);
        EXPECT_TRUE(player.sees(kept));
        start();
        EXPECT_EQ(askedForServers(), std::to_string(STOREID) + " abc Rahsia ");
    }
}

TEST_F(AccountForms, GiveThemselvesBackAfterARefusal) {
    open("KL");
    start();
    player.until(text("IDS_EMPTY_NAME"));
    player.wait(3);
    fillIn("saya", "salah");
    start();
    player.until(text("IDS_PASSWORD_ERROR"));
    player.wait(3);
    EXPECT_TRUE(player.sees("saya"));

    player.server.answer(kServerListPacketID, [](auto&) { return localserver::serverList({.result = 2}); });
    start();
    player.until(text("WEX_Login_Tip11"));
    player.wait(3);
    EXPECT_TRUE(player.sees("saya"));

    player.server.answer(kServerListPacketID, [](auto&) { return localserver::Replies{}; });
    player.server.forgetReceived();
    player.tapQuickly(picture("startBtn_upSkin.png"));
    player.until(text("IDS_NO_ANSWER"), 35);
    EXPECT_EQ(player.sent(kServerListPacketID).size(), 1U);
    EXPECT_TRUE(player.sees("saya"));
    open("KL");
    EXPECT_FALSE(player.sees("saya")); // only who was let in is remembered
}

// The account that was typed and refused before has no part in it.
TEST_F(AccountForms, LetASocialNetworkLogInInstead) {
    const std::string id = "10000000000000077"; // too long for a number
    const struct {
        const char *store, *button, *method, *field, *asked, *user;
    } cases[] = {
        {"DOVIOS", "vk.png", "VKInterface.showVKLogin", "fid", "10 10000000000000077 DOVIOS@@vk", "DOVIOS@@1234"},
        {"KL", "facebook.png", "FacebookInterface.login", "jid", "10 10000000000000077 ", "10000000000000077"},
        {"WEX", "facebook.png", "FacebookInterface.login", "jid", "19 10000000000000077 WEX@@fb", "WEX@@1234"}};
    for (const auto& [store, button, method, field, asked, user] : cases) {
        SCOPED_TRACE(store);
        phoneAnswers(method, native::phone::Fields{{field, id}});
        open(store, {{"platform", "iphone"}});
        fillIn("saya", "salah");
        start();
        player.until(text("IDS_PASSWORD_ERROR"));
        player.wait(3);
        player.server.forgetReceived();
        player.tap(picture(button));
        EXPECT_EQ(askedForServers(), asked);
        enterCity();
        EXPECT_EQ(loggedIn(), user);
        open(store);
        EXPECT_FALSE(player.sees("saya"));
    }
}

TEST_F(AccountForms, AskForTheServersOnceThereIsAConnection) {
    open("KL");
    fillIn("saya", "rahsia");
    player.server.dropConnections();
    player.until([] { return !native::ClientManager::shared().getClient()->IsConnected(); });
    start();
    player.tap(text("IDS_CONFIRM")); // connects again
    EXPECT_EQ(askedForServers(), "10 saya rahsia");
    enterCity();
}

// It has been silent for so long that the player has taken the form.
TEST_F(AccountForms, DropASocialNetworksAnswerToAnEarlierLogin) {
    const struct {
        const char *store, *button, *method, *field;
    } cases[] = {{"DOVIOS", "vk.png", "VKInterface.showVKLogin", "fid"},
                 {"KL", "facebook.png", "FacebookInterface.login", "jid"}};
    for (const auto& [store, button, method, field] : cases) {
        SCOPED_TRACE(store);
        native::phone::FieldsReply answer;
        phone->answer(method, [&](const native::phone::Call& call) { answer = call.reply; });
        open(store, {{"platform", "iphone"}});
        player.tap(picture(button));
        player.until(text("IDS_NO_ANSWER"), 35);
        player.wait(3);
        fillIn("saya", "rahsia");
        start();
        player.until(picture("btnClose_upSkin.png"));
        answer({{field, "10000000000000077"}});
        player.wait(0.5);
        EXPECT_EQ(player.sent(kServerListPacketID).size(), 1U);
    }
}

TEST_F(AccountForms, SayWhyASocialNetworkDidNotLogIn) {
    open("KL");
    for (const auto& [code, why] : {std::pair("-12", "KL_Additional_Tip4"), {"-2", "IDS_SERVER_ERROR"}}) {
        phoneAnswers("com/kestrune/Morvessa2/platkolm/PlatkolmSdkNew.facebookLogin", code);
        player.tap(picture("facebook.png"));
        player.until(text(why));
        player.wait(3);
        EXPECT_TRUE(player.sees(text("PLEASE_INPUT_ACCOUNT")));
    }
    phoneAnswers("VKInterface.showVKLogin", native::phone::Fields{{"fid", "-1"}});
    open("DOVIOS");
    player.tap(picture("vk.png"));
    player.wait(1);
    EXPECT_FALSE(player.sees(picture("loading.png")));
    EXPECT_TRUE(player.sent(kServerListPacketID).empty());

    phoneAnswers("VKInterface.showVKLogin", native::phone::Fields{{"fid", "10000000000000077"}});
    player.server.answer(kServerListPacketID, [](auto&) { return localserver::Replies{}; });
    player.tap(picture("vk.png"));
    player.until(text("IDS_NO_ANSWER"), 35);
}

} // namespace
