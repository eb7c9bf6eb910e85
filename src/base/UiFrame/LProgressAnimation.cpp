#include "base/UiFrame/LProgressAnimation.h"

#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/common/GlobalConfig.h"
#include "engine/touch.h"
#include "native/widgets.h"

namespace {

constexpr int Z = 65535; // under the message boxes
constexpr double PATIENCE = 30;
constexpr int GIVING_UP = 1; // the tag of the action that waits for it

int turning = 0;
Weak<Node> spinner;
Weak<engine::Label> label;

void waitFromNow(Node& wheel, const std::string& message = "") {
    auto giveUp = [&wheel, told = message.empty() ? text("IDS_NO_ANSWER") : message] {
        const std::string words = told; // the wheel takes this action with it
        wheel.removeFromParent();
        showMessage(words);
    };
    wheel.stopAction(GIVING_UP);
    wheel.runAction(act::sequence(act::delay(PATIENCE), act::call(giveUp)), GIVING_UP);
}

Ref<Node> turningWheel() {
    auto background = engine::Sprite::create("ui/common/loading_background.png");
    auto wheel = engine::Sprite::create("ui/common/loading.png");
    wheel->setPosition(wheel->width() / 2, wheel->height() / 2);
    wheel->runAction(act::repeatForever(act::rotateBy(0.5, -240)));
    background->addChild(wheel);
    return background;
}

} // namespace

Ref<Node> openProgressWheel(Vec2 centre, const std::string& message) {
    auto layer = native::ZQPopupLayer::create();
    layer->setScale(FS());
    layer->put(turningWheel(), centre);
    waitFromNow(*layer, message);
    layer->onEnter([] { ++turning; });
    layer->onExit([] { --turning; });
    engine::runningScene()->addChild(layer, Z);
    layer->check();
    engine::touches::cancelAll(); // also what another finger holds beneath it: that could close the window that waits
    return layer;
}

bool isWheelTurning() { return turning != 0; }

Ref<Node> putProgressWheel(Node& window, Vec2 centre) {
    auto wheel = turningWheel();
    waitFromNow(*wheel);
    window.put(wheel, centre, {.z = 9});
    return wheel;
}

void showProgressAnimation(const ProgressAnimationOptions& options) {
    std::string text = options.text + (options.addPercent ? "%" : "");
    if (isProgressAnimationShown() && label && !options.text.empty()) {
        label->setText(text);
        waitFromNow(*spinner);
        return;
    }
    clearProgressAnimation();
    if (!engine::runningScene())
        return;
    Vec2 centre = options.centre.value_or(Vec2{winSize.width / 2, winSize.height / 2});
    auto layer = openProgressWheel(centre);
    spinner = layer;
    if (!options.text.empty()) {
        auto under = engine::Label::create(text, {.size = FONT_SM_SIZE, .outline = ccWHITE}); // readable on any ground
        under->setColor(storeIs({"RUV"}) ? Color3{0, 0, 0} : Color3{5, 116, 170});
        under->setPosition(centre.x, centre.y - 55);
        layer->addChild(under);
        label = under;
    }
}

void clearProgressAnimation() {
    if (spinner)
        spinner->removeFromParent();
    spinner = nullptr;
    label = nullptr;
}

bool isProgressAnimationShown() { return spinner && spinner->isRunning(); }
