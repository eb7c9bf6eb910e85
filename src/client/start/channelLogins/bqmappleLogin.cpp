// The editions of publisher BQM that use his account service.
#include "client/start/channelLogins/loginForm.h"
#include "client/start/channelLogins/registerLayers.h"

namespace {

class BqmappleLogin : public LoginForm {
  public:
    BqmappleLogin()
        : LoginForm({.folder = "ui/login/qnLogin/", .background = "ui/bqm/bqm_bg.jpg"}) {}

  private:
    void addButtons() override {
        addButton("registerBtn_upSkin.png", {1024, 310}, [this] {
            setEditVisible(false);
            bqmappleRegisterLayer::showRegisterLayer([this](const auto& account) { fill(account); });
        });
    }
    void submit(const Account& typed) override { logInByAccount({lowerCase(typed.name), typed.password}); }
};

const AdapterEntry entry("bqmapple", [] { return std::unique_ptr<LoginAdapter>(new BqmappleLogin); });

} // namespace
