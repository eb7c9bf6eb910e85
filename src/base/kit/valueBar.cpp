#include "base/kit/valueBar.h"

Ref<ValueBar> ValueBar::create(const std::string& background, const std::string& fill) {
    auto bar = engine::make<ValueBar>();
    auto trough = engine::Sprite::create(background);
    bar->setContentSize(trough->contentSize());
    bar->setAnchor(0.5F, 0.5F);
    Vec2 middle{bar->width() / 2, bar->height() / 2};
    bar->put(trough, middle);
    bar->fill_ = engine::ProgressFill::create(fill);
    bar->put(bar->fill_, middle, {.anchor = {{0.5F, 0.5F}}});
    bar->numbers_ = engine::Label::create("", {.font = FONT_NAME, .size = FONT_NINE_SIZE, .outline = ccBLACK});
    bar->put(bar->numbers_, middle);
    return bar;
}

void ValueBar::show(int64_t current, int64_t total, const std::string& numbers) {
    fill_->setPercent(total > 0 ? static_cast<float>(100.0 * static_cast<double>(current) / static_cast<double>(total))
                                : 0);
    numbers_->setText(numbers);
}
