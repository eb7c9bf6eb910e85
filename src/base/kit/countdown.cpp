#include "base/kit/countdown.h"

#include "base/common/ServerTime.h"
#include "base/ui/UiCDPanel.h"

namespace {
constexpr int TICK = 1003; // its action
constexpr double STEP = 0.25;
} // namespace

Ref<Countdown> Countdown::create(int64_t endTime, std::function<void()> onEnd, const std::string& format,
                                 const engine::TextStyle& style) {
    auto label = engine::make<Countdown>();
    label->setText("00:00");
    label->setStyle(style);
    label->format_ = format;
    label->onEnd_ = std::move(onEnd);
    label->runAction(
        act::repeatForever(act::sequence(act::delay(STEP), act::call([self = label.get()] { self->tick(); }))), TICK);
    label->setEndTime(endTime);
    return label;
}

int64_t Countdown::secondsLeft() const { return std::max<int64_t>(0, endTime_ - ServerTime::getServerTime()); }

void Countdown::setEndTime(int64_t endTime) {
    endTime_ = endTime;
    ended_ = false;
    setText(::format(format_, UiCDPanel::changeCDToStr(static_cast<double>(secondsLeft()))));
}

void Countdown::entered() { tick(); }

void Countdown::tick() {
    setText(::format(format_, UiCDPanel::changeCDToStr(static_cast<double>(secondsLeft()))));
    const bool hadEnded = std::exchange(ended_, secondsLeft() == 0); // the server's clock may be set back
    if (ended_ && !hadEnded)
        onEnd_.call("countdown");
}
