// The login screen with an account and a password, filled in from the last login. A publisher's form says what it looks
// like, what its other buttons do, and how the typed account gets to him:
//
//     class KlLogin : public LoginForm {
//       public:
//         KlLogin() : LoginForm({.folder = "ui/login/klLogin/"}) {}
//       private:
//         void addButtons() override { addButton("registerBtn_upSkin.png", {1024, 100}, [this] { … }); }
//         void submit(const Account& typed) override { askForServers({lowerCase(typed.name), typed.password}, typed); }
//     };
//     const AdapterEntry entry("KL", [] { return std::unique_ptr<LoginAdapter>(new KlLogin); });
#pragma once

#include "base/uiLib/TextInput.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/login/commonLoginInterface.h"

struct FormLook {
    std::string folder; // of its pictures
    std::string background = "ui/loading/loading_bg.jpg";
    std::string accountLabel = "accountLabel.png";
    Vec2 start{683, 100}; // the Start button's middle, in the background's units
};

class LoginForm : public LoginAdapter {
  public:
    explicit LoginForm(FormLook look)
        : look_(std::move(look)) {}

    Ref<Node> init() override;
    std::string getAccount() override { return account_ ? account_->name() : ""; }
    std::string getPassword() override { return password_ ? password_->getText() : ""; }
    void setEditVisible(bool visible) override;
    void login() override; // asks for what is missing, else submits
    void restore() override;

  protected:
    using Account = identity::Account;

    virtual void addButtons() {} // besides Start
    virtual void submit(const Account& typed) = 0;

    // A picture of the form's folder or, with a "/", any other. The one with "_downSkin" is its pressed face, if told
    // so.
    void addButton(const std::string& picture, Vec2 middle, std::function<void()> onTap, bool hasPressedFace = false);
    Node& background() { return *background_; }

    void logInByAccount(const Account& sent); // the publisher's own: later requests name it, too
    // The game server checks the account. The next start fills it in as `kept`, once it was let in.
    void askForServers(const Account& sent, const Account& kept);
    void hideBehindBar(std::function<void()> onReturn = {}); // the fields; restore() brings them back
    void fill(const std::optional<Account>& account);        // what a registration brings, and the fields are back

  private:
    FormLook look_;
    Weak<Node> background_;
    Weak<TextInput> account_, password_;
};

std::string lowerCase(std::string text); // ASCII letters only: what the publishers' services compare
