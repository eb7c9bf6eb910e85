#include "client/UiFrame/LProgressAnimation.h"

#include "client/Main.h"
#include "native/widgets.h"

namespace {

constexpr int Z = 65535; // under the message boxes

Weak<Node> spinner;
Weak<engine::Label> label;

} // namespace

void showProgressAnimation(const ProgressAnimationOptions& options) {
    std::string text = options.text + (options.addPercent ? "%" : "");
    if (isProgressAnimationShown() && label && !options.text.empty()) {
        label->setText(text);
        return;
    }
    clearProgressAnimation();
    if (!engine::runningScene())
        return;
    auto layer = native::ZQPopupLayer::create();
    layer->setScale(FS());
    Vec2 centre = options.centre.value_or(Vec2{winSize.width / 2, winSize.height / 2});
    if (!options.text.empty()) {
        auto under = engine::Label::create(text, {.size = FONT_SM_SIZE, .outline = ccWHITE}); // readable on any ground
        under->setColor(STORE == "RUV" ? Color3{0, 0, 0} : Color3{5, 116, 170});
        under->setPosition(centre.x, centre.y - 55);
        layer->addChild(under);
        label = under;
    }
    auto background = engine::Sprite::create("ui/common/loading_background.png");
    background->setPosition(centre);
    auto wheel = engine::Sprite::create("ui/common/loading.png");
    wheel->setPosition(wheel->width() / 2, wheel->height() / 2);
    wheel->runAction(act::repeatForever(act::rotateBy(0.5, -240)));
    background->addChild(wheel);
    layer->addChild(background);
    spinner = layer;
    engine::runningScene()->addChild(layer, Z);
    layer->check();
}

void clearProgressAnimation() {
    if (spinner)
        spinner->removeFromParent();
    spinner = nullptr;
    label = nullptr;
}

bool isProgressAnimationShown() { return spinner && spinner->isRunning(); }
