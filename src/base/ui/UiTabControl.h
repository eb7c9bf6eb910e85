// No screen uses this yet.
// A row of picture tabs over pages, of which one is shown. Tabs and pages count from 1.
//
//     auto tabs = UiTabControl::create({600, 400}, {text("Bag"), text("Store")});
//     tabs->creating.addEventListener([&](auto& change) { fill(tabs->getTabPage(change.currIndex)); });
//     tabs->setTabIndex(1, true);     fills the first page, too
#pragma once

#include "base/lib/libEvent.h"
#include "base/ui/UiLabel.h"
#include "base/ui/UiPanel.h"

struct TabLook {
    Picture normalImage = "common/tongyong_1020.png";
    Picture selectedImage = "common/tongyong_1023.png";
    FontRecord normalFont = ccf();
    std::optional<FontRecord> selectedFont; // otherwise the same
};

class UiTabControl : public UiPanel {
  public:
    struct Change {
        bool cancel = false; // a listener of "selecting" stops it
        int prevIndex = 1;
        int currIndex = 1;
    };
    Listeners<Change> creating;  // of a page that is still empty, before it shows
    Listeners<Change> selecting; // none of these two when it is switched silently
    Listeners<Change> selected;

    static Ref<UiTabControl> create(Size size, const std::vector<std::string>& titles, const TabLook& look = {});

    UiPanel& getTabPage(int tab) const { return *tabs_.at(tab - 1).page; }
    engine::MenuItem& getTabMenuItem(int tab) const { return *tabs_.at(tab - 1).item; }
    UiPanel& getTabPanel() const { return *panel_; } // under all pages
    int getTabIndex() const { return current_; }
    void setTabIndex(int tab, bool silent = false);
    void setVisibleNum(int count); // the first tabs show

    void setPageImage(const Picture& image, Fit fit = Fit::OwnSize) { panel_->setBackImage(image, fit); } // of all
    void setPagePadding(float amount);          // makes that panel so much lower, the pages stay
    void setTabBarAlign(std::string_view code); // "l", "c" or "r"
    void setTabFont(const FontRecord& normal, const std::optional<FontRecord>& selected = {});
    void setTabPadding(float amount);  // after the first tab
    void setTextPadding(float amount); // how far the titles lie below the middle

  private:
    struct Tab {
        Ref<engine::MenuItem> item;
        Ref<UiLabel> title;
        Ref<UiPanel> page;
    };
    void show();

    std::vector<Tab> tabs_;
    Ref<Node> bar_;
    Ref<UiPanel> panel_;
    FontRecord normalFont_, selectedFont_;
    int current_ = 1, visible_ = 0;
};
