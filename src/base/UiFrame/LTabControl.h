// No screen uses this: kit/tabRow.h has pages, too.
// Tabs over pages of one size. Both count from 1; a page keeps what it holds while it is hidden. The captions are dark
// grey: they want light pictures.
#pragma once

#include "base/UiFrame/LButton.h"

class LTabControl : public Node {
  public:
    static Ref<LTabControl> create(int pageCount, int firstPage, Size panelSize, const std::string& tabUpImage,
                                   const std::string& tabDownImage, float spacing);

    void setMenuText(const std::vector<std::string>& texts); // of as many tabs as there are texts
    void onTab(int page, std::function<void()> handler);     // after a tap has shown it
    Node& panel(int page) { return *pages_.at(page - 1).panel; }
    LButton& tab(int page) { return *pages_.at(page - 1).tab; }
    int currPage() const { return current_; }

    void showPage(int page);
    void disablePage(int page); // hides its tab; the others close up
    void freePage(int page) { panel(page).removeAllChildren(); }

  protected:
    void cleaned() override;

  private:
    struct Page {
        Ref<LButton> tab;
        Ref<Node> panel;
        engine::Callback<void()> onTab;
    };
    std::vector<Page> pages_;
    int current_ = 0;
    float spacing_ = 0;
};
