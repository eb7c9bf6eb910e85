// Channel FE: one button, and the login on the phone behind it.
#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/login/commonLoginInterface.h"
#include "client/start/login/loginLayer.h"

namespace {

class FeLogin : public LoginAdapter {
  public:
    Ref<Node> init() override {
        auto dialog = engine::make<LBaseDlg>("ui/loading/loading_bg.jpg");
        auto button = LButton::create("ui/login/butCreateRole_downSkin.png");
        button->setTapHandler(loginLayer::callLoginSdk);
        Node& background = dialog->bgSprite();
        background.put(button, {background.width() / 2, background.height() / 2}, {.anchor = {{0.5F, 0.5F}}});
        return dialog;
    }
    void askPhone() override {
        askAndroid("com/kestrune/Morvessa2/fe/GameAction", "showLogin", identity::acceptWithoutPassword);
    }
};

const AdapterEntry entry("FE", [] { return std::unique_ptr<LoginAdapter>(new FeLogin); });

} // namespace
