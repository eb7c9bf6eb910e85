#include "client/offers/superValue/CountDown.h"

#include "base/common/ServerTime.h"

namespace superValueCountDown {

namespace {

constexpr Size SIZE{80, 28};
constexpr uint8_t SHADE = 100;
constexpr double STEP = 0.25; // no second is skipped

class CountDown : public engine::ColorLayer {
  public:
    CountDown(int64_t endTime, std::string format)
        : endTime_(endTime)
        , format_(std::move(format)) {
        setColor(ccBLACK);
        setOpacity(SHADE);
        setContentSize(SIZE);
        put(label_, {SIZE.width / 2, SIZE.height / 2}, {.anchor = {{0.5F, 0.5F}}});
        updateTime();
        runAction(act::repeatForever(act::sequence(act::delay(STEP), act::call([this] { updateTime(); }))));
    }

  private:
    int64_t left() const { return endTime_ - ServerTime::getLocalTime(); }

    void updateTime() { // by the clock, which goes on while the phone sleeps
        if (left() <= 0)
            return removeFromParent();
        label_->setText(format(format_, formatTime(left() - 1)));
        label_->setScale(std::min(1.0F, SIZE.width / label_->width()));
    }

    int64_t endTime_;
    std::string format_;
    Ref<engine::Label> label_ = engine::Label::create("", {.size = FONT_SMMM_SIZE});
};

} // namespace

Ref<Node> create(int64_t endTime, const std::string& format) {
    return endTime > ServerTime::getLocalTime() ? engine::make<CountDown>(endTime, format) : Ref<Node>();
}

} // namespace superValueCountDown
