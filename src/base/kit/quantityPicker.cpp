#include "base/kit/quantityPicker.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"

namespace {
constexpr Size NUMBER{106, 42};
constexpr float GAP = 8;
} // namespace

Ref<QuantityPicker> QuantityPicker::create(const QuantityLook& look) {
    auto picker = engine::make<QuantityPicker>();
    QuantityPicker* self = picker.get();
    picker->least_ = look.least;
    picker->most_ = look.most;
    picker->onChange_ = look.onChange;
    picker->onFull_ = look.onFull;
    picker->onEmpty_ = look.onEmpty;
    auto append = [&, x = 0.0F](const Ref<Node>& part) mutable {
        part->setAnchor(0, 0);
        part->setPosition(x, 0);
        picker->addChild(part);
        x += part->width();
        picker->setContentSize(x, std::max(picker->height(), part->height()));
        x += GAP;
    };
    auto button = [&](const std::string& picture, const char* name, const char* key, float fontSize,
                      std::function<int64_t()> wanted) {
        std::string skin = std::string("ui/common/") + name;
        auto made = picture.empty() ? LButton::create(skin + "_upSkin.png", skin + "_downSkin.png", {}, text(key))
                                    : LButton::create(picture);
        made->setFontSize(fontSize);
        made->setTapHandler([self, wanted = std::move(wanted)] { self->take(wanted()); });
        append(made);
    };
    button(look.less, "symbolBtn", "Ring_To_Reduce", FSX(14), [self, step = look.step] { return self->value_ - step; });
    auto field = engine::NineSlice::create("ui/common/sudoku8.png", {10, 10, 86, 22}, NUMBER);
    picker->number_ = engine::Label::create("", FONT_NAME, FONT_SM_SIZE);
    picker->number_->setPosition(NUMBER.width / 2, NUMBER.height / 2);
    field->addChild(picker->number_);
    append(field);
    button(look.more, "symbolBtn", "IDS_JIA_HAO", FSX(14), [self, step = look.step] { return self->value_ + step; });
    button(look.all, "maxBtn", "Ring_To_MAX_Btn", FSX(9), [self] { return self->most_; });
    picker->setValue(look.value);
    return picker;
}

void QuantityPicker::setValue(int64_t value) {
    value_ = std::min(most_, std::max(least_, value)); // none, where none is left
    number_->setText(std::to_string(value_));
}

void QuantityPicker::setMost(int64_t most) {
    most_ = most;
    setValue(value_);
}

void QuantityPicker::cleaned() {
    onChange_ = nullptr;
    onFull_ = nullptr;
    onEmpty_ = nullptr;
}

void QuantityPicker::take(int64_t value) {
    if (value > most_)
        onFull_.call("full");
    if (value < least_)
        onEmpty_.call("empty");
    setValue(value);
    onChange_.call("quantity", value_);
}
