#include "base/UiFrame/LProgressBar.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/common/wexSpecial.h"

namespace {

constexpr double PATIENCE = 30;
constexpr int GIVING_UP = 1; // the tag of the action that waits for it
constexpr float START = 0.1F;
constexpr struct {
    double seconds; // since the step before
    float share;
} SCHEDULE[] = {{3, 0.3F}, {7, 0.3F}, {9, 0.5F}, {6, 0.5F}, {13, 0.8F}, {2, 0.8F}, {13, 0.99F}};

Weak<LProgressBar> waiting; // for the server
bool waitsForSteps = false; // of the login. In the game much comes that is no answer: other players, chat

} // namespace

Ref<LProgressBar> LProgressBar::create(const LProgressBarOptions& options) {
    auto bar = engine::make<LProgressBar>();
    auto logo = engine::Sprite::create(wexSpecial::getLoadingLogo());
    Size size = logo->contentSize();
    bar->setContentSize(size);
    bar->setScale(FS());

    if (options.withCover) {
        auto cover = engine::ColorLayer::create({0, 0, 0, 255}, {4 * winSize.width, 4 * winSize.height});
        cover->setPosition(-2 * winSize.width, -2 * winSize.height);
        bar->addChild(cover);
    }
    logo->setPosition(size.width / 2, size.height / 2);
    logo->setVisible(!options.hideLogo);
    bar->addChild(logo);
    auto back = engine::Sprite::create("ui/common/progress_bar_1.png");
    back->setPosition(size.width / 2, -40);
    bar->addChild(back);

    auto front = engine::Sprite::create("ui/common/progress_bar_2.png");
    front->setAnchor(0, 0.5F);
    front->setPosition(101, -40);
    front->setScaleX(START);
    std::vector<engine::ActionPtr> steps;
    for (auto& step : SCHEDULE)
        steps.push_back(act::scaleTo(step.seconds, step.share, 1));
    front->runAction(act::sequence(std::move(steps)));
    bar->addChild(front);

    if (options.onReturn) {
        auto button = LButton::create("ui/common/advance_upSkin.png", "ui/common/advance_downSkin.png",
                                      "ui/common/advance_downSkin.png", text("IDS_GODSEAT_BTN_BACK"));
        button->setTapHandler(options.onReturn);
        button->setTouchPriority(-129);
        button->setPosition(600, -300);
        bar->addChild(button);
    }
    if (options.onSilence) {
        bar->onSilence_ = options.onSilence;
        bar->waitFromNow();
        waiting = bar;
        waitsForSteps = options.withCover;
    }
    bar->check();
    return bar;
}

void LProgressBar::waitFromNow() {
    stopAction(GIVING_UP);
    runAction(act::sequence(act::delay(PATIENCE), act::call([this] {
                                giveUp();
                                showMessage(text("IDS_NO_ANSWER")); // on the scene that is left
                            })),
              GIVING_UP);
}

void LProgressBar::serverAnswered() {
    if (waiting && waitsForSteps)
        waiting->waitFromNow();
}

void LProgressBar::stopWaiting() {
    if (waiting)
        waiting->removeFromParent();
}

void LProgressBar::giveUp() {
    removeFromParent();
    onSilence_();
}

void LProgressBar::connectionLost() {
    if (waiting)
        waiting->giveUp();
}

void LProgressBar::addTo(Node& scene, int z) {
    setPosition((winSize.width - width()) / 2, winSize.height / 2);
    scene.addChild(Ref<Node>(this), z);
}
