// Publisher P-Vesk. His account service knows the players, by a form, by Facebook or as guests, and says which id they
// have; the game server lists the servers for that.
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/ui/UiLabel.h"
#include "client/channels/noInterface/accountService.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/loginForm.h"
#include "client/start/channelLogins/registerLayers.h"

#include <random>
#include <string_view>

using accountService::Reply;

namespace {

enum LoginType { BY_ACCOUNT = 0, BY_FACEBOOK = 1 };

class PvLogin : public LoginForm {
  public:
    PvLogin()
        : LoginForm({.folder = "ui/login/wexLogin/", .accountLabel = "emailLabel.png"}) {}

    void askPhone() override;

  private:
    void addButtons() override;
    void submit(const Account& typed) override;

    void facebookLogin();
    void facebookLoginCallback(const accountService::Facts& player);
    void sendFacebookLogin(const engine::http::Form& form);

    void oneKeyregister();
    void registerGuest(int triesLeft);
    void logInGuest(const std::string& account);

    void giveUp(const char* reason);
};

// --- The screen

void PvLogin::addButtons() {
    constexpr float COLUMN = 1024;
    addButton("facebook.png", {COLUMN, 390}, [this] { facebookLogin(); });
    addButton("guest.png", {COLUMN, 310}, [this] { oneKeyregister(); });
    addButton("registerBtn_upSkin.png", {COLUMN, 230},
              [this] { pvRegisterLayer::showRegisterLayer([this](const auto& account) { fill(account); }); });
    auto forgotten = UiLabel::labelWithLink(text("login_forget"), ccf(FONT_NAME, FONT_SMM_SIZE, ccWHITE, {}, true),
                                            pvForgetpassewordLayer::showRegisterLayer);
    forgotten->setStrokeColor(ccBLACK);
    background().put(forgotten, {683, 172}, {.anchor = {{0.5F, 0.5F}}});
}

// Each time the screen is built: the service sends messages to this phone.
void PvLogin::askPhone() {
    auto getGcmtokenCallback = [](const std::string& token) {
        if (token.empty())
            return;
        accountService::post("insertDeviceToken", {{"apps_id", accountService::appsId()}, {"token", token}});
        playerInfo::setGcmtoken(token);
    };
    askAndroid(MAIN_CLASS, "getGCMToken", getGcmtokenCallback);
    askIos("FacebookInterface", "getGMCToken", "token", getGcmtokenCallback);
}

void PvLogin::giveUp(const char* reason) {
    restore();
    showMessage(text(reason));
}

const char* reasonOf(const Reply& reply) {
    return !reply.hasArrived                              ? "IDS_NO_ANSWER"
           : reply.code == accountService::WRONG_PASSWORD ? "IDS_PASSWORD_ERROR"
                                                          : "IDS_SERVER_ERROR";
}

// A guest is offered to bind his account, and does before he buys.
void enter(const Reply& reply, const char* account, bool isGuest = false) {
    const std::string user = reply.field("user_id");
    playerInfo::setoneKeyregisterUserID(isGuest ? FormatValue(user).whole() : 0);
    if (identity::accept(user, reply.field(account)))
        accountService::post("userOpenApp", {{"user_id", user}, {"apps_id", accountService::appsId()}});
}

// --- By e-mail address and password

void PvLogin::submit(const Account& typed) {
    playerInfo::setPvAccount(typed.name);
    playerInfo::setPinTaiID(STOREID);
    playerInfo::setWexLoginType(BY_ACCOUNT);
    accountService::ask("userLoginVer2",
                        {{"username", typed.name},
                         {"password", typed.password},
                         {"apps_id", accountService::appsId()},
                         {"device_token", accountService::pushToken()}},
                        [this, typed](const Reply& reply) { // the wheel lives no longer than this screen
                            if (reply.code != accountService::DONE)
                                return showMessage(text(reasonOf(reply)));
                            hideBehindBar();
                            identity::keepOnceAccepted(typed);
                            enter(reply, "username");
                        });
}

// --- By Facebook

void PvLogin::facebookLogin() {
    identity::forgetForm();
    hideBehindBar(identity::giveUp);
    accountService::askFacebook(identity::toThisLogin([this](const auto& player) { facebookLoginCallback(player); }));
}

void PvLogin::facebookLoginCallback(const accountService::Facts& player) {
    if (player.empty())
        return giveUp("WEX_Login_Tip7");
    if (auto name = player.find("name"); name != player.end())
        playerInfo::setPvAccount(name->second);
    sendFacebookLogin(accountService::facebookLogin(player));
}

void PvLogin::sendFacebookLogin(const engine::http::Form& form) {
    static int repeatsLeft = 3; // in this run, however often he logs in
    accountService::post("userFacebookLoginVer2", form, identity::toThisLogin([this, form](const Reply& reply) {
                             if (reply.code == accountService::DONE) {
                                 playerInfo::setWexLoginType(BY_FACEBOOK);
                                 enter(reply, "fb_user_id");
                             } else if (reply.hasArrived && repeatsLeft > 0) {
                                 --repeatsLeft;
                                 sendFacebookLogin(form);
                             } else {
                                 giveUp(reasonOf(reply));
                             }
                         }));
}

// --- As a guest

// The name alone lets a guest in, so it has to be one that nobody guesses.
std::string randomAddress() {
    constexpr std::string_view CHARACTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    constexpr size_t LONGEST_NAME = 13, LONGEST_DOMAIN = 7;
    std::random_device chance;
    std::uniform_int_distribution<size_t> any(0, CHARACTERS.size() - 1);
    std::string address;
    for (size_t i = 0; i < LONGEST_NAME + LONGEST_DOMAIN; ++i)
        address += CHARACTERS[any(chance)];
    return address.insert(LONGEST_NAME, "@") + ".com";
}

void PvLogin::oneKeyregister() {
    constexpr int MOST_NAMES = 5; // then the service takes none
    identity::forgetForm();
    hideBehindBar();
    playerInfo::setWexLoginType(BY_ACCOUNT);
    const std::string known = Record::getSecret(accountService::SAVED_GUEST);
    if (known.empty())
        registerGuest(MOST_NAMES);
    else
        logInGuest(known);
}

void PvLogin::registerGuest(int triesLeft) {
    accountService::post("newQuickUserRegistrationVer2", {{"username", randomAddress()}},
                         identity::toThisLogin([this, triesLeft](const Reply& reply) {
                             using namespace accountService;
                             const std::string account = reply.field("username");
                             if ((reply.code == BAD_NAME || reply.code == TAKEN) && triesLeft > 1)
                                 return registerGuest(triesLeft - 1);
                             if (reply.code != DONE || account.empty())
                                 return giveUp(reasonOf(reply));
                             Record::setSecret(SAVED_GUEST, account);
                             Record::flush();
                             post("updateDeviceToken", {{"user_id", reply.field("user_id")}, {"token", pushToken()}});
                             logInGuest(account);
                         }));
}

void PvLogin::logInGuest(const std::string& account) {
    playerInfo::setPvAccount(account);
    accountService::post(
        "userQuickLoginVer2",
        {{"username", account}, {"device_token", accountService::pushToken()}, {"apps_id", accountService::appsId()}},
        identity::toThisLogin([this](const Reply& reply) {
            if (reply.code != accountService::DONE)
                return giveUp(reasonOf(reply));
            enter(reply, "username", reply.field("bind") == "0");
        }));
}

const AdapterEntry entry("PV", [] { return std::unique_ptr<LoginAdapter>(new PvLogin); });

} // namespace
