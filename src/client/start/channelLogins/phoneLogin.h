// The login screens without a form. The phone knows the player and is asked as soon as the screen is made; the screen
// shows the server that he used last, and leads into the game.
#pragma once

#include "client/start/login/commonLoginInterface.h"
#include "engine/label.h"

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
    void askPhone() override;
    void phoneAnswered() override;
    void phoneRefused() override;
    void restore() override;
    void dealLoginResult(int64_t result) override;

  private:
    engine::Ref<engine::Node> serverPanel();
    bool offerToAskAgain(const std::string& why); // false on a screen that has a button for it

    PhoneChannel channel_;
    engine::Weak<engine::Node> layer_;
    std::vector<engine::Weak<engine::Node>> waiting_; // what shows once the phone has answered, if not before
    engine::Weak<engine::Label> serverName_;
    engine::Weak<engine::Node> question_; // the offer to ask again goes with it
};
