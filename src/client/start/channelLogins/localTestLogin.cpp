// The login form of the local-test channel: an account and a password for the configured server, and a list of servers.
#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LProgressAnimation.h"
#include "base/globals.h"
#include "base/net/LoginRequestHandler.h"
#include "base/net/homeServer.h"
#include "base/uiLib/TextInput.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/login/commonLoginInterface.h"
#include "client/start/login/loginLayer.h"
#include "native/settings.h"

namespace {

constexpr int64_t TEST_STORE_ID = 666;
constexpr const char* TEST_STORE_CODE = "BQMPZ";
constexpr int MAX_CHARACTERS = 12;
constexpr Color3 TYPED{72, 72, 72};

class LocalTestLogin : public LoginAdapter {
  public:
    Ref<Node> init() override;
    std::string getAccount() override { return accountEdit_->name(); }
    std::string getPassword() override { return passwordEdit_->getText(); }
    void login() override;
    void restore() override;
    void setEditVisible(bool visible) override;

  private:
    Ref<TextInput> field(Node& background, Vec2 place, const char* placeholderKey, bool password);
    void btnAreaSelection();

    Weak<TextInput> accountEdit_;
    Weak<TextInput> passwordEdit_;
};

Ref<Node> LocalTestLogin::init() {
    auto dialog = engine::make<LBaseDlg>("ui/login/login_background.png");
    Node& background = dialog->bgSprite();
    float middle = background.width() / 2, height = background.height();
    auto button = [&](const char* up, const char* down, Vec2 centre, std::function<void()> onTap) {
        auto made = LButton::create(up, down);
        made->setPosition(centre - Vec2{made->width() / 2, made->height() / 2});
        made->setTapHandler(std::move(onTap));
        background.addChild(made, 2);
    };

    Vec2 upper{middle - 70, height * 0.45F}, lower{middle - 70, height * 0.45F - 100};
    accountEdit_ = field(background, upper, "IDS_ACCOUNT_NAME", false);
    passwordEdit_ = field(background, lower, "IDS_INPUT_PASSWORD", true);
    const identity::Account last = identity::lastLogin();
    accountEdit_->setText(last.name);
    passwordEdit_->setText(last.password);
    button("ui/login/butCreateRole_downSkin.png", "ui/login/butCreateRole_overSkin.png", {middle, height * 0.15F},
           [this] { login(); });
    button("ui/login/serverList_overSkin.png", "ui/login/serverList_downSkin.png", upper + Vec2{290, 0},
           [this] { btnAreaSelection(); });
    button("ui/login/account_overSkin.png", "ui/login/account_downSkin.png", lower + Vec2{290, 0},
           loginLayer::btnRegister);
    return dialog;
}

Ref<TextInput> LocalTestLogin::field(Node& background, Vec2 place, const char* placeholderKey, bool password) {
    auto box = engine::Sprite::create("ui/login/textbox.png");
    box->setPosition(place);
    background.addChild(box, 1);
    auto input = TextInput::create(text(placeholderKey), 350, 80);
    input->setBackground(""); // the box is its frame
    input->setColor(TYPED);
    input->setMaxChar(MAX_CHARACTERS);
    input->setPassWord(password);
    input->setPosition((box->width() - 350) / 2, (box->height() - 80) / 2);
    box->addChild(input);
    return input;
}

void LocalTestLogin::setEditVisible(bool visible) {
    for (const auto& edit : {accountEdit_, passwordEdit_})
        if (edit) // the scene may be gone by now
            edit->setVisible(visible);
}

void LocalTestLogin::restore() {
    setEditVisible(true);
    LoginAdapter::restore();
}

void LocalTestLogin::login() {
    identity::forgetForm();
    identity::keepOnceAccepted({getAccount(), getPassword()});
    identity::applicant().uid = getAccount(); // whom a reconnection names
    setEditVisible(false);
    showProgressBar();
    loginLayer::btnLogin(getAccount(), getPassword());
}

// The list of servers needs an identity; the test server knows this one.
void LocalTestLogin::btnAreaSelection() {
    std::string uid = native::settings::text("testUid").value_or("");
    identity::forgetForm();
    identity::applicant().uid = std::string(TEST_STORE_CODE) + "@@" + uid;
    homeServer::comeBack(); // the one where a login has failed need not know the others
    showProgressAnimation({.text = text("Loading_ServerList_Label")});
    LoginRequestHandler::sendServerListPacket(TEST_STORE_ID, uid, "");
}

const AdapterEntry entry("NO", [] { return std::unique_ptr<LoginAdapter>(new LocalTestLogin); });

} // namespace
