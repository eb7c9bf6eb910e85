#include "base/ui/UiRadioList.h"

Ref<UiRadioList> UiRadioList::create(const std::vector<std::string>& texts, std::function<void(int)> onChange,
                                     Color3 textColor) {
    auto list = engine::make<UiRadioList>();
    UiRadioList* self = list.get();
    list->onChange_ = std::move(onChange);
    float width = 0, y = 0;
    for (int i = static_cast<int>(texts.size()); i > 0; --i) { // from the lowest up
        auto option = engine::MenuItem::ofPictures("button/button7_nornal.png", "button/button7_click.png");
        option->setAnchor(0, 0);
        option->setPosition(0, y);
        option->onTap([self, i] {
            self->selected_ = i;
            self->show(i);
            self->onChange_.call("radio list", i);
        });
        list->addChild(option);
        list->options_.insert(list->options_.begin(), option);
        auto label = engine::Label::create(texts[i - 1], FONT_NAME, FONT_SM_SIZE);
        label->setAnchor(0, 0.5F);
        label->setPosition(option->width() + SPACE_X, y + option->height() / 2);
        list->addChild(label);
        list->labels_.insert(list->labels_.begin(), label);
        const float end = label->position().x + label->width();
        option->setTouchArea({0, -SPACE_Y, end, option->height() + 2 * SPACE_Y});
        width = std::max(width, end);
        y += option->height() + 2 * SPACE_Y;
    }
    list->setContentSize(width, std::max(0.0F, y - 2 * SPACE_Y));
    list->setColors(textColor, textColor);
    return list;
}

void UiRadioList::setColors(Color3 chosen, Color3 others) {
    chosen_ = chosen;
    others_ = others;
    show(std::max(selected_, 1));
}

void UiRadioList::show(int index) {
    for (int i = 1; i <= static_cast<int>(options_.size()); ++i) {
        i == index ? options_[i - 1]->select() : options_[i - 1]->unselect();
        labels_[i - 1]->setColor(i == index ? chosen_ : others_);
    }
}
