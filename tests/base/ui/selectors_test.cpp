// Tabs, dots, check boxes and lists to choose from, of all families, under a finger.
#include "support/widgetStage.h"

#include "base/UiFrame/LCheckBox.h"
#include "base/UiFrame/LDropDownBox.h"
#include "base/UiFrame/LPageBar.h"
#include "base/UiFrame/LPopMenu.h"
#include "base/UiFrame/LSelectBox.h"
#include "base/UiFrame/LTabControl.h"
#include "base/ui/UiCheckBox.h"
#include "base/ui/UiPageBar.h"
#include "base/ui/UiRadioList.h"
#include "base/ui/UiTabControl.h"
#include "base/ui/VxTabBar.h"
#include "base/uiLib/TextInput.h"

using testing::ElementsAre;

namespace {

class SelectorTest : public testing::Test {
  protected:
    std::function<void(int)> note() {
        return [this](int what) { told.push_back(what); };
    }
    std::vector<int> take() { return std::exchange(told, {}); }

    WidgetStage player;
    std::vector<int> told;
};

TEST_F(SelectorTest, CheckBoxesDifferInWhatTheyBeginWith) {
    auto& box = player.put(LCheckBox::create("Jangan tanya"), 300, 300);
    box.setTapHandler([&](LCheckBox& tapped) { told.push_back(tapped.isSelected()); });
    player.tap("Jangan tanya");
    player.tap(picture("checkbox_upSkin.png"));
    EXPECT_THAT(take(), ElementsAre(0, 1));

    auto& other = player.put(UiCheckBox::create("Ingat saya"), 300, 500);
    other.registerStateChangeHandler([&](bool checked) { told.push_back(checked); });
    player.tap("Ingat saya"); // its text takes no taps
    player.tap(other);
    player.tap(other);
    EXPECT_THAT(take(), ElementsAre(1, 0));

    player.put(UiRadioList::create({"Syiling", "Mata bantuan"}, note()), 300, 100);
    player.tap("Mata bantuan");
    EXPECT_THAT(take(), ElementsAre(2));
}

TEST_F(SelectorTest, DotsAskForTheirPages) {
    auto& bar = player.put(UiPageBar::create(1, 5, note()), 300, 300);
    player.tap(*bar.children()[3]);
    EXPECT_THAT(take(), ElementsAre(4));
    EXPECT_EQ(bar.getCurrentPage(), 1); // until the list has turned
    bar.setTotalPage(8);
    bar.setCurrentPage(7);
    EXPECT_EQ(bar.children().size(), 5U); // the second group
    player.tap(*bar.children()[1]);
    player.tap(*bar.children()[3]); // page 9
    EXPECT_THAT(take(), ElementsAre(7));

    auto dialog = engine::Layer::create();
    setTouchLayer(*dialog);
    auto dots = LPageBar::create(3, note());
    dots->setPosition(300, 500);
    dialog->addChild(dots);
    player.scene().addChild(dialog);
    player.tap(*dots->children()[2]);
    EXPECT_EQ(dots->getCurrentPage(), 1);
    player.wait(0.3);
    EXPECT_EQ(dots->getCurrentPage(), 3);
    EXPECT_THAT(take(), ElementsAre(3));
}

TEST_F(SelectorTest, ListsOpenAndClose) {
    player.put(LSelectBox::create({"Satu", "Dua", "Tiga"}, note(), 2), 300, 300);
    auto& neighbour = player.put(engine::MenuItem::area({400, 250}), 300, 150); // the open list lies over it
    neighbour.onTap([&] { told.push_back(-2); });
    auto& field = player.put(TextInput::create("", 215, 100), 300, 200); // takes touches before buttons do
    player.tap("Dua");
    player.tap(Vec2{900, 700});
    EXPECT_FALSE(player.sees("Tiga"));
    player.tap("Dua");
    player.tap("Tiga");
    EXPECT_TRUE(player.sees("Tiga"));
    EXPECT_FALSE(player.sees("Satu"));
    EXPECT_FALSE(field.isOpen());

    auto hills = Node::create();
    LDropDownBox::pullDownBox(*hills, {"Gunung", "Laut", "Hutan"}, note());
    player.put(hills, 300, 500);
    player.tap("Gunung");
    player.tap("Laut");
    EXPECT_TRUE(player.sees("Laut"));
    EXPECT_FALSE(player.sees("Hutan"));

    auto& menu = player.put(LPopMenu::create({{"Cari", 11}, {"Undang", 12}}), 600, 300);
    menu.onMenuTap = note();
    menu.setCloseCallBack([&] { told.push_back(-1); });
    menu.show();
    player.tap("Undang");
    player.tap(Vec2{50, 700});
    EXPECT_FALSE(player.sees("Cari"));
    EXPECT_THAT(take(), ElementsAre(3, 2, 12, -1));
}

TEST_F(SelectorTest, TabsShowTheirPages) {
    constexpr const char *UP = "common/tongyong_1020.png", *DOWN = "common/tongyong_1023.png";
    auto& control = player.put(LTabControl::create(4, 1, {400, 200}, UP, DOWN, 60), 100, 100);
    control.setMenuText({"Satu", "Dua", "Tiga", "Empat"});
    player.tap("Tiga");
    EXPECT_TRUE(control.panel(3).isVisible());
    EXPECT_FALSE(control.panel(1).isVisible());
    control.disablePage(2);
    EXPECT_EQ(control.tab(4).position().x, 240);
    control.showPage(9);
    EXPECT_TRUE(control.panel(3).isVisible());

    auto& bar = player.put(VxTabBar::create(UP, DOWN, "", {"Jual", "Beli", "Simpan"}), 100, 400);
    bar.setCallbackFun([&](int tab) {
        told.push_back(tab);
        return tab != 2;
    });
    bar.selectItem(1);
    player.tap("Beli"); // refused
    EXPECT_TRUE(bar.item(1).isSelected());
    bar.disableItem(2, false);
    player.tap("Beli");
    player.tap("Simpan");
    EXPECT_TRUE(bar.item(3).isSelected());
    EXPECT_THAT(take(), ElementsAre(2, 3));
    float tab = bar.item(1).width();
    bar.setWidth(3 * tab + 60);
    EXPECT_EQ(bar.item(3).position().x, 2 * tab + 60);
    auto narrow = VxTabBar::create(UP, DOWN, "", {"Jual", "Beli", "Simpan"});
    narrow->setWidth(1.5F * tab);
    EXPECT_EQ(narrow->item(3).boxInParent(), (Rect{tab, 0, tab / 2, narrow->height()}));
}

TEST_F(SelectorTest, ATabControlTellsOfEachChange) {
    auto& tabs = player.put(UiTabControl::create({600, 300}, {"Satu", "Dua", "Tiga"}), 100, 100);
    auto listen = [&](Listeners<UiTabControl::Change>& event, int what) {
        event.addEventListener([=, this](UiTabControl::Change& change) {
            told.push_back(what + change.currIndex);
            change.cancel = change.currIndex == 3;
        });
    };
    listen(tabs.creating, 10);
    listen(tabs.selecting, 20);
    listen(tabs.selected, 30);
    player.tap("Dua");
    player.tap("Tiga"); // refused
    player.tap("Dua");  // already there
    EXPECT_THAT(take(), ElementsAre(12, 22, 32, 13, 23));
    EXPECT_EQ(tabs.getTabIndex(), 2);
    tabs.setVisibleNum(1);
    EXPECT_EQ(tabs.getTabIndex(), 1);
    EXPECT_FALSE(player.sees("Dua"));
}

} // namespace
