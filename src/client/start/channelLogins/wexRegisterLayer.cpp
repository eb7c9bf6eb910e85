// Publisher WEX's page for a new account.
#include "base/common/GameString.h"
#include "base/common/VerConfig.h"
#include "base/common/wexSpecial.h"
#include "client/channels/noInterface/wexInterface.h"
#include "client/start/channelLogins/emailRegistration.h"
#include "client/start/channelLogins/registerLayers.h"
#include "client/start/channelLogins/socialLogin.h"

#include <map>

namespace {

class WexRegistration : public EmailRegistration {
  public:
    WexRegistration()
        : EmailRegistration("ui/login/wexLogin/", wexSpecial::getBackgroundUrl()) {}

  private:
    Request request() const override;
    void receive(const std::string& answer, const Account& account) override;
};

EmailRegistration::Request WexRegistration::request() const {
    const auto [time, token] = wexInterface::getTimeAndToken();
    return {VerConfig::wexRegister_URL, time, token};
}

// The new account's number, or a code that says why there is none.
void WexRegistration::receive(const std::string& answer, const Account& account) {
    constexpr size_t SHORTEST_ID = 5;
    static const std::map<std::string, const char*> REASONS{
        {"-1", "WEX_Register_Tip1"},
        {"-2", "WEX_Register_Tip2"},
        {"-3", "WEX_Register_Tip3"},
        {"-4", "WEX_Register_Tip4"},
        {"-5", "WEX_Register_Tip5"},
        {"-6", "WEX_Register_Tip6"},
        {"-10", "REGISTER_ACCOUNT_FORMAT_ERROR_MSG"},
        {"-12", "KL_REGISTER_PHONE_TIME_DOES_NOT_CORRESPOND_WITH_SERVER"},
        {"-20", "REGISTER_ACCOUNT_EXIST_MSG"}};
    if (socialLogin::isId(answer) && answer.size() >= SHORTEST_ID) {
        wexInterface::ADreg("wex", answer);
        return succeeded(account);
    }
    const auto reason = REASONS.find(answer);
    tell(text(reason == REASONS.end() ? "WEX_Register_Tip7" : reason->second));
}

} // namespace

void wexRegisterLayer::showRegisterLayer(RegistrationPage::OnClose onClose) {
    RegistrationPage::open<WexRegistration>(std::move(onClose));
}
