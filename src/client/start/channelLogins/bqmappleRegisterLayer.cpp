// Publisher BQM's page for a new account, in its editions for the App Store.
#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/ui/UiHyperLable.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/emailRegistration.h"
#include "client/start/channelLogins/registerLayers.h"
#include "native/crypto.h"
#include "native/settings.h"

#include <nlohmann/json.hpp>

namespace {

class BqmRegistration : public EmailRegistration {
  public:
    BqmRegistration()
        : EmailRegistration("ui/login/qnLogin/", "ui/bqm/bqm_bg.jpg") {}

  private:
    Request request() const override;
    void receive(const std::string& answer, const Account& account) override;
};

EmailRegistration::Request BqmRegistration::request() const {
    const std::string time = std::to_string(ServerTime::getServerTime());
    const std::string key = native::settings::text("bqmRegisterKey").value_or("");
    return {native::settings::text("bqmRegisterUrl").value_or(""), time, native::crypto::md5(time + key)};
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
