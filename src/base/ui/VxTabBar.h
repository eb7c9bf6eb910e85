// Tabs that may refuse to be chosen: those of the chat. Others take kit/tabRow.h. Pages are the screen's own matter.
//
//     auto bar = VxTabBar::create("…_upSkin.png", "…_downSkin.png", "", {text("Shop_sell"), text("Shop_buyBack")});
//     bar->setCallbackFun([](int tab) { showPage(tab); return true; });
//     bar->selectItem(1);
#pragma once

#include "base/kit/picture.h"
#include "base/lib/Common.h"
#include "engine/menu.h"

class VxTabBar : public Node {
  public:
    static Ref<VxTabBar> create(const Picture& normal, const Picture& selected, const Picture& disabled,
                                const std::vector<std::string>& texts, const std::string& font = FONT_NAME,
                                float fontSize = FONT_SM_SIZE);
    // Tabs that are cells of one size, each picture with its own yellow caption.
    static Ref<VxTabBar> create2(const Picture& normal, const Picture& selected, const std::vector<std::string>& texts,
                                 const std::string& font, float fontSize, Size cellSize);

    void selectItem(int tab);                       // tells nobody; tabs count from 1
    int getSelectItem() const { return selected_; } // 0: none yet; also a tap that was refused
    void disableItem(int tab, bool enabled);        // false disables it
    void setCallbackFun(std::function<bool(int tab)> callback) { callback_ = std::move(callback); } // false: no change

    void setString(int tab, const std::string& text);
    std::string getString(int tab) const;
    void setColor(Color3 color) override; // of every caption
    void setWidth(float width);           // spreads the tabs, or makes them narrower
    engine::MenuItem& item(int tab) const { return *tabs_.at(tab - 1).item; }

  protected:
    void cleaned() override { callback_ = nullptr; }

  private:
    struct Tab {
        Ref<engine::MenuItem> item;
        std::vector<Ref<engine::Label>> captions;
    };
    void add(Tab tab);
    void show(int tab);

    std::vector<Tab> tabs_;
    int selected_ = 0;
    engine::Callback<bool(int)> callback_;
};
