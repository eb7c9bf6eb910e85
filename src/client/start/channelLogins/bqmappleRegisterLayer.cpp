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
    std::vector<RegistrationCheck> checks() const override { return ::checks::ofAccountAndEmail(); }
    void send(const Registration& typed) override;
    void receive(const std::string& answer, const Account& account) override;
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
                          toReceive({typed.account, typed.password}));
}

void BqmRegistration::receive(const std::string& answer, const Account& account) {
    const auto reply = nlohmann::json::parse(answer, nullptr, false);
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
