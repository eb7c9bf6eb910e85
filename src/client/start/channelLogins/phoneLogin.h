// The login screens without a form. The phone knows the player and is asked as soon as the screen is made; the screen
// shows the server that he used last, and leads into the game.
#pragma once

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/ui/UiLabel.h"
#include "client/start/login/commonLoginInterface.h"

struct PhoneChannel {
    enum class Shows { Never, AtOnce, OnceAnswered };

    void (*ask)();                  // starts the login on the phone
    Shows server = Shows::Never;    // its name, and a way to another one
    Shows enterGame = Shows::Never; // without this button a refusal offers to ask again
    bool isSmall = false;           // the server's name
    bool tellsWrongPassword = true; // when the game server refuses the identity
    const char* background = "ui/loading/loading_bg.jpg";
    engine::Vec2 buttonPlace{0, -290}; // from the middle of the background
};

class PhoneLogin : public LoginAdapter {
  public:
    explicit PhoneLogin(const PhoneChannel& channel)
        : channel_(channel) {}

    engine::Ref<engine::Node> init() override;
    void login() override;
    void askPhone() override;
    void phoneAnswered() override;
    void phoneRefused() override;
    void restore() override;
    void dealLoginResult(int64_t result) override;

  protected:
    engine::Weak<LBaseDlg> layer_;
    engine::Weak<engine::Label> serverName_;
    engine::Weak<UiLinkLabel> otherServer_; // beside it
    engine::Weak<LButton> enterGame_;

  private:
    engine::Ref<engine::Node> serverPanel();
    engine::Ref<engine::Node> enterGameButton();
    void watchForSilence();
    bool offerToAskAgain(const std::string& why); // false on a screen that has a button for it

    PhoneChannel channel_;
    std::vector<engine::Weak<engine::Node>> waiting_; // what shows once the phone has answered, if not before
    engine::Weak<engine::Node> question_;             // the offer to ask again goes with it
};
