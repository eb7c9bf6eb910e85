#include "base/UiFrame/LTabControl.h"

Ref<LTabControl> LTabControl::create(int pageCount, int firstPage, Size panelSize, const std::string& tabUpImage,
                                     const std::string& tabDownImage, float spacing) {
    auto control = engine::make<LTabControl>();
    LTabControl* self = control.get();
    control->spacing_ = spacing;
    control->setContentSize(panelSize);
    for (int page = 1; page <= pageCount; ++page) {
        // The pressed face doubles as the disabled one: the current tab is disabled.
        auto tab = LButton::create(tabUpImage,
                                   {.down = tabDownImage, .disabled = tabDownImage, .selectColor = Color3{84, 84, 84}});
        tab->setPosition(FSX(static_cast<float>(page - 1) * spacing), panelSize.height);
        tab->setTapHandler([self, page] {
            self->showPage(page);
            self->pages_[page - 1].onTab.call("tab");
        });
        auto panel = Node::create();
        panel->setContentSize(panelSize);
        control->addChild(tab);
        control->addChild(panel);
        control->pages_.push_back({tab, panel, {}});
    }
    control->showPage(firstPage);
    return control;
}

void LTabControl::setMenuText(const std::vector<std::string>& texts) {
    for (size_t i = 0; i < std::min(texts.size(), pages_.size()); ++i)
        pages_[i].tab->setString(texts[i]);
}

void LTabControl::onTab(int page, std::function<void()> handler) { pages_.at(page - 1).onTab = std::move(handler); }

void LTabControl::showPage(int page) {
    current_ = page;
    if (page < 1 || page > static_cast<int>(pages_.size()))
        return;
    for (int i = 1; i <= static_cast<int>(pages_.size()); ++i) {
        tab(i).setEnabled(i != page);
        panel(i).setVisible(i == page);
    }
}

void LTabControl::disablePage(int page) {
    tab(page).setVisible(false);
    float x = 0;
    for (auto& each : pages_) {
        if (!each.tab->isVisible())
            continue;
        each.tab->setX(FSX(x));
        x += spacing_;
    }
}

void LTabControl::cleaned() {
    for (auto& page : pages_)
        page.onTab = nullptr;
}
