#include "client/luck/smashEgg/eggView.h"

#include "base/globals.h"
#include "base/kit/countdown.h"
#include "base/kit/putLine.h"
#include "base/lib/libAnimation.h"
#include "client/luck/smashEgg/smashEggData.h"

namespace {
constexpr float WORDS = -84, TIME = -112, WIDTH = 190;
}

EggView::EggView(int64_t egg, Taps taps)
    : egg_(egg)
    , taps_(std::move(taps)) {
    show();
}

void EggView::show() {
    if (content_)
        content_->removeFromParent();
    content_ = Node::create();
    addChild(content_);
    const int64_t end = smashEggData::getCoolingEnd(egg_);
    auto egg = LButton::create(end == 0 ? "ui/smashEgg/egg1.png" : "ui/smashEgg/egg2.png");
    content_->put(egg, {0, 0}, {.anchor = {{0.5F, 0.5F}}});
    if (end == 0) {
        egg->setTapHandler(taps_.smash);
        putLine(*content_, text("SmashEgg_Label5"), {0, WORDS}, WIDTH, FONT_SMM_SIZE, ccLYELLOW);
        return;
    }
    constexpr float ASIDE = 14, HURRY = 72;
    egg->setEnabled(false);
    putLine(*content_, text("SmashEgg_Label6"), {0, WORDS}, WIDTH, FONT_SMM_SIZE, ccLGRAY);
    content_->put(Countdown::create(end, [this] { show(); }, text("SmashEgg_Label9") + "%s", {.size = FONT_SMMM_SIZE}),
                  {-ASIDE, TIME});
    auto hurry = LButton::create("ui/common/butCD_upSkin.png");
    hurry->setTapHandler(taps_.hurry);
    content_->put(hurry, {HURRY, TIME}, {.anchor = {{0.5F, 0.5F}}});
}

void EggView::crack(std::function<void()> after) {
    constexpr int64_t BURST = 46;
    content_->setVisible(false);
    auto burst = libAnimation::createEffect2("effect2", BURST, "s6");
    burst->runAction(act::sequence(act::delay(burst->length("s6")), act::call(std::move(after)), act::remove()));
    put(burst, {0, 0}, {.anchor = {{0.5F, 0.5F}}});
}
