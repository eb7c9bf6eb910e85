// No screen uses this yet.
// A tab row with a fixed look: a strip behind the tabs, the chosen one drawn above its neighbours. Tabs count from 1.
#pragma once

#include "base/lib/Common.h"
#include "engine/menu.h"

class UiTabBar : public Node {
  public:
    static Ref<UiTabBar> create(const std::vector<std::string>& texts, const std::string& font = FONT_NAME,
                                float fontSize = FONT_SM_SIZE);

    void selectItem(int tab);                                                                       // tells nobody
    void setCallbackFun(std::function<bool(int tab)> callback) { callback_ = std::move(callback); } // false: no change
    void setString(int tab, const std::string& text);
    const std::string& getString(int tab) const { return tabs_.at(tab - 1).captions[0]->text(); }
    void setColor(Color3 color) override; // of the captions of tabs that are not chosen
    void setSelColor(Color3 color);

  protected:
    void cleaned() override { callback_ = nullptr; }

  private:
    struct Tab {
        Ref<engine::MenuItem> item;
        Ref<engine::Label> captions[2]; // normal and chosen
    };
    std::vector<Tab> tabs_;
    engine::Callback<bool(int)> callback_;
};
