#include "client/contests/championship/SignWin.h"

#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/resultText.h"
#include "base/kit/scrollingText.h"
#include "base/net/sendOnce.h"
#include "client/contests/championship/Contest.h"
#include "client/items/model/packAlert.h"

class SignPanel : public ModalWindow {
  public:
    explicit SignPanel(Contest& contest);
    void showAnswer();

  private:
    void addRules();
    void addReward(const std::string& title, const std::string& pack, const std::string& reward, float y);
    void sign();
    void showSigned();

    Contest& contest_;
    bool isSent_ = false; // the request; after a login the server tells unasked whether he has signed up
    Ref<LButton> button_ = LButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png",
                                           "ui/common/invite_disabledSkin.png", text("CHAMPIONSHIP_SIGNUP"));
    Ref<engine::Label> signed_;
};

namespace {
constexpr float LEFT = 60;
constexpr float FIRST_REWARD_Y = 166, REWARD_STEP = 36;
constexpr float UNDER_REWARDS = FIRST_REWARD_Y - 1.5F * REWARD_STEP; // what one says leaves the other free
constexpr float BUTTON_Y = 34;
} // namespace

SignPanel::SignPanel(Contest& contest)
    : contest_(contest) {
    const float middle = panel().width() / 2;
    const bool isBetweenServers = contest_.terms.isBetweenServers;
    panel().put(engine::Sprite::create(isBetweenServers ? "ui/crossServer/championshipTitle.png"
                                                        : "ui/championship/championshipTitle.png"),
                {middle, title().position().y});
    addRules();
    if (isBetweenServers) {
        addReward(text("CrossServerCS_KingTitle"), text("CrossServerCS_KingPack"), text("CrossServerCS_KingReward"),
                  FIRST_REWARD_Y);
    } else {
        addReward(text("CHAMPIONSHIP_KINGTITLE"), text("CHAMPIONSHIP_KINGPACK"), text("CHAMPIONSHIP_KINGREWARD"),
                  FIRST_REWARD_Y);
        addReward(text("CHAMPIONSHIP_SILVERTITLE"), text("CHAMPIONSHIP_SILVERPACK"), text("CHAMPIONSHIP_SILVERREWARD"),
                  FIRST_REWARD_Y - REWARD_STEP);
    }
    button_->setTapHandler([this] { sign(); });
    panel().put(button_, {middle - button_->width() / 2, BUTTON_Y});
    constexpr float WIDTH = 220, GAP = 16;
    signed_ = Ref(&putLine(panel(), isBetweenServers ? text("CrossServerCS_SIGNED") : text("CHAMPIONSHIP_SIGNED"),
                           {middle + button_->width() / 2 + GAP, BUTTON_Y + button_->height() / 2}, WIDTH,
                           FONT_SMM_SIZE, ccRED, {0, 0.5F}));
    signed_->setVisible(false);
    if (contest_.data.getSigned())
        showSigned();
}

void SignPanel::addRules() {
    constexpr float Y = 200, HEIGHT = 225;
    std::string rules = text("CHAMPIONSHIP_RULE");
    if (contest_.terms.isBetweenServers) {
        const auto dates = contest_.controller.signRuleDataList();
        rules = formatValues(text("CrossServerCS_Rule"), {dates.begin(), dates.end()});
    }
    panel().put(scrollingText(rules, {panel().width() - 2 * LEFT, HEIGHT}), {LEFT, Y});
}

void SignPanel::addReward(const std::string& title, const std::string& pack, const std::string& reward, float y) {
    constexpr float GAP = 12;
    auto words = engine::Label::create(title, {.size = FONT_SMM_SIZE});
    panel().put(words, {LEFT, y}, {.anchor = {{0, 0.5F}}});
    auto label = engine::Label::create(pack, {.size = FONT_SMM_SIZE, .underline = true});
    label->setColor(ccLYELLOW);
    auto link = engine::MenuItem::ofLabel(label);
    link->onTap([this, reward] {
        packAlert::simpleAlert(reward, panel(), panel().toScreen().apply({LEFT, UNDER_REWARDS}));
    });
    panel().put(link, {LEFT + words->width() + GAP, y}, {.anchor = {{0, 0.5F}}});
}

void SignPanel::sign() {
    if (playerInfo::getExpLevel() < contest_.terms.signLevel)
        showMessage(text("Error_LevelNotEnough"));
    else
        isSent_ |= sendOnce(contest_.terms.packets.sign, [this] { contest_.data.sendSignPacket(); });
}

void SignPanel::showAnswer() {
    const bool isSigned = contest_.data.getSigned();
    if (isSigned)
        showSigned();
    if (!std::exchange(isSent_, false))
        return;
    if (!isSigned)
        return sayRefused();
    showMessage(contest_.terms.isBetweenServers ? text("CrossServerCS_SUCCESSSIGNUP")
                                                : text("CHAMPIONSHIP_SUCCESSSIGNUP"));
}

void SignPanel::showSigned() {
    signed_->setVisible(true);
    button_->setString(text("CHAMPIONSHIP_SIGNUPED"));
    button_->setEnabled(false);
}

// --- The module

void SignWin::createWindow() {
    closeWindow();
    shown_ = openWindow<SignPanel>(contest_);
}

void SignWin::closeWindow() {
    if (shown_)
        shown_->close();
}

void SignWin::updateView() {
    if (shown_)
        shown_->showAnswer();
}
