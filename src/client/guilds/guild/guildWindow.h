// What the list of guilds and the window of the player's own one share: the background, the two tabs in the head, and
// the close button, which leaves the guild scene.
#pragma once

#include "base/UiFrame/LBaseDlg.h"
#include "base/kit/tabRow.h"

TabRowLook pageTabs(Size page); // of the tabs over pages within these windows, and in the guild's settings

class GuildWindow : public LBaseDlg {
  public:
    static constexpr Size CONTENT{958, 558}; // under the head, from the panel's lower left corner

    explicit GuildWindow(std::vector<TabRow::Tab> tabs); // the first one is shown

    Node& panel() { return *panel_; }
    void selectTab(size_t tab) { tabs_->mark(tab); } // the one that can't be tapped

  private:
    Ref<Node> panel_ = Node::create();
    Ref<TabRow> tabs_;
};
