// A publisher's registration page over the login screen: fields, checks in their order, and a request to the publisher.
// What was registered goes back into the login form, also when the page is opened again later.
//
//     class KlRegistration : public RegistrationPage {
//       public:
//         KlRegistration() : RegistrationPage({.folder = "ui/login/klLogin/", .fields = {ACCOUNT, PASSWORD}}) {}
//       private:
//         std::vector<RegistrationCheck> checks() const override { return checks::OF_ACCOUNT; }
//         void send(const Registration& typed) override { publisherRequest::post(…, toReceive({…})); }
//         void receive(const std::string& answer, const Account& account) override { … succeeded(account); }
//     };
//     RegistrationPage::open<KlRegistration>([](auto account) { fill(account); });
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/uiLib/TextInput.h"
#include "client/start/channelLogins/identity.h"
#include "engine/http.h"
#include "engine/scene.h"
#include "native/widgets.h"

#include <optional>

struct Registration {
    std::string account, email, password, again;
};

struct RegistrationField {
    std::string Registration::*value;
    const char* label; // a picture of the page's folder
    const char* placeholderKey;
    bool isSecret = false;
    const char* hint = ""; // a picture beneath it
};
constexpr RegistrationField ACCOUNT{&Registration::account, "accountLabel.png", "PLEASE_INPUT_ACCOUNT"};
constexpr RegistrationField EMAIL{&Registration::email, "emailLabel.png", "IDS_EMAIL_INPUT"};
constexpr RegistrationField PASSWORD{&Registration::password, "passwordLabel.png", "PLEASE_INPUT_PASSWORD", true};
constexpr RegistrationField AGAIN{&Registration::again, "passwordLabel.png", "PLEASE_INPUT_PASSWORD", true};

// What must hold of a value, and the text that says so otherwise. The first that fails ends the tap.
struct RegistrationCheck {
    std::string Registration::*value;
    bool (*holds)(const std::string& value, const Registration& all);
    const char* otherwise;
};
namespace checks {
bool isFilled(const std::string& value, const Registration&);
template <size_t LEAST, size_t MOST>
bool isLong(const std::string& value, const Registration&) { // in bytes
    return value.size() >= LEAST && value.size() <= MOST;
}
bool isWord(const std::string& value, const Registration&); // ASCII letters, digits and "_"
bool isEmail(const std::string& value, const Registration&);
bool isSameAsPassword(const std::string& value, const Registration& all);

extern const std::vector<RegistrationCheck> OF_ACCOUNT; // and of its password: 6 to 15 bytes, and 6 to 12
extern const std::vector<RegistrationCheck> OF_EMAIL;
std::vector<RegistrationCheck> ofAccountAndEmail();
} // namespace checks

struct RegistrationLook {
    std::string folder; // of its pictures
    std::vector<RegistrationField> fields;
    std::string background = "ui/loading/loading_bg.jpg";
    bool raisesMessages = false; // on iOS, above the keyboard
    bool hasPressedFaces = false;
};

class RegistrationPage : public native::ZQPopupLayer {
  public:
    using Account = identity::Account;
    using OnClose = std::function<void(const std::optional<Account>& registered)>; // none before the first success

    template <typename Page>
    static Ref<Page> open(OnClose onClose) {
        auto page = engine::make<Page>();
        page->show(std::move(onClose));
        return page;
    }

  protected:
    explicit RegistrationPage(RegistrationLook look)
        : look_(std::move(look)) {}

    virtual std::vector<RegistrationCheck> checks() const = 0;
    virtual void send(const Registration& typed) = 0; // the buttons rest until answered()
    // For a request by web: what the publisher says comes to receive(), as long as the page is open.
    engine::http::Done toReceive(const Account& account);
    virtual void receive(const std::string& /*answer*/, const Account&) {}
    virtual void addMore(Node&) {} // to the background, beside the fields

    virtual void confirm();
    void answered();                        // whatever it was: the spinner goes, the buttons work again
    void succeeded(const Account& account); // says so, and closes the page
    void tell(const std::string& message);  // raised where the page does so
    void back();
    Registration typed() const;

  private:
    void show(OnClose onClose);
    void letGo();
    void addField(const RegistrationField& field, float y);
    Ref<LButton> addButton(const std::string& name, Vec2 middle, std::function<void()> onTap);

    RegistrationLook look_;
    OnClose onClose_;
    Ref<Node> background_;
    std::vector<Ref<TextInput>> inputs_; // one for each field
    Ref<LButton> confirm_, back_;
    engine::Weak<Node> wheel_;
};
