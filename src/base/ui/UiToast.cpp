/*
 * Shows a notice in the middle of a node and takes it away after a time. Background and label run
 * the same fades, while the toast node that holds them has a timer of equal length and then
 * removes itself. The hide callback is a single variable shared by toasts on all parents, so the
 * first one to exit uses it up.
 */
#include "base/ui/UiToast.h"

namespace UiToast {

namespace {

constexpr int TAG = 99999, Z = 99999;
constexpr double FADE_IN = 0.5;
constexpr float ICON = 46; // its height at the most

std::function<void()> hideCallback;

void comeAndGo(Node& node, double appearTime, double hideTime) {
    node.setOpacity(0);
    node.runAction(act::sequence(act::fadeIn(FADE_IN), act::delay(appearTime), act::fadeOut(hideTime)));
}

} // namespace

void show(Node& parent, const std::string& text, double appearTime, double hideTime) {
    parent.removeChildByTag(TAG);
    auto toast = Node::create();
    auto background = engine::NineSlice::create("ui/common/t.png", {20, 20, 24, 24});
    background->setAnchor(0, 0);
    background->setContentSize(Size{SX(250), background->pictureSize().height});
    toast->setContentSize(background->contentSize());
    toast->addChild(background);

    auto icon = engine::Sprite::create("headIco/1508.png");
    // Only ever shrinks: a picture 92 high is halved, one of 30 keeps its size.
    icon->setScale(std::min(1.0F, ICON / icon->height()));
    icon->setPosition(35, toast->height() / 2);
    icon->setFlippedX(true);
    toast->addChild(icon);

    auto label = engine::Label::create(text, FONT_NAME, FONT_SMM_SIZE);
    label->setPosition(105 + icon->width() * icon->scale(), toast->height() / 2);
    toast->addChild(label);

    comeAndGo(*background, appearTime, hideTime);
    comeAndGo(*label, appearTime, hideTime);
    // Matches the three steps of comeAndGo(): 0.5 + 1.7 + 0.5 = 2.7 seconds by default.
    toast->runAction(act::sequence(act::delay(FADE_IN + appearTime + hideTime), act::remove()));
    toast->onExit([] {
        // Emptied before the call, so the callback can set a new one without losing it.
        if (auto callback = std::exchange(hideCallback, nullptr))
            callback();
    });
    toast->setPosition((parent.width() - toast->width()) / 2, (parent.height() - toast->height()) / 2);
    parent.addChild(toast, Z, TAG);
}

void setHideCallback(std::function<void()> callback) { hideCallback = std::move(callback); }

} // namespace UiToast
