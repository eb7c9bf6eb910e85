// Channel RUV: its part of the phone tells the servers first, then the player, who can change or bind his account.
#include "base/UiFrame/logincommon.h"
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/LoginRequestHandler.h"
#include "client/channels/noInterface/ruvInterface.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/channelLogins/phoneLogin.h"
#include "client/start/channelLogins/ruvAccounts.h"
#include "client/start/login/areaSelectionLayer.h"
#include "client/start/login/loginLayer.h"
#include "client/start/version/gameVersion.h"
#include "engine/app.h"

namespace {

using enum PhoneChannel::Shows;

void onServerConfig() {
    if (engine::runningScene() != loginLayer::getScene())
        return;
    if (ruvInterface::getNetCallBackStatus())
        areaSelectionLayer::getServerListData();
    if (const std::string why = ruvInterface::whyAllClosed(); !why.empty()) {
        logincommon::ClearProgress();
        showMessage(why, {.confirm = engine::quit, .onlyOk = true});
        return;
    }
    logincommon::ShowProgress();
    loginLayer::sourceRUVType();
}

class RuvLogin : public PhoneLogin {
  public:
    RuvLogin()
        : PhoneLogin({.server = AtOnce, .enterGame = AtOnce, .isSmall = true, .tellsWrongPassword = false}) {}

    Ref<Node> init() override;
    void login() override;
    void selectServer() override;
    void askPhone() override;
    void phoneAnswered() override;
    void phoneRefused() override;
    void clearProgressBar() override;

  private:
    void addAccountButtons(Vec2 corner);
    void addLabels(Vec2 corner);

    Weak<LButton> binding_;
    Weak<engine::Label> id_, version_;
};

Ref<Node> RuvLogin::init() {
    auto layer = PhoneLogin::init();
    const engine::Sprite& background = layer_->bgSprite();
    const float left = -background.position().x / background.scale(); // of what the screen shows of it
    addAccountButtons({left, background.height()});
    addLabels({background.width() - left, 0});

    // The way to another server waits for the second visit.
    if (Record::getBoolOnKey("ruvFirstLogined")) {
        selectServer();
    } else {
        serverName_->setX(serverName_->parent()->width() / 2);
        otherServer_->setVisible(false);
        Record::setBool("ruvFirstLogined", true);
        Record::flush();
    }
    return layer;
}

void RuvLogin::addAccountButtons(Vec2 corner) {
    constexpr float MARGIN = 24, TOP = 110, STEP = 80, SIZE = 1.3F, FONT_SMALL = 18;
    float y = corner.y - TOP;
    auto add = [&](const std::string& caption, void (*tapped)()) {
        auto button =
            LButton::create("ui/common/common_upSkin.png",
                            {.down = "ui/common/common_downSkin.png", .caption = caption, .fontSize = FONT_SMALL});
        button->setTapHandler(tapped);
        button->setScale(SIZE);
        layer_->bgSprite().put(button, {corner.x + MARGIN, y});
        y -= STEP;
        return button;
    };
    binding_ = add(text("RUV_label1"), loginLayer::clickAccoutBinding);
    binding_->setVisible(false);
    add(text("RUV_label2"), loginLayer::clickAccoutSwitch);
    add(text("RUV_label11"), loginLayer::onlineSupport);
}

void RuvLogin::addLabels(Vec2 corner) {
    constexpr float MARGIN = 24;
    auto add = [&](const std::string& text, float y) {
        auto label = engine::Label::create(text, {.size = FONT_SM_SIZE, .outline = ccBLACK});
        layer_->bgSprite().put(label, {corner.x - MARGIN, y}, {.anchor = {{1, 0}}});
        return label;
    };
    id_ = add(" ", 50);
    version_ = add(format(text("RUV_label12"), gameVersion::getGameVersion(STORE)), 20);
    version_->setVisible(false);
}

void RuvLogin::login() {
    enterGame_->setEnabled(false);
    enterGame_->delay(1, [this] { enterGame_->setEnabled(true); });
    identity::forgetForm(); // another account that the phone still names comes too late
    loginLayer::btnLoginServer();
}

void RuvLogin::selectServer() {
    constexpr float BESIDE_OTHER = 160;
    serverName_->setX(BESIDE_OTHER);
    otherServer_->setVisible(true);
}

void RuvLogin::askPhone() {
    layer_->delay(0, logincommon::ShowProgress); // over the screen that is still to come
    ruvInterface::RUVShowServerConfig([login = identity::current()] {
        if (login == identity::current()) // nobody has asked again meanwhile
            onServerConfig();
    });
}

void RuvLogin::phoneAnswered() {
    if (!loginLayer::isKnown() || !layer_)
        return;
    binding_->setVisible(playerInfo::getBindingStatus() == 0);
    id_->setText(format(text("RUV_label7"), LoginRequestHandler::withoutStore(identity::applicant().uid)));
    version_->setVisible(true);
}

void RuvLogin::phoneRefused() {
    clearProgressBar();
    PhoneLogin::phoneRefused();
}

void RuvLogin::clearProgressBar() {
    logincommon::ClearProgress();
    PhoneLogin::clearProgressBar();
}

const AdapterEntry entry("RUV", [] { return std::make_unique<RuvLogin>(); });

} // namespace
