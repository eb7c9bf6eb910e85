// What the login scene asks of the screen it shows. Each publishing channel brings an adapter of its own, in
// channelLogins/, and enters it under its name:
//     const AdapterEntry entry("NO", [] { return std::unique_ptr<LoginAdapter>(new LocalTestLogin); });
#pragma once

#include "engine/node.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

class LoginAdapter {
  public:
    virtual ~LoginAdapter() = default;

    virtual engine::Ref<engine::Node> init() = 0; // builds the layer that the login scene shows
    virtual std::string getAccount() { return ""; }
    virtual std::string getPassword() { return ""; }
    virtual void login() {}              // the login button
    virtual void setEditVisible(bool) {} // the fields, where the form has some
    virtual void selectServer() {}       // the chosen server takes nobody: offers the choice again

    // --- The channels whose phone side knows the player
    virtual void askPhone() {}      // when the scene is made, and by Enter Game while nobody is known
    virtual void phoneAnswered() {} // for good or bad: shows what waited for it
    virtual void phoneRefused();    // gives the screen back and says so

    // The loading bar over everything; with a call-back it offers to go back. Without an answer it restores the form.
    void showProgressBar(std::function<void()> onReturn = {});
    virtual void clearProgressBar();

    virtual void restore() { clearProgressBar(); } // the form as before the login
    virtual void dealLoginResult(int64_t result);  // of the login request: restores the form and says what was wrong

  private:
    engine::Weak<engine::Node> progressBar_;
};

struct AdapterEntry {
    using Make = std::function<std::unique_ptr<LoginAdapter>()>;
    AdapterEntry(const std::string& name, Make make);
};
std::unique_ptr<LoginAdapter> makeAdapter(const std::string& name); // none for a channel without one
