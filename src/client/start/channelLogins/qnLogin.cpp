// Channel QN: a form whose accounts the phone checks, and registers.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/loginForm.h"
#include "client/start/channelLogins/registrationPage.h"
#include "client/start/login/loginLayer.h"

namespace {

using native::phone::Secret;

constexpr const char* QN_CLASS = "com/kestrune/Morvessa2/qnm/MainFragment";
constexpr double FORM_IS_BACK = 0.2; // seconds

// --- Registration

class QnRegistration : public RegistrationPage {
  public:
    QnRegistration()
        : RegistrationPage({.folder = "ui/login/qnLogin/", .fields = {ACCOUNT, PASSWORD}}) {}

  private:
    std::vector<RegistrationCheck> checks() const override { return ::checks::OF_ACCOUNT; }
    void send(const Registration& typed) override;
    void receive(const std::string& answer, const Account& account) override;
};

void QnRegistration::send(const Registration& typed) {
    auto answered = [page = Weak<QnRegistration>(this),
                     account = Account{typed.account, typed.password}](const std::string& answer) {
        if (page)
            page->receive(answer, account);
    };
    if (isAndroid())
        askAndroid(QN_CLASS, "register", {Secret{typed.account}, Secret{typed.password}}, answered);
    else // the channel has no other phones
        answered("");
}

void QnRegistration::receive(const std::string& answer, const Account& account) {
    answered();
    if (answer == "1")
        succeeded(account);
    else
        tell(text(answer == "2" ? "WEX_Register_Tip3" : "WEX_Register_Tip7"));
}

// --- The form

class QnLogin : public LoginForm {
  public:
    QnLogin()
        : LoginForm({.folder = "ui/login/qnLogin/"}) {}

  private:
    void addButtons() override {
        addButton("registerBtn_upSkin.png", {440, 100}, [this] {
            setEditVisible(false);
            RegistrationPage::open<QnRegistration>([this](const auto& account) { fill(account); });
        });
    }
    void submit(const Account& typed) override;
};

void giveUp(const char* reason) {
    loginLayer::getLoginLayer().restore();
    later(FORM_IS_BACK, [reason] { showMessage(text(reason)); });
}

void qnLoginCallback(const std::string& answer, const identity::Account& typed) {
    if (answer.empty() || answer == "0")
        return giveUp("IDS_SERVER_ERROR");
    if (answer == "1")
        return giveUp("IDS_PASSWORD_ERROR");
    identity::keepOnceAccepted(typed);
    playerInfo::setPinTaiID(STOREID);
    identity::acceptWithoutPassword(answer);
}

void QnLogin::submit(const Account& typed) {
    hideBehindBar();
    if (!isAndroid()) // the channel has no other phones
        return giveUp("IDS_SERVER_ERROR");
    askAndroid(QN_CLASS, "login", {Secret{typed.name}, Secret{typed.password}},
               identity::toThisLogin([typed](const std::string& answer) { qnLoginCallback(answer, typed); }));
}

const AdapterEntry entry("QN", [] { return std::unique_ptr<LoginAdapter>(new QnLogin); });

} // namespace
