/*
 * Lines up tabs from left to right and lets a callback decide whether a tapped one is shown as
 * chosen. Both factories build their items and hand them to add(), which places them and ties the
 * tap to their number. selected_ follows the last tap or selectItem(), while the highlight moves
 * only through show(), so the two differ after a refusal.
 */
#include "base/ui/VxTabBar.h"

Ref<VxTabBar> VxTabBar::create(const Picture& normal, const Picture& selected, const Picture& disabled,
                               const std::vector<std::string>& texts, const std::string& font, float fontSize) {
    auto bar = engine::make<VxTabBar>();
    for (const std::string& text : texts) {
        auto item = engine::MenuItem::create(normal.sprite(), selected.sprite());
        if (disabled)
            item->setDisabled(disabled.sprite());
        bar->add({item, {faces::caption(*item, text, {.font = font, .size = fontSize}, ccWHITE)}});
    }
    return bar;
}

Ref<VxTabBar> VxTabBar::create2(const Picture& normal, const Picture& selected, const std::vector<std::string>& texts,
                                const std::string& font, float fontSize, Size cellSize) {
    auto bar = engine::make<VxTabBar>();
    for (const std::string& text : texts) {
        Tab tab;
        auto cell = [&](const Picture& picture) {
            auto holder = Node::create();
            holder->setContentSize(cellSize);
            auto image = picture.sprite();
            image->setAnchor(0, 0);
            tab.captions.push_back(faces::caption(*image, text, {.font = font, .size = fontSize}, ccYELLOW));
            holder->addChild(image);
            return holder;
        };
        // The normal picture goes first, so its caption is the one that getString() reads.
        auto up = cell(normal), down = cell(selected);
        tab.item = engine::MenuItem::create(up, down);
        bar->add(std::move(tab));
    }
    return bar;
}

void VxTabBar::add(Tab tab) {
    int number = static_cast<int>(tabs_.size()) + 1;
    tab.item->setAnchor(0, 0);
    // The width so far is the place of the next tab: tabs 80 wide lie at 0, 80 and 160.
    tab.item->setPosition(width(), 0);
    tab.item->onTap([this, number] {
        // Stored before the callback runs, which therefore sees the tapped tab in getSelectItem().
        selected_ = number;
        if (!callback_ || callback_.call("tab bar", number))
            show(number);
    });
    setContentSize(width() + tab.item->width(), tabs_.empty() ? tab.item->height() : height());
    addChild(tab.item);
    tabs_.push_back(std::move(tab));
}

// A number that no tab has, such as 0, leaves them all unselected.
void VxTabBar::show(int tab) {
    for (int i = 1; i <= static_cast<int>(tabs_.size()); ++i)
        i == tab ? item(i).select() : item(i).unselect();
}

void VxTabBar::selectItem(int tab) {
    selected_ = tab;
    show(tab);
}

void VxTabBar::disableItem(int tab, bool enabled) { item(tab).setEnabled(enabled); }

void VxTabBar::setString(int tab, const std::string& text) {
    for (auto& caption : tabs_.at(tab - 1).captions)
        caption->setText(text);
}

std::string VxTabBar::getString(int tab) const { return tabs_.at(tab - 1).captions.front()->text(); }

void VxTabBar::setColor(Color3 color) {
    for (auto& tab : tabs_)
        for (auto& caption : tab.captions)
            caption->setColor(color);
}

void VxTabBar::setWidth(float wanted) {
    if (tabs_.empty())
        return;
    auto count = static_cast<float>(tabs_.size());
    if (width() < wanted) {
        // Three tabs of 100 spread to 360 get gaps of 30 and lie at 0, 130 and 260. A single tab
        // stays where it is.
        float gap = count > 1 ? (wanted - width()) / (count - 1) : 0;
        for (size_t i = 0; i < tabs_.size(); ++i)
            tabs_[i].item->setX(tabs_[i].item->position().x + static_cast<float>(i) * gap);
    } else {
        float first = tabs_[0].item->width() * tabs_[0].item->scaleX();
        // Three tabs of 100 brought down to 240 lose 20 each and lie at 0, 80 and 160, scaled by
        // 0.8. The first tab stands for all, so they should be equally wide.
        float narrower = first - (width() - wanted) / count;
        for (size_t i = 0; i < tabs_.size(); ++i) {
            tabs_[i].item->setScaleX(tabs_[i].item->scaleX() * narrower / first);
            tabs_[i].item->setX(static_cast<float>(i) * narrower);
        }
    }
    setContentSize(wanted, height());
}
