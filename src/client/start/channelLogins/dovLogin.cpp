// Publisher DOV: on Android the phone logs in, on iOS a form or the social network VK does.
#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/GlobalConfig.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/loginForm.h"
#include "client/start/channelLogins/loginSdk.h"
#include "client/start/channelLogins/phoneLogin.h"
#include "client/start/channelLogins/registerLayers.h"
#include "client/start/channelLogins/socialLogin.h"

namespace {

void vkLoginCallback(const std::string& answer) {
    if (socialLogin::isId(answer))
        socialLogin::askForServers(answer, socialLogin::VK);
    else
        clearProgressAnimation();
}

void vkLogin() {
    identity::forgetForm();
    showProgressAnimation();
    const native::phone::Reply answered = identity::toThisLogin(vkLoginCallback);
    askAndroid(MAIN_CLASS, "showVKLogin", answered);
    askIos("VKInterface", "showVKLogin", "fid", answered);
}

class DovForm : public LoginForm {
  public:
    DovForm()
        : LoginForm({.folder = "ui/login/wexLogin/"}) {}

  private:
    void addButtons() override {
        addButton("vk.png", {1024, 310}, vkLogin);
        addButton("registerBtn_upSkin.png", {1024, 230},
                  [this] { dovRegisterLayer::showRegisterLayer([this](const auto& account) { fill(account); }); });
    }
    void submit(const Account& typed) override { logInByAccount({lowerCase(typed.name), typed.password}); }
};

const AdapterEntry entry("DOV", []() -> std::unique_ptr<LoginAdapter> {
    if (storeIs({"DOV"}))
        return std::make_unique<PhoneLogin>(PhoneChannel{.ask = loginSdk::start});
    return std::make_unique<DovForm>();
});

} // namespace
