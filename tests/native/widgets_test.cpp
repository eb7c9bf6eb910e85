#include "engine/stage.h"

#include "engine/menu.h"
#include "native/widgets.h"

using namespace engine;
using namespace native;

namespace {

class WidgetsTest : public StageTest {
  protected:
    // The size of the screen, so that every tap is in it.
    Ref<MenuItem> button(const std::string& name) {
        auto button = MenuItem::area(screenSize());
        button->setPosition(screenSize().width / 2, screenSize().height / 2);
        button->onTap([this, name] { told.push_back(name); });
        return button;
    }
    // A full-screen layer that takes what reaches it.
    Ref<Layer> taker(const std::string& name, int priority) {
        auto layer = Layer::create();
        layer->setTouchHandler(
            [this, name](const Touch& touch) {
                if (touch.phase == Touch::Ended)
                    told.push_back(name);
                return true;
            },
            {.priority = priority});
        return layer;
    }
};

} // namespace

TEST_F(WidgetsTest, PopupsKeepTouchesFromWhatIsBeneath) {
    scene().addChild(taker("scene", -1000));
    auto popup = ZQPopupLayer::create();
    int before = ZQPopupManage::share().count();
    scene().addChild(popup, 65535);
    popup->addChild(Menu::create({button("menu")}));
    popup->check();
    tap({10, 10});
    EXPECT_EQ(take(), Told{"menu"});

    int count = ZQPopupManage::share().count();
    EXPECT_LT(count, before);
    popup->addChild(taker("over the menu", count - 1));
    tap({10, 10});
    EXPECT_EQ(take(), Told{"over the menu"});
    popup->addChild(button("late button")); // over that catcher, by a number that would come after it
    tap({10, 10});
    EXPECT_EQ(take(), Told{"late button"});
    popup->addChild(taker("blocker", count - 200), -1);
    tap({10, 10});
    EXPECT_EQ(take(), Told{"blocker"});

    popup->removeFromParent();
    EXPECT_EQ(ZQPopupManage::share().count(), before);
    tap({10, 10});
    EXPECT_EQ(take(), Told{"scene"});
}

TEST_F(WidgetsTest, APopupThatIsCheckedAgainKeepsItsOrder) {
    auto notice = ZQPopupLayer::create(), popup = ZQPopupLayer::create();
    scene().addChild(notice, 65536);
    scene().addChild(popup, 65535);
    popup->addChild(taker("own layer", ZQPopupManage::share().count() - 1));
    popup->addChild(button("button"));
    popup->check();
    notice->removeFromParent();
    popup->check();
    tap({10, 10});
    EXPECT_EQ(take(), Told{"button"});
}

TEST_F(WidgetsTest, AListTellsWhichRowWasTouched) {
    auto list = ZQDataList::create({300, 200}, {300, 50}, true);
    list->setVerticalFillOrder(true);
    for (int id : {501, 502, 503}) {
        auto row = ZQDataListItem::create();
        row->setTag(id);
        list->addDataItem(row);
    }
    list->addEventItemTouch([&](ZQDataList& from, Node& item) {
        EXPECT_EQ(&from, list.get());
        told.push_back(std::to_string(item.tag()));
    });
    list->reloadData();
    scene().addChild(list);
    tap({100, 125});
    EXPECT_EQ(take(), Told{"502"});
    list->removeEventItemTouch();
    tap({100, 125});
    EXPECT_EQ(take(), Told{});
}

TEST_F(WidgetsTest, AScrollViewPutsContentsBelowEachOther) {
    auto list = ZQList::create({300, 100});
    scene().addChild(list);
    std::vector<Ref<ColorLayer>> lines;
    auto add = [&] {
        lines.push_back(ColorLayer::create({}, {200, 40}));
        list->addChild(lines.back());
    };
    auto lineAt = [&](float y) {
        for (size_t i = 0; i < lines.size(); ++i)
            if (lines[i]->boxOnScreen() == Rect{0, y, 200, 40})
                return static_cast<int>(i) + 1;
        return 0;
    };
    add(), add();
    EXPECT_EQ(lineAt(60), 1); // from the top
    EXPECT_EQ(lineAt(20), 2);
    add(), add();
    EXPECT_EQ(lineAt(0), 4); // the newest shows
    list->getContainer().setY(100 - 160);
    EXPECT_EQ(lineAt(60), 1);
    add(); // and nothing moves under who reads
    EXPECT_EQ(lineAt(60), 1);
    touches::began(0, {100, 10});
    touches::moved(0, {100, 90});
    const float dragged = lines[0]->boxOnScreen().y;
    EXPECT_GT(dragged, 100);
    add();
    touches::moved(0, {100, 91});
    EXPECT_EQ(lines[0]->boxOnScreen().y, dragged + 1);
    touches::ended(0, {100, 91});
    lines.clear();
    list->getContainer().removeAllChildren();
    add();
    EXPECT_EQ(lineAt(60), 1);
}
