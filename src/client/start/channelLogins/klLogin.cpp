// Publisher KL: a form, and Facebook through his part of the phone.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/loginForm.h"
#include "client/start/channelLogins/registerLayers.h"
#include "client/start/login/loginLayer.h"

#include <map>

namespace {

constexpr const char* GAME = "vorl"; // this one, at the publisher

class KlLogin : public LoginForm {
  public:
    KlLogin()
        : LoginForm({.folder = "ui/login/klLogin/"}) {}

  private:
    void addButtons() override;
    void submit(const Account& typed) override { askForServers({lowerCase(typed.name), typed.password}, typed); }
    void facebookLogin();
};

void KlLogin::addButtons() {
    addButton(
        "registerBtn_upSkin.png", {1024, 100},
        [this] {
            setEditVisible(false);
            klRegisterLayer::showRegisterLayer([this](const auto& account) { fill(account); });
        },
        true);
    addButton("ui/login/facebook.png", {1120, 690}, [this] { facebookLogin(); });
}

void facebookLoginCallback(const std::string& answer) {
    constexpr size_t SHORTEST_ID = 5; // anything shorter is a code
    static const std::map<std::string, const char*> REASONS{
        {"-1", "KL_Additional_Tip1"},  {"-10", "KL_Additional_Tip2"}, {"-11", "KL_Additional_Tip3"},
        {"-12", "KL_Additional_Tip4"}, {"-13", "KL_Additional_Tip5"}, {"-14", "KL_Additional_Tip6"}};
    if (answer.size() >= SHORTEST_ID) {
        identity::applicant().uid = answer;
        playerInfo::setKlLoginType(1);
        loginLayer::sendServerListWhenConnected(answer, "");
        return;
    }
    auto reason = REASONS.find(answer);
    later(0.1, [why = text(reason == REASONS.end() ? "IDS_SERVER_ERROR" : reason->second)] {
        showMessage(why);
        loginLayer::getLoginLayer().restore();
    });
}

void KlLogin::facebookLogin() {
    identity::forgetForm();
    hideBehindBar();
    const native::phone::Reply answered = identity::toThisLogin(facebookLoginCallback);
    askAndroid("com/kestrune/Morvessa2/platkolm/PlatkolmSdkNew", "facebookLogin", {GAME, ""}, answered);
    askIos("FacebookInterface", "login", "jid", answered);
}

const AdapterEntry entry("KL", [] { return std::unique_ptr<LoginAdapter>(new KlLogin); });

} // namespace
