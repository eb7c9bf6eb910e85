// Publisher KL's page for a new account.
#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "client/channels/noInterface/publisherRequest.h"
#include "client/start/channelLogins/loginForm.h"
#include "client/start/channelLogins/registerLayers.h"
#include "client/start/channelLogins/socialLogin.h"
#include "native/crypto.h"
#include "native/settings.h"

#include <algorithm>

namespace {

std::string largeLetters(std::string digest) {
    std::ranges::transform(digest, digest.begin(), ::toupper);
    return digest;
}

class KlRegistration : public RegistrationPage {
  public:
    KlRegistration()
        : RegistrationPage(
              {.folder = "ui/login/klLogin/",
               .fields = {withHint(ACCOUNT, "accountWarnTip.png"), withHint(PASSWORD, "passwordWarnTip.png")},
               .hasPressedFaces = true}) {}

  private:
    static RegistrationField withHint(RegistrationField field, const char* hint) {
        field.hint = hint;
        return field;
    }
    std::vector<RegistrationCheck> checks() const override { return ::checks::OF_ACCOUNT; }
    void send(const Registration& typed) override;
    void receive(const std::string& told, const Account& account) override;
};

void KlRegistration::send(const Registration& typed) {
    constexpr const char *GAME = "vorl", *ADDRESS = "127.0.0.1";
    const std::string account = lowerCase(typed.account), password = largeLetters(native::crypto::sha1(typed.password));
    const std::string time = std::to_string(ServerTime::getServerTime() * 1000);
    const std::string key = native::settings::text("klRegisterKey").value_or("");
    publisherRequest::post(
        native::settings::text("klRegisterUrl").value_or(""),
        {{"account", account},
         {"password", password},
         {"game", GAME},
         {"time", time},
         {"ip", ADDRESS},
         {"sign", largeLetters(native::crypto::md5(key + account + password + GAME + time + ADDRESS))}},
        toReceive({typed.account, typed.password}));
}

// The new account's number, or a code that says why there is none.
void KlRegistration::receive(const std::string& told, const Account& account) {
    constexpr size_t SHORTEST_ID = 5;
    if (socialLogin::isId(told) && told.size() >= SHORTEST_ID)
        return succeeded(account);
    const size_t digits = told.starts_with('-') ? 1 : 0;
    const bool isNumber = told.size() > digits && told.find_first_not_of("0123456789", digits) == std::string::npos;
    if (!isNumber)
        tell(text("REGISTER_FAILED_MSG"));
    else if (told == "-10")
        tell(text("REGISTER_ACCOUNT_FORMAT_ERROR_MSG"));
    else if (told == "-12")
        tell(text("KL_REGISTER_PHONE_TIME_DOES_NOT_CORRESPOND_WITH_SERVER"));
    else if (told == "-20")
        tell(text("REGISTER_ACCOUNT_EXIST_MSG"));
    else
        tell(text("REGISTER_FAILED_MSG") + told);
}

} // namespace

void klRegisterLayer::showRegisterLayer(RegistrationPage::OnClose onClose) {
    RegistrationPage::open<KlRegistration>(std::move(onClose));
}
