#include "engine/stage.h"

#include "engine/menu.h"

using namespace engine;

namespace {

class TouchTest : public StageTest {
  protected:
    Ref<MenuItem> button(const std::string& name, Vec2 place, Size size = {100, 40}) {
        auto item = MenuItem::area(size);
        item->setPosition(place);
        item->onTap([this, name] { told.push_back(name); });
        return item;
    }
    Told tapped(Vec2 point = {500, 400}) {
        tap(point);
        auto all = take();
        std::erase_if(all, [last = std::string()](const std::string& now) mutable {
            return std::exchange(last, now) == now; // a catcher hears of the release as well
        });
        return all;
    }
};

TEST_F(TouchTest, LowerNumbersGoFirstThenWhatIsOnTop) {
    scene().addChild(catcher("back", {.priority = -5, .swallows = false}));
    scene().addChild(catcher("low", {.swallows = false}));
    scene().addChild(catcher("high", {.swallows = false}), 3);
    scene().addChild(catcher("swallows", {.priority = 1}));
    scene().addChild(catcher("never", {.priority = 2}), 9);
    touches::began(0, {10, 10});
    EXPECT_EQ(take(), (Told{"back", "high", "low", "swallows"}));
    touches::ended(0, {10, 10});
}

TEST_F(TouchTest, NothingBeneathAModalLayerGetsATouch) {
    scene().addChild(catcher("mail", {.swallows = false}), 100);
    scene().addChild(catcher("beneath", {.priority = -9999}));
    auto dialog = catcher("dialog", {.priority = -9999});
    dialog->setModal(true);
    dialog->addChild(catcher("content", {.swallows = false}));
    scene().addChild(dialog, 10);
    touches::began(0, {10, 10});
    EXPECT_EQ(take(), (Told{"mail", "content", "dialog"}));
    touches::ended(0, {10, 10});
    take();

    auto popup = Layer::create();
    popup->setModal(true);
    scene().addChild(popup, 20);
    EXPECT_EQ(tapped(), Told{"mail"});
    popup->removeFromParent();
    EXPECT_EQ(tapped().back(), "dialog");
}

TEST_F(TouchTest, TheSecondHalfOfADoubleTapLeavesAloneWhatTheFirstHasBrought) {
    scene().addChild(catcher("beneath"));
    auto window = catcher("window");
    window->setModal(true);
    scene().addChild(window);
    tap({500, 400});
    window->removeFromParent();
    take();
    auto again = [&](Vec2 place) {
        touches::began(0, place);
        touches::ended(0, place);
        return !take().empty();
    };
    EXPECT_FALSE(again({505, 398}));
    EXPECT_TRUE(again({100, 100})) << "elsewhere it is meant";
    tap({500, 400});
    EXPECT_TRUE(again({500, 400})) << "nothing has come or gone";

    auto next = Scene::create();
    next->addChild(catcher("next"));
    replaceScene(next);
    EXPECT_FALSE(again({500, 400})) << "another scene has come";
    frames(2, 0.25);
    EXPECT_FALSE(again({500, 400})) << "a slow phone has only just shown it";
    frames(1, 0.25);
    EXPECT_TRUE(again({500, 400}));
}

TEST_F(TouchTest, HiddenAndDisabledNodesTakeNothing) {
    auto layer = Layer::create();
    auto menu = Menu::create({button("button", {500, 400})});
    layer->addChild(menu);
    scene().addChild(layer);
    EXPECT_EQ(tapped(), Told{"button"});
    layer->setVisible(false);
    EXPECT_EQ(tapped(), Told{});
    layer->setVisible(true);
    menu->setEnabled(false);
    EXPECT_EQ(tapped(), Told{});
    menu->setEnabled(true);
    static_cast<MenuItem&>(*menu->children()[0]).setEnabled(false);
    EXPECT_EQ(tapped(), Told{});
}

TEST_F(TouchTest, AButtonActsOnReleaseInsideItsTouchArea) {
    auto item = button("button", {500, 400});
    item->setTouchGrowth({20, 20});
    auto holder = Layer::create(); // at another scale and place
    holder->setAnchor(0, 0);
    holder->setScale(0.5F);
    holder->setPosition(100, 50);
    holder->addChild(Menu::create({item}));
    scene().addChild(holder);
    struct {
        Vec2 down, up;
        bool taps;
    } const cases[] = {
        {{350, 250}, {350, 250}, true},  {{350, 250}, {384, 250}, true}, {{350, 250}, {386, 250}, false},
        {{386, 250}, {350, 250}, false}, {{350, 269}, {350, 231}, true},
    };
    for (auto& c : cases) {
        touches::began(0, c.down);
        EXPECT_EQ(item->isSelected(), c.down.x < 385);
        touches::moved(0, c.up);
        touches::ended(0, c.up);
        EXPECT_FALSE(item->isSelected());
        EXPECT_EQ(take(), c.taps ? Told{"button"} : Told{}) << c.down.x << " to " << c.up.x;
    }
}

TEST_F(TouchTest, AHandlerMayRemoveItselfAndItsWholeWindow) {
    Weak<Layer> window = catcher("window");
    {
        auto layer = catcher("window");
        window = layer;
        auto close = button("closed", {500, 400});
        close->onTap([&] {
            told.push_back("closing");
            window->removeFromParent();
        });
        layer->addChild(Menu::create({close}));
        scene().addChild(layer);
    }
    EXPECT_EQ(tapped(), Told{"closing"});
    EXPECT_FALSE(window);
    frames(1);
    EXPECT_EQ(tapped(), Told{});
}

TEST_F(TouchTest, RemovalAndHidingEndATouch) {
    auto layer = catcher("layer");
    scene().addChild(layer);
    touches::began(0, {10, 10});
    layer->setVisible(false);
    touches::moved(0, {20, 10});
    touches::ended(0, {20, 10});
    EXPECT_EQ(take(), (Told{"layer", "layerx"}));
    layer->setVisible(true);
    touches::began(0, {10, 10});
    layer->removeFromParent();
    touches::ended(0, {10, 10});
    EXPECT_EQ(take(), Told{"layer"});

    scene().addChild(Menu::create({button("buy", {500, 400})}));
    touches::began(0, {500, 400});
    auto window = Layer::create(); // that says "bought", by the tap before
    window->setModal(true);
    scene().addChild(window);
    touches::ended(0, {500, 400});
    EXPECT_EQ(take(), Told{});
}

TEST_F(TouchTest, AListWatchesWithoutClaimingAndASwipeTakesTheTap) {
    scene().addChild(catcher("behind"));
    auto list = Node::create();
    list->setContentSize(200, 200);
    list->setPosition(400, 300);
    list->setClips(true);
    list->setTouchWatcher([&](const Touch& touch) {
        if (touch.phase == Touch::Moved)
            touches::cancelTaps(touch.finger);
        told.push_back("list");
        return true;
    });
    auto far = button("outside the view", {150, 500});
    list->addChild(Menu::create({button("row", {100, 100}), far}));
    scene().addChild(list);

    EXPECT_EQ(tapped({450, 310}), (Told{"behind", "list", "behind"})) << "the layer behind gets the whole touch";
    EXPECT_EQ(tapped({500, 400}), (Told{"list", "row"}));
    EXPECT_EQ(tapped({550, 800}), Told{"behind"}) << "what is clipped away takes nothing";
    touches::began(0, {500, 400});
    touches::moved(0, {500, 405});
    touches::ended(0, {500, 400});
    EXPECT_EQ(take(), (Told{"list", "list", "list"})) << "the row's tap is gone";

    scene().addChild(Menu::create({button("over the list", {500, 400})}));
    EXPECT_EQ(tapped({500, 400}), Told{"over the list"});
}

} // namespace
