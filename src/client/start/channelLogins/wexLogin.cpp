// Publisher WEX: a form, Facebook, on Android also Google, and an account that he makes for this device.
#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/wexSpecial.h"
#include "base/globals.h"
#include "client/channels/noInterface/wexInterface.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/loginForm.h"
#include "client/start/channelLogins/registerLayers.h"
#include "client/start/channelLogins/socialLogin.h"
#include "client/start/channelLogins/wexOneKeyRegisterLayer.h"
#include "client/start/login/loginLayer.h"
#include "client/start/login/wexAreaSelectionLayer.h"

namespace {

using native::phone::Reply;

bool hasPlayServices = false; // as far as the phone has said

class WexLogin : public LoginForm {
  public:
    WexLogin()
        : LoginForm({.folder = "ui/login/wexLogin/", .background = wexSpecial::getBackgroundUrl()}) {}

    Ref<Node> init() override;
    void restore() override;

  private:
    void addButtons() override;
    void submit(const Account& typed) override { logInByAccount({lowerCase(typed.name), typed.password}); }
    void facebookLogin();
    void oneKeyRegister();
};

void logInAs(const std::string& id, const socialLogin::Network& network) {
    if (isAndroid())
        native::phone::callAndroid(MAIN_CLASS, "setChartboostUid", {id});
    socialLogin::askForServers(id, network);
}

// --- Google

// The game server hears of a refusal, too: it says what becomes of the player.
void googleLoginCallback(const std::string& answer) {
    if (socialLogin::isId(answer))
        logInAs(answer, socialLogin::GOOGLE);
    else if (answer.empty()) // there is no Google on this phone
        identity::refuse();
    else
        loginLayer::sendServerListWhenConnected(answer, STORE + "@@" + socialLogin::GOOGLE.mark);
}

void googleLogin() {
    if (storeIs({"AMAZON_WEX"}) && !hasPlayServices) {
        showMessage(text("WEX_NO_GG_TIP"));
        return;
    }
    identity::forgetForm();
    showProgressAnimation();
    askAndroid("com/kestrune/Morvessa2/wexhaven/SignInActivity", "googleLogin",
               identity::toThisLogin(googleLoginCallback));
}

// --- Facebook

void facebookLoginCallback(const std::string& answer) {
    if (!socialLogin::isId(answer))
        return socialLogin::giveUp(answer);
    logInAs(answer, socialLogin::FACEBOOK);
    wexInterface::getFacebookInviteData();
}

void WexLogin::facebookLogin() {
    identity::forgetForm();
    hideBehindBar(identity::giveUp);
    const Reply answered = identity::toThisLogin(facebookLoginCallback);
    wexInterface::askFacebook(answered);
    askIos("FacebookInterface", "login", "jid", answered);
}

// --- The form

Ref<Node> WexLogin::init() {
    if (storeIs({"AMAZON_WEX"}))
        askAndroid(MAIN_CLASS, "isGooglePlayServicesAvailable",
                   [](const std::string& state) { hasPlayServices = FormatValue(state).whole() != 0; });
    return LoginForm::init();
}

void WexLogin::addButtons() {
    constexpr float COLUMN = 1024, FIRST = 340, APART = 80;
    float y = FIRST;
    auto add = [&](const char* picture, std::function<void()> onTap) {
        addButton(picture, {COLUMN, y}, std::move(onTap));
        y -= APART;
    };
    add("facebook.png", [this] { facebookLogin(); });
    if (!isIos())
        add("google.png", googleLogin);
    add("oneKey_register.png", [this] { oneKeyRegister(); });
    add("registerBtn_upSkin.png",
        [this] { wexRegisterLayer::showRegisterLayer([this](const auto& account) { fill(account); }); });
}

void WexLogin::oneKeyRegister() {
    wexOneKeyRegisterLayer::showOneKeyRegister([this](const Account& account) {
        if (!identity::lastLogin().name.empty()) // it is kept nowhere else: until he plays with this one
            return;
        identity::keepLastLogin(account);
        fill(account);
    });
}

// A refused device account stays in its popup, with the choice of a server over it.
void WexLogin::restore() {
    if (!wexOneKeyRegisterLayer::getShowState())
        wexAreaSelectionLayer::close();
    LoginForm::restore();
}

const AdapterEntry entry("WEX", [] { return std::unique_ptr<LoginAdapter>(new WexLogin); });

} // namespace
