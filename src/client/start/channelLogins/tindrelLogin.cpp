// Publisher TINDREL: by Facebook or Google, whose first logins on a device the phone reports.
#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/GlobalConfig.h"
#include "base/common/Record.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/channelLogins/socialLogin.h"
#include "client/start/login/commonLoginInterface.h"

#include <nlohmann/json.hpp>

namespace {

void FirstLogin(const std::string& kind) {
    if (!Record::getString(kind).empty())
        return;
    Record::setString(kind, "1");
    Record::flush();
    if (!isAndroid())
        return;
    native::phone::callAndroid(MAIN_CLASS, "showRegistration", {kind});
    native::phone::callAndroid(MAIN_CLASS, "appsFlyer", {"register", "1"});
}

// --- Facebook

void facebookLoginCallback(const std::string& answer) {
    if (!socialLogin::isId(answer))
        return socialLogin::giveUp(answer);
    socialLogin::askForServers(answer, socialLogin::FACEBOOK);
    FirstLogin("Facebook");
}

void facebookLogin(LoginAdapter& screen) {
    identity::forgetForm();
    screen.showProgressBar(identity::giveUp);
    const native::phone::Reply answered = identity::toThisLogin(facebookLoginCallback);
    askAndroid(MAIN_CLASS, "facebookLogin", answered);
    askIos("VKInterface", "showFBLogin", "fid", answered);
}

// --- Google

void googleLoginCallback(const std::string& whole) {
    const auto answer = nlohmann::json::parse(whole, nullptr, false);
    const std::string uid = member(answer, "uid");
    if (member(answer, "status") != "1" || uid.empty())
        return clearProgressAnimation();
    FirstLogin("google");
    socialLogin::askForServers(uid, socialLogin::GOOGLE);
}

void googleLogin() {
    identity::forgetForm();
    showProgressAnimation();
    askAndroid(MAIN_CLASS, "googleLogin", identity::toThisLogin(googleLoginCallback));
}

// --- The screen

class TindrelLogin : public LoginAdapter {
  public:
    Ref<Node> init() override {
        auto dialog = engine::make<LBaseDlg>("ui/loading/loading_bg.jpg");
        Node& background = dialog->bgSprite();
        auto add = [&](const std::string& network, float y, std::function<void()> tapped) {
            auto button = LButton::create("ui/login/tindrelLogin/" + network + ".png");
            button->setTapHandler(std::move(tapped));
            background.put(button, {background.width() / 2, background.height() / 2 + y}, {.anchor = {{0.5F, 0.5F}}});
        };
        add("facebook", -150, [this] { facebookLogin(*this); });
        if (isAndroid()) // the publisher's part of the other phones doesn't know Google
            add("google", -250, googleLogin);
        return dialog;
    }
};

const AdapterEntry entry("tindrel", [] { return std::make_unique<TindrelLogin>(); });

} // namespace
