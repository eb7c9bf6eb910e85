// Where a guest binds his account to one with an e-mail address, which he may register on the spot.
#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/resultText.h"
#include "base/uiLib/TextInput.h"
#include "client/channels/noInterface/accountService.h"
#include "client/channels/noInterface/pubInterface.h"
#include "client/city/mainui/bandAccountDlg.h"
#include "client/start/channelLogins/registerLayers.h"

namespace {

constexpr Size SIZE{FSX(340), FSY(200)};
constexpr const char* FOLDER = "ui/login/wexLogin/";

class BindingView : public ModalWindow {
  public:
    explicit BindingView(bool buysThen);

  private:
    Ref<TextInput> addField(const char* label, const char* placeholderKey, float y);
    void addButton(const char* picture, float x, std::function<void()> onTap);
    void fill(const std::optional<identity::Account>& registered);
    void start();
    void receive(const accountService::Reply& reply, const identity::Account& account);

    bool buysThen_;
    Ref<TextInput> account_ = addField("emailLabel.png", "PLEASE_INPUT_ACCOUNT", 270);
    Ref<TextInput> password_ = addField("passwordLabel.png", "PLEASE_INPUT_PASSWORD", 190);
};

BindingView::BindingView(bool buysThen)
    : ModalWindow({.title = text("gameNoticetab3"), .size = SIZE})
    , buysThen_(buysThen) {
    password_->setPassWord(true);
    addButton("startBtn_upSkin.png", SIZE.width * 0.3F, [this] { start(); });
    addButton("registerBtn_upSkin.png", SIZE.width * 0.7F, [this] {
        pvRegisterLayer::showRegisterLayer([view = Weak<BindingView>(this)](const auto& registered) {
            if (view)
                view->fill(registered);
        });
    });
}

Ref<TextInput> BindingView::addField(const char* label, const char* placeholderKey, float y) {
    constexpr float LEFT = 190;
    panel().put(engine::Sprite::create(std::string(FOLDER) + label), {LEFT - 14, y}, {.anchor = {{1, 0.5F}}});
    auto input = TextInput::create(text(placeholderKey), 420, 56);
    panel().put(input, {LEFT, y - input->height() / 2});
    return input;
}

void BindingView::addButton(const char* picture, float x, std::function<void()> onTap) {
    auto button = LButton::create(std::string(FOLDER) + picture);
    button->setTapHandler(std::move(onTap));
    panel().put(button, {x, 80}, {.anchor = {{0.5F, 0.5F}}});
}

void BindingView::fill(const std::optional<identity::Account>& registered) {
    if (!registered)
        return;
    account_->setText(registered->name);
    password_->setText(registered->password);
}

void BindingView::start() {
    const identity::Account typed{account_->name(), password_->getText()};
    if (typed.name.empty() || typed.password.empty())
        return showMessage(text(typed.name.empty() ? "IDS_EMPTY_NAME" : "IDS_EMPTY_PASSWORD"));
    accountService::ask("userLoginVer2",
                        {{"username", typed.name},
                         {"password", typed.password},
                         {"apps_id", accountService::appsId()},
                         {"device_token", accountService::pushToken()},
                         {"user_id", accountService::guestId()}},
                        [view = Weak<BindingView>(this), typed](const accountService::Reply& reply) {
                            if (view)
                                view->receive(reply, typed);
                        });
}

void BindingView::receive(const accountService::Reply& reply, const identity::Account& account) {
    if (reply.code == accountService::WRONG_PASSWORD)
        return showMessage(text("IDS_PASSWORD_ERROR"));
    if (reply.code == accountService::REFUSED)
        return showMessage(text("login_title4"));
    if (reply.code != accountService::DONE)
        return sayRefused();
    identity::keepLastLogin(account);
    bandAccountDlg::bound();
    close();
    if (buysThen_)
        pubInterface::rechargeBtn();
    showMessage(text("gameNoticetab5"));
}

void onSignInDlg1(const EventData& buysThen) { openWindow<BindingView>(buysThen.number() != 0); }

const Hears wish(playerInfo::events(), bandAccountDlg::Event_BindByMail, onSignInDlg1);

} // namespace
