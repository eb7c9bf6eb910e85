/*
 * Builds a row of picture tabs above a stack of pages and switches which page shows. Item, title
 * and page of a tab stay together in tabs_, and show() sets them from current_, visible_ and the
 * two fonts. Taps and code both go through setTabIndex(), which lets listeners fill or refuse a
 * page before current_ moves. create() shows page 1 without going that way, so nobody is asked to
 * fill it until setTabIndex() is called.
 */
#include "base/ui/UiTabControl.h"

Ref<UiTabControl> UiTabControl::create(Size size, const std::vector<std::string>& titles, const TabLook& look) {
    auto control = engine::make<UiTabControl>();
    UiTabControl* self = control.get();
    control->setContentSize(size);
    control->bar_ = Node::create();
    control->panel_ = UiPanel::create(size);
    for (int i = 1; i <= static_cast<int>(titles.size()); ++i) {
        auto item = engine::MenuItem::create(look.normalImage.sprite(), look.selectedImage.sprite(),
                                             look.selectedImage.sprite());
        item->setAnchor(0, 0.5F);
        item->setPosition(item->width() * static_cast<float>(i - 1), item->height() / 2);
        item->onTap([self, i] { self->setTabIndex(i); });
        auto title = UiLabel::create(titles[i - 1], look.normalFont);
        title->setPosition(item->width() / 2, item->height() / 2);
        item->addChild(title, 1);
        control->bar_->addChild(item);
        control->bar_->setContentSize(item->width() * static_cast<float>(i), item->height());
        auto page = UiPanel::create({size.width, size.height - item->height()});
        control->panel_->addChild(page, 1, i);
        control->tabs_.push_back({item, title, page});
    }
    // Has to come before setTabFont(), whose show() would hide the tabs while visible_ is still 0.
    control->visible_ = static_cast<int>(titles.size());
    control->setTabBarAlign("l");
    control->addChild(control->bar_, 0);
    control->panel_->setContentSize(Size{size.width, size.height - control->bar_->height()});
    control->addChild(control->panel_);
    control->setTabFont(look.normalFont, look.selectedFont);
    return control;
}

void UiTabControl::show() {
    for (int i = 1; i <= static_cast<int>(tabs_.size()); ++i) {
        Tab& tab = tabs_[i - 1];
        tab.item->setVisible(i <= visible_);
        tab.item->setEnabled(i != current_); // disabled it shows the selected picture and takes no taps
        tab.title->setFont(i == current_ ? selectedFont_ : normalFont_);
        tab.page->setVisible(i == current_);
    }
}

// One Change goes through the three events, so a creating listener that sets cancel stops the
// switch as well, even a silent one.
void UiTabControl::setTabIndex(int tab, bool silent) {
    if (tab < 1 || tab > visible_)
        return;
    Change change{.prevIndex = current_, .currIndex = tab};
    // Asked again at the next switch if the listeners leave the page empty.
    if (getTabPage(tab).children().empty())
        creating.doEventListener(change);
    if (!silent)
        selecting.doEventListener(change);
    if (change.cancel)
        return;
    current_ = tab;
    show();
    if (!silent)
        selected.doEventListener(change);
}

void UiTabControl::setVisibleNum(int count) {
    // Set first, because setTabIndex() checks the tab against it. With tab 4 chosen and a count of
    // 3, tab 1 takes over.
    visible_ = count;
    setTabIndex(current_ > count ? 1 : current_, true);
    // Needed when setTabIndex() returned early, as it does for a count of 0 or a cancelled change.
    show();
}

void UiTabControl::setPagePadding(float amount) {
    // Starts from the present height, so two calls with 10 take off 20.
    panel_->setContentSize(Size{panel_->width(), panel_->height() - amount});
}

void UiTabControl::setTabBarAlign(std::string_view code) {
    // Serves as anchor and as share of the width: 0.5 puts the middle of the bar on the middle of
    // the control. An unknown code means left.
    float x = code == "c" ? 0.5F : code == "r" ? 1 : 0;
    bar_->setAnchor(x, 1);
    bar_->setPosition(width() * x, height());
}

void UiTabControl::setTabFont(const FontRecord& normal, const std::optional<FontRecord>& selected) {
    normalFont_ = normal;
    selectedFont_ = selected.value_or(normal);
    show();
}

void UiTabControl::setTabPadding(float amount) {
    for (size_t i = 1; i < tabs_.size(); ++i)
        tabs_[i].item->setX(tabs_[0].item->width() * static_cast<float>(i) + amount);
}

void UiTabControl::setTextPadding(float amount) {
    for (Tab& tab : tabs_)
        tab.title->setPosition(tab.item->width() / 2, tab.item->height() / 2 - amount);
}
