#include "base/ui/UiTabBar.h"

#include "base/kit/picture.h"

Ref<UiTabBar> UiTabBar::create(const std::vector<std::string>& texts, const std::string& font, float fontSize) {
    auto bar = engine::make<UiTabBar>();
    UiTabBar* self = bar.get();
    auto strip = engine::NineSlice::create("common/tongyong_1024.9.png");
    strip->setAnchor(0, 0);
    bar->addChild(strip);
    float height = strip->pictureSize().height, x = SX(3);
    for (int i = 1; i <= static_cast<int>(texts.size()); ++i) {
        Tab tab;
        auto up = engine::Sprite::create("common/tongyong_1020.png");
        auto down = engine::Sprite::create("common/tongyong_1023.png");
        tab.captions[0] = faces::caption(*up, texts[i - 1], {.font = font, .size = fontSize}, ccC_001);
        tab.captions[1] = faces::caption(*down, texts[i - 1], {.font = font, .size = fontSize}, ccLYELLOW);
        tab.item = engine::MenuItem::create(up, down);
        tab.item->setAnchor(0, 0.5F);
        tab.item->setPosition(x, height / 2);
        tab.item->onTap([self, i] {
            if (!self->callback_ || self->callback_.call("tab bar", i))
                self->selectItem(i);
        });
        x += tab.item->width();
        bar->addChild(tab.item);
        bar->tabs_.push_back(tab);
    }
    bar->setContentSize(x + SX(3), height);
    strip->setContentSize(bar->contentSize());
    return bar;
}

void UiTabBar::selectItem(int tab) {
    for (int i = 1; i <= static_cast<int>(tabs_.size()); ++i) {
        engine::MenuItem& item = *tabs_[i - 1].item;
        i == tab ? item.select() : item.unselect();
        item.setZ(i == tab ? 1 : 0);
    }
}

void UiTabBar::setString(int tab, const std::string& text) {
    for (auto& caption : tabs_.at(tab - 1).captions)
        caption->setText(text);
}

void UiTabBar::setColor(Color3 color) {
    for (auto& tab : tabs_)
        tab.captions[0]->setColor(color);
}

void UiTabBar::setSelColor(Color3 color) {
    for (auto& tab : tabs_)
        tab.captions[1]->setColor(color);
}
