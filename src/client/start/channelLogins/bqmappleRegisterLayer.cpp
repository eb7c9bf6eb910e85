#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/ui/UiHyperLable.h"
#include "client/channels/noInterface/publisherRequest.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/loginForm.h"
#include "client/start/channelLogins/registerLayers.h"
#include "native/crypto.h"
#include "native/settings.h"

#include <nlohmann/json.hpp>

namespace {

class BqmRegistration : public RegistrationPage {
  public:
    BqmRegistration()
        : RegistrationPage({.folder = "ui/login/qnLogin/",
                            .fields = {ACCOUNT, PASSWORD, EMAIL},
                            .background = "ui/bqm/bqm_bg.jpg",
                            .raisesMessages = true}) {}

  private:
    std::vector<RegistrationCheck> checks() const override {
        auto all = checks::OF_ACCOUNT;
        all.insert(all.end(), checks::OF_EMAIL.begin(), checks::OF_EMAIL.end());
        return all;
    }
    void send(const Registration& typed) override;
    void receive(const engine::http::Answer& answer, const Account& account);
};

void BqmRegistration::send(const Registration& typed) {
    const std::string time = std::to_string(ServerTime::getServerTime());
    const std::string key = native::settings::text("bqmRegisterKey").value_or("");
    publisherRequest::get(native::settings::text("bqmRegisterUrl").value_or(""),
                          {{"username", lowerCase(typed.account)},
                           {"password", typed.password},
                           {"email", typed.email},
                           {"time", time},
                           {"token", native::crypto::md5(time + key)}},
                          [page = Weak<BqmRegistration>(this),
                           account = Account{typed.account, typed.password}](const engine::http::Answer& answer) {
                              if (page)
                                  page->receive(answer, account);
                          });
}

void BqmRegistration::receive(const engine::http::Answer& answer, const Account& account) {
    answered();
    if (!answer.ok())
        return;
    const auto reply = nlohmann::json::parse(answer.body, nullptr, false);
    const std::string result = member(reply, "result"), message = member(reply, "message");
    if (result == "1")
        succeeded(account);
    else
        tell(result.empty() || message.empty() ? text("REGISTER_FAILED_MSG") : plain(message));
}

} // namespace

void bqmappleRegisterLayer::showRegisterLayer(RegistrationPage::OnClose onClose) {
    RegistrationPage::open<BqmRegistration>(std::move(onClose));
}
