#include "client/start/channelLogins/loginForm.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/start/channelLogins/formField.h"
#include "client/start/login/loginLayer.h"

#include <algorithm>

Ref<Node> LoginForm::init() {
    auto dialog = engine::make<LBaseDlg>(look_.background);
    background_ = Ref<Node>(&dialog->bgSprite());
    account_ = addFormField(*background_, {look_.folder, look_.accountLabel, 310}, "PLEASE_INPUT_ACCOUNT");
    password_ = addFormField(*background_, {look_.folder, "passwordLabel.png", 230}, "PLEASE_INPUT_PASSWORD");
    password_->setPassWord(true);
    const Account last = identity::lastLogin();
    account_->setText(last.name);
    password_->setText(last.password);
    addButton(
        "startBtn_upSkin.png", look_.start, [this] { login(); }, true);
    addButtons();
    return dialog;
}

void LoginForm::addButton(const std::string& picture, Vec2 middle, std::function<void()> onTap, bool hasPressedFace) {
    const std::string up = picture.find('/') == std::string::npos ? look_.folder + picture : picture;
    LButtonLook faces;
    if (hasPressedFace)
        faces.down = up.substr(0, up.rfind("_upSkin")) + "_downSkin.png";
    auto button = LButton::create(up, faces);
    button->setTapHandler(std::move(onTap));
    background_->put(button, middle, {.anchor = {{0.5F, 0.5F}}});
}

void LoginForm::setEditVisible(bool visible) {
    for (const auto& field : {account_, password_})
        if (field) // the scene may be gone by now
            field->setVisible(visible);
}

void LoginForm::hideBehindBar(std::function<void()> onReturn) {
    setEditVisible(false);
    showProgressBar(std::move(onReturn));
}

void LoginForm::restore() {
    setEditVisible(true);
    LoginAdapter::restore();
}

void LoginForm::login() {
    identity::forgetForm();
    const Account typed{getAccount(), getPassword()};
    if (typed.name.empty() || typed.password.empty())
        showMessage(text(typed.name.empty() ? "IDS_EMPTY_NAME" : "IDS_EMPTY_PASSWORD"));
    else
        submit(typed);
}

void LoginForm::logInByAccount(const Account& sent) {
    constexpr int64_t BY_FORM = 0;
    identity::applicant().account = sent.name;
    playerInfo::setWexLoginType(BY_FORM);
    askForServers(sent, sent);
}

void LoginForm::askForServers(const Account& sent, const Account& kept) {
    hideBehindBar();
    identity::keepOnceAccepted(kept);
    playerInfo::setPinTaiID(STOREID);
    identity::applicant().uid = sent.name; // until the reply names another, which not every publisher's does
    loginLayer::sendServerListWhenConnected(sent.name, sent.password);
}

void LoginForm::fill(const std::optional<Account>& account) {
    setEditVisible(true);
    if (!account || !account_)
        return;
    account_->setText(account->name);
    password_->setText(account->password);
}

std::string lowerCase(std::string text) {
    std::ranges::transform(text, text.begin(), [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 'a' - 'A') : c; });
    return text;
}
