#include "client/start/channelLogins/wexOneKeyRegisterLayer.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/Record.h"
#include "base/common/VerConfig.h"
#include "base/common/playerInfo.h"
#include "base/common/wexSpecial.h"
#include "base/globals.h"
#include "base/net/LoginRequestHandler.h"
#include "client/channels/noInterface/publisherRequest.h"
#include "client/channels/noInterface/wexInterface.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/formField.h"
#include "client/start/channelLogins/loginForm.h"
#include "client/start/login/loginLayer.h"
#include "native/widgets.h"

#include <nlohmann/json.hpp>

namespace wexOneKeyRegisterLayer {

namespace {

using identity::Account;

const std::string FOLDER = "ui/login/wexLogin/";

class OneKeyPopup : public native::ZQPopupLayer {
  public:
    explicit OneKeyPopup(std::function<void(const Account&)> onAccount);
    void showAccount();

  private:
    Ref<engine::Label> addLine(const std::string& label, float y);
    void addButton(const std::string& picture, Vec2 middle, std::function<void()> onTap);
    void login();

    Ref<Node> background_;
    Ref<engine::Label> usernameText_, pwdText_;
    std::function<void(const Account&)> onAccount_;
};
Weak<OneKeyPopup> popup;

// --- The account

Account deviceAccount() {
    return {Record::getSecret("OneKeyLogin_Account"), Record::getSecret("OneKeyLogin_Password")};
}

void oneKeyRegisterCallback(const engine::http::Answer& answer) {
    if (!deviceAccount().name.empty()) // he has asked twice, and may play with the first one by now
        return;
    clearProgressAnimation();
    const auto reply = nlohmann::json::parse(answer.ok() ? answer.body : "", nullptr, false);
    const std::string uid = member(reply, "uid");
    const Account account{lowerCase(member(reply, "username")), member(reply, "password")};
    if (uid.empty() || account.name.empty() || account.password.empty()) {
        showMessage(text("WEX_Register_Tip7"));
        return;
    }
    wexInterface::ADreg("wex", uid);
    Record::setSecret("OneKeyLogin_Account", account.name);
    Record::setSecret("OneKeyLogin_Password", account.password);
    Record::flush();
    if (popup)
        popup->showAccount();
}

void askForAccount() {
    showProgressAnimation();
    const auto [time, token] = wexInterface::getTimeAndToken();
    publisherRequest::get(VerConfig::wexOneKeyRegister_URL, {{"time", time}, {"token", token}}, oneKeyRegisterCallback);
}

// --- The popup

OneKeyPopup::OneKeyPopup(std::function<void(const Account&)> onAccount)
    : onAccount_(std::move(onAccount)) {
    auto dialog = engine::make<LBaseDlg>(wexSpecial::getBackgroundUrl());
    addChild(dialog);
    background_ = Ref<Node>(&dialog->bgSprite());
    const float width = background_->width();
    background_->put(engine::Sprite::create(FOLDER + "word.png"), {width / 2, 400});
    usernameText_ = addLine("accountLabel.png", 310);
    pwdText_ = addLine("passwordLabel.png", 230);
    addButton("play_now.png", {width / 2, 100}, [this] { login(); });
    addButton("backBtn_upSkin.png", {width * 0.75F, 100}, [this] { removeFromParent(); });
}

Ref<engine::Label> OneKeyPopup::addLine(const std::string& label, float y) {
    auto box = addFormBox(*background_, {FOLDER, label, y});
    auto line = engine::Label::create("");
    line->setColor(INK);
    box->put(line, {box->width() / 2, box->height() / 2}, {.anchor = {{0.5F, 0.5F}}});
    return line;
}

void OneKeyPopup::addButton(const std::string& picture, Vec2 middle, std::function<void()> onTap) {
    auto button = LButton::create(FOLDER + picture);
    button->setTapHandler(std::move(onTap));
    background_->put(button, middle, {.anchor = {{0.5F, 0.5F}}});
}

void OneKeyPopup::showAccount() {
    const Account account = deviceAccount();
    usernameText_->setText(account.name);
    pwdText_->setText(account.password);
    onAccount_(account);
}

void OneKeyPopup::login() {
    constexpr int64_t BY_FORM = 0;
    const Account account = deviceAccount();
    if (account.name.empty()) // the publisher made none so far
        return askForAccount();
    showProgressAnimation();
    identity::forgetForm();
    identity::keepOnceAccepted(account);
    identity::applicant().account = account.name;
    playerInfo::setWexLoginType(BY_FORM);
    playerInfo::setPinTaiID(STOREID);
    identity::applicant().uid = account.name;
    loginLayer::sendServerListWhenConnected(account.name, account.password);
}

} // namespace

void showOneKeyRegister(std::function<void(const Account&)> onAccount) {
    LoginRequestHandler::SendHeartbeatPacket(); // the request names the server's time
    auto opened = engine::make<OneKeyPopup>(std::move(onAccount));
    popup = opened;
    engine::runningScene()->addChild(opened, 65535);
    opened->check();
    if (deviceAccount().name.empty())
        askForAccount();
    else
        opened->showAccount();
}

bool getShowState() { return popup && popup->isRunning(); }

} // namespace wexOneKeyRegisterLayer
