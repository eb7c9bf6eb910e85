#include "client/start/channelLogins/phoneLogin.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/logincommon.h"
#include "base/common/GEnum.h"
#include "base/globals.h"
#include "base/kit/sendAndWait.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/login/areaSelectionLayer.h"
#include "client/start/login/loginLayer.h"
#include "client/start/login/loginResult.h"
#include "engine/clock.h"

namespace {

using Shows = PhoneChannel::Shows;

constexpr Color3 RED_ORANGE{255, 96, 32};

std::string currentServer() {
    const ServerInfo* server = areaSelectionLayer::serverToEnter();
    return server ? server->serverName : " ";
}

// When the button that leads into the game was tapped last or, until then, shown first.
int64_t& lastTap() {
    static int64_t seconds = engine::clock::deviceSeconds();
    return seconds;
}

bool isAtLogin() { return engine::runningScene() && engine::runningScene()->tag() == GEnum::EScene::eLogin; }

} // namespace

Ref<Node> PhoneLogin::init() {
    auto dialog = engine::make<LBaseDlg>(channel_.background);
    layer_ = dialog;
    const Vec2 middle{dialog->bgSprite().width() / 2, dialog->bgSprite().height() / 2};
    auto add = [&](const Ref<Node>& part, Vec2 place, Shows shows) {
        part->setVisible(shows == Shows::AtOnce);
        dialog->bgSprite().put(part, middle + place, {.anchor = {{0.5F, 0.5F}}});
        waiting_.emplace_back(part);
    };
    waiting_.clear();
    if (channel_.server != Shows::Never)
        add(serverPanel(), {0, -110}, channel_.server);
    if (channel_.enterGame != Shows::Never)
        add(enterGameButton(), channel_.buttonPlace, channel_.enterGame);
    return dialog;
}

Ref<Node> PhoneLogin::serverPanel() {
    auto panel = engine::Sprite::create("ui/login/text_background.png");
    const float size = channel_.isSmall ? FONT_DEF_SIZE : FONT_BIG_SIZE, middle = panel->height() / 2;
    auto name = engine::Label::create(currentServer(), {.size = size}, {300, 0}, engine::Align::Center);
    panel->put(name, {160, middle}, {.anchor = {{0.5F, 0.5F}}});
    serverName_ = name;
    auto other = UiLabel::labelWithLink(text("Account_Other"), ccf(FONT_NAME, FONT_SM_SIZE, RED_ORANGE, {}, true),
                                        loginLayer::btnOtherServer);
    other->setStrokeColor(ccBLACK); // the plate fades out beneath it
    panel->put(other, {320, middle}, {.anchor = {{0, 0.5F}}});
    otherServer_ = other;
    return panel;
}

Ref<Node> PhoneLogin::enterGameButton() {
    auto glow = engine::Sprite::create("ui/login/effect_background.png");
    auto button = LButton::create("ui/login/enterGame_upSkin.png", "ui/login/enterGame_downSkin.png");
    button->setTapHandler([this] { login(); });
    glow->put(button, {glow->width() / 2, glow->height() / 2}, {.anchor = {{0.5F, 0.5F}}});
    enterGame_ = button;
    lastTap();
    return glow;
}

// Who keeps tapping at least once a second is not let through, nor who taps as soon as the first screen is there.
void PhoneLogin::login() {
    const int64_t now = engine::clock::deviceSeconds(), before = std::exchange(lastTap(), now);
    if (now - before > 1)
        loginLayer::btnLoginServer();
}

void PhoneLogin::askPhone() {
    if (question_)
        question_->removeFromParent();
    channel_.ask();
    watchForSilence();
}

// The phone may have given up, or the list of servers been lost that follows its answer.
void PhoneLogin::watchForSilence() {
    if (layer_)
        afterSilence(*layer_, [this, login = identity::current()] {
            const bool isUnderWay = areaSelectionLayer::isOpen() || logincommon::isProgressShown();
            if (login != identity::current() || isUnderWay || question_)
                return;
            phoneAnswered();
            offerToAskAgain(text("IDS_SERVER_ERROR"));
        });
}

void PhoneLogin::phoneAnswered() {
    for (const auto& part : waiting_)
        if (part)
            part->setVisible(true);
    if (question_)
        question_->removeFromParent();
    watchForSilence();
}

void PhoneLogin::phoneRefused() {
    phoneAnswered();
    clearProgressAnimation();
    if (!offerToAskAgain(text("IDS_SERVER_ERROR")))
        showMessage(text("IDS_SERVER_ERROR"));
}

// On a screen without a button nothing else would lead on.
bool PhoneLogin::offerToAskAgain(const std::string& why) {
    if (channel_.enterGame != Shows::Never || !isAtLogin())
        return false;
    if (question_)
        question_->removeFromParent();
    auto question = Node::create();
    layer_->addChild(question);
    question_ = question;
    showMessage(why, {.owner = question.get(), .confirm = loginLayer::callLoginSdk, .onlyOk = true});
    return true;
}

void PhoneLogin::restore() {
    if (serverName_)
        serverName_->setText(currentServer());
    LoginAdapter::restore();
    if (!areaSelectionLayer::isOpen() && !question_)
        offerToAskAgain(text("Login_ToPlay"));
}

void PhoneLogin::dealLoginResult(int64_t result) {
    if (result == loginResult::WRONG_PASSWORD && !channel_.tellsWrongPassword) {
        clearProgressAnimation();
        restore();
    } else {
        LoginAdapter::dealLoginResult(result);
    }
}
