// Publisher P-Vesk's pages for a new account and for a forgotten password.
#include "base/UiFrame/LCheckBox.h"
#include "base/globals.h"
#include "base/lib/javaInterface.h"
#include "base/ui/UiLabel.h"
#include "client/channels/noInterface/accountService.h"
#include "client/start/channelLogins/registerLayers.h"
#include "native/settings.h"

using accountService::Reply;

namespace {

constexpr const char* FOLDER = "ui/login/wexLogin/";
constexpr RegistrationField ADDRESS{&Registration::email, "emailLabel.png", "PLEASE_INPUT_ACCOUNT"};

// --- A new account

class PvRegistration : public RegistrationPage {
  public:
    PvRegistration()
        : RegistrationPage({.folder = FOLDER, .fields = {ADDRESS, PASSWORD, AGAIN}, .raisesMessages = true}) {}

  private:
    std::vector<RegistrationCheck> checks() const override;
    void addMore(Node& background) override;
    void confirm() override;
    void send(const Registration& typed) override;
    void take(const Reply& reply, const Account& account);

    Ref<LCheckBox> agrees_;
};

std::vector<RegistrationCheck> PvRegistration::checks() const {
    using namespace ::checks;
    auto all = OF_EMAIL;
    all.insert(all.end(), {{&Registration::password, isFilled, "IDS_EMPTY_PASSWORD"},
                           {&Registration::password, isLong<8, 12>, "REGISTER_PASSWORD_LENGTH_8_TO_12"},
                           {&Registration::again, isSameAsPassword, "IDS_PASSWORD_DIFFER"}});
    return all;
}

void openPolicy() {
    DelayExec([] { javaInterface::callBqmCustomerService(native::settings::text("policyUrl").value_or("")); }, 0.1);
}

void PvRegistration::addMore(Node& background) {
    constexpr float Y = 190, APART = 30;
    agrees_ = LCheckBox::create();
    agrees_->setSelected(false);
    auto policy =
        UiLabel::labelWithLink(text("login_confim"), ccf(FONT_NAME, FONT_SMM_SIZE, ccWHITE, {}, true), openPolicy);
    policy->setStrokeColor(ccBLACK);
    const float left = (background.width() - policy->width()) / 2;
    background.put(agrees_, {left - APART, Y});
    background.put(policy, {left, Y}, {.anchor = {{0, 0.5F}}});
}

void PvRegistration::confirm() {
    if (agrees_->isSelected())
        RegistrationPage::confirm();
    else
        tell(text("login_title3"));
}

void PvRegistration::send(const Registration& typed) {
    accountService::post(
        "newUserRegistrationVer2",
        {{"username", typed.email}, {"password", typed.password}, {"user_id", accountService::guestId()}},
        [page = Weak<PvRegistration>(this), account = Account{typed.email, typed.password}](const Reply& reply) {
            if (page)
                page->take(reply, account);
        });
}

void PvRegistration::take(const Reply& reply, const Account& account) {
    constexpr size_t SHORTEST = 3; // text of an answer
    answered();
    if (!reply.hasArrived)
        return tell(text("IDS_NO_ANSWER"));
    if (reply.size < SHORTEST)
        return tell(text("WEX_Register_Tip7"));
    switch (reply.code) {
    case accountService::DONE:
        succeeded(account);
        accountService::post("updateDeviceToken",
                             {{"user_id", reply.field("user_id")}, {"token", accountService::pushToken()}});
        break;
    case accountService::REFUSED:
        tell(text("login_title4"));
        break;
    case accountService::UNAVAILABLE:
        tell(text("login_title5"));
        break;
    default:
        tell(text("GM_AddPlayerGmOpLogFail"));
    }
}

// --- A forgotten password: the service writes to the address

class ForgottenPassword : public RegistrationPage {
  public:
    ForgottenPassword()
        : RegistrationPage({.folder = FOLDER, .fields = {ADDRESS}, .raisesMessages = true}) {}

  private:
    std::vector<RegistrationCheck> checks() const override { return ::checks::OF_EMAIL; }
    void addMore(Node& background) override;
    void send(const Registration& typed) override;
};

void ForgottenPassword::addMore(Node& background) {
    const float middle = background.width() / 2;
    auto title = engine::Label::create(text("login_title"), {.size = FONT_BIG_SIZE, .outline = ccBLACK});
    title->setColor(FONT_TITLE_COLOR);
    background.put(title, {middle, 640});
    background.put(engine::Label::create(text("login_title2"), {.size = FONT_SM_SIZE, .outline = ccBLACK}, {640, 0},
                                         engine::Align::Center),
                   {middle, 560});
}

void ForgottenPassword::send(const Registration& typed) {
    accountService::post("forgetPasswordValidationEmail",
                         {{"email", typed.email}, {"device_token", accountService::pushToken()}},
                         [page = Weak<ForgottenPassword>(this)](const Reply& reply) {
                             if (!page)
                                 return;
                             page->answered();
                             page->tell(text(!reply.hasArrived                    ? "IDS_NO_ANSWER"
                                             : reply.code == accountService::DONE ? "MyClan_requestJoinClan"
                                                                                  : "GM_AddPlayerGmOpLogFail"));
                         });
}

} // namespace

void pvRegisterLayer::showRegisterLayer(RegistrationPage::OnClose onClose) {
    RegistrationPage::open<PvRegistration>(std::move(onClose));
}

void pvForgetpassewordLayer::showRegisterLayer() { RegistrationPage::open<ForgottenPassword>({}); }
