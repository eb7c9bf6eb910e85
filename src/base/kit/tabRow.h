// A row of tabs, of which one is chosen and can't be tapped; a tap on another one shows what that has. One that isn't
// open leaves no gap.
//
//     tabs_ = TabRow::create({{text("Gem_Label1"), [this] { showInlay(); }, .isOpen = hasGems()}, …});
//     panel().put(tabs_, {25, 594});
//     tabs_->choose(0);
//
// What more a tab shows, the screen puts on its button(). With a size for them, each tab has a page() under the row
// that shows while the tab is chosen, and keeps what it holds.
#pragma once

#include "base/UiFrame/LButton.h"

struct TabRowLook {
    Picture up = "ui/guild/btns0.png", chosen = "ui/guild/btns1.png";
    std::optional<Color3> color, chosenColor; // of the captions
    float fontSize = textNumber("FONT_SMM_SIZE", FONT_SMM_SIZE);
    float gap = 8;
    bool isColumn = false; // each under the one before; it is placed by the first
    Size page;
};

class TabRow : public Node {
  public:
    struct Tab {
        std::string caption;
        std::function<void()> show;
        bool isOpen = true;
        Picture up = {}, chosen = {}; // its own, in place of the row's
        Picture sign = {};            // on it, in place of a caption
    };
    static Ref<TabRow> create(std::vector<Tab> tabs, const TabRowLook& look = {});

    void choose(size_t tab);                                             // and shows what it has, as a tap does
    void mark(size_t tab);                                               // shows nothing
    LButton* button(size_t tab) const { return buttons_.at(tab).get(); } // none of one that isn't open
    Node& page(size_t tab) const { return *pages_.at(tab); }
    size_t chosen() const { return chosen_; }

  private:
    std::vector<Tab> tabs_;
    std::vector<Ref<LButton>> buttons_;
    std::vector<Ref<Node>> pages_;
    size_t chosen_ = 0;
};
