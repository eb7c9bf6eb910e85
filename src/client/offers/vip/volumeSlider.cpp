#include "client/offers/vip/volumeSlider.h"

namespace {
constexpr Size BAR{420, 44}; // higher than its picture, for fingers
constexpr float CAP = 12;    // at each end of the bar, where the knob stands at 0 and at 1
constexpr float SILENT = 0.065F, FULL = 0.95F;
} // namespace

VolumeSlider::VolumeSlider() {
    setPlacedByCorner(true);
    setContentSize(BAR);
    put(engine::Sprite::create("ui/common/progress_bar_1.png"), {BAR.width / 2, BAR.height / 2});
    put(fill_, {BAR.width / 2, BAR.height / 2}, {.anchor = {{0.5F, 0.5F}}});
    knob_ = engine::Sprite::create("ui/vip/sliderKnob.png");
    addChild(knob_, 1);
    setTouchHandler([this](const engine::Touch& touch) { return onTouch(touch); });
    setValue(0);
}

void VolumeSlider::setValue(float value) {
    value_ = value;
    fill_->setPercent(value * 100);
    knob_->setPosition(CAP + value * (BAR.width - 2 * CAP), BAR.height / 2);
}

bool VolumeSlider::onTouch(const engine::Touch& touch) {
    if (touch.phase == engine::Touch::Began && !holds(touch.point))
        return false;
    constexpr float NEAR_ENDS = 6; // the finger need not reach them
    const float x = std::clamp(fromScreen(touch.point).x, NEAR_ENDS, BAR.width - 5 * NEAR_ENDS);
    const float value = (x + NEAR_ENDS) / (BAR.width - 2 * CAP);
    setValue(value > FULL ? 1 : value < SILENT ? 0 : value);
    onChange_.call("volume slider");
    if (touch.phase == engine::Touch::Ended || touch.phase == engine::Touch::Cancelled)
        onRelease_.call("volume slider");
    return true;
}
