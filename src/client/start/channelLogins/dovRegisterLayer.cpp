// Publisher DOV's page for a new account.
#include "base/common/GameString.h"
#include "base/ui/UiHyperLable.h"
#include "client/channels/noInterface/publisherRequest.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/loginForm.h"
#include "client/start/channelLogins/registerLayers.h"
#include "native/crypto.h"
#include "native/settings.h"

#include <nlohmann/json.hpp>

namespace {

class DovRegistration : public RegistrationPage { // the account is the e-mail address
  public:
    DovRegistration()
        : RegistrationPage(
              {.folder = "ui/login/wexLogin/", .fields = {EMAIL, PASSWORD, AGAIN}, .raisesMessages = true}) {}

  private:
    std::vector<RegistrationCheck> checks() const override {
        using namespace ::checks;
        std::vector<RegistrationCheck> all{{&Registration::password, isFilled, "IDS_EMPTY_PASSWORD"},
                                           {&Registration::password, isLong<8, 12>, "REGISTER_PASSWORD_LENGTH_8_TO_12"},
                                           {&Registration::again, isSameAsPassword, "IDS_PASSWORD_DIFFER"}};
        all.insert(all.end(), OF_EMAIL.begin(), OF_EMAIL.end());
        return all;
    }
    void send(const Registration& typed) override;
    void receive(const std::string& answer, const Account& account) override;
};

void DovRegistration::send(const Registration& typed) {
    publisherRequest::post(
        native::settings::text("dovRegisterUrl").value_or(""),
        {{"userName", lowerCase(typed.email)}, {"userPwd", native::crypto::md5(typed.password)}, {"userChan", "mv2ru"}},
        toReceive({typed.email, typed.password}));
}

void DovRegistration::receive(const std::string& answer, const Account& account) {
    constexpr int REGISTERED = 1; // a number: as a text it is none
    const auto reply = nlohmann::json::parse(answer, nullptr, false);
    if (reply.is_object() && reply.value("status", nlohmann::json()) == REGISTERED)
        return succeeded(account);
    const std::string reason = member(reply, "desc");
    tell(reason.empty() ? text("WEX_Register_Tip7") : plain(reason));
}

} // namespace

void dovRegisterLayer::showRegisterLayer(RegistrationPage::OnClose onClose) {
    RegistrationPage::open<DovRegistration>(std::move(onClose));
}
