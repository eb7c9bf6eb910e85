#include "support/widgetStage.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LTouchLayer.h"

using testing::ElementsAre;
using testing::IsEmpty;
using Told = std::vector<std::string>;

namespace {

// Two cells in a dialog that is fitted to the screen; the first can be dragged onto the second.
class GestureTest : public testing::TestWithParam<std::pair<int, int>> {
  protected:
    GestureTest()
        : player(GetParam().first, GetParam().second) {
        dialog = engine::make<LBaseDlg>("ui/common/bg2.png");
        setTouchLayer(*dialog);
        first = cell("first", 100);
        second = cell("second", 400);
        first->setDragEnabled(true);
        second->setPutEnabled(true);
        player.scene().addChild(dialog);
    }

    Ref<LTouchLayer> cell(const std::string& name, float x) {
        auto layer = LTouchLayer::create("ui/common/danyunge.png");
        layer->setPosition(x, 300);
        layer->onClick = [=, this] { told.push_back(name + " click"); };
        layer->onDbClick = [=, this] { told.push_back(name + " double"); };
        layer->onLongPress = [=, this] { told.push_back(name + " long"); };
        layer->onDragBegan = [=, this] { told.push_back(name + " drag"); };
        layer->onDragEnd = [=, this] { told.push_back(name + " dropped"); };
        layer->onPut = [=, this](LTouchLayer& dragged) {
            told.push_back(name + (&dragged == first.get() ? " gets first" : " gets another"));
        };
        dialog->bgSprite().addChild(layer);
        return layer;
    }

    static Vec2 middle(const Node& node) {
        Rect box = node.boxOnScreen();
        return {box.x + box.width / 2, box.y + box.height / 2};
    }
    void press(const LTouchLayer& layer, double seconds, Vec2 by = {}) {
        Vec2 at = middle(layer);
        engine::touches::began(0, at);
        engine::touches::moved(0, at + by);
        player.wait(seconds);
        engine::touches::ended(0, at + by);
    }
    Told take() { return std::exchange(told, {}); }

    WidgetStage player;
    Ref<LBaseDlg> dialog;
    Ref<LTouchLayer> first, second;
    Told told;
};

TEST_P(GestureTest, TellsClicksApart) {
    press(*first, 0.1);
    player.wait(0.2);
    EXPECT_THAT(take(), IsEmpty()); // a second one may still come
    player.wait(0.1);
    EXPECT_THAT(take(), ElementsAre("first click"));

    press(*first, 0.05);
    player.wait(0.1);
    press(*first, 0.05);
    player.wait(1);
    EXPECT_THAT(take(), ElementsAre("first double"));

    press(*second, 1.1, {12, 0});
    player.wait(1);
    EXPECT_THAT(take(), ElementsAre("second long"));

    press(*first, 1.1);
    EXPECT_THAT(take(), ElementsAre("first long"));
    EXPECT_EQ(first->z(), 0); // among its neighbours again

    press(*second, 0.1, {12, 0}); // a finger is never quite still
    player.wait(1);
    EXPECT_THAT(take(), ElementsAre("second click"));

    press(*second, 0.1, {25, 0}); // too far for a click, and it cannot be dragged
    player.wait(1);
    EXPECT_THAT(take(), IsEmpty());
}

TEST_P(GestureTest, FollowsTheFingerAndIsDropped) {
    Vec2 home = first->position(), from = middle(*first), to = middle(*second);
    engine::touches::began(0, from);
    engine::touches::moved(0, from + Vec2{12, 0});
    EXPECT_THAT(take(), IsEmpty());
    engine::touches::moved(0, from + Vec2{25, 0});
    EXPECT_THAT(take(), ElementsAre("first drag"));
    engine::touches::moved(0, to);
    EXPECT_NEAR(first->position().x, second->position().x, 0.1);
    engine::touches::ended(0, to);
    EXPECT_THAT(take(), ElementsAre("second gets first"));

    first->setPosition(home);
    engine::touches::began(0, from);
    engine::touches::moved(0, from + Vec2{0, 60});
    engine::touches::moved(0, from + Vec2{0, 200});
    engine::touches::cancelAll();
    EXPECT_THAT(take(), ElementsAre("first drag", "first dropped"));

    first->setPosition(home);
    engine::touches::began(0, from);
    player.wait(1.1);
    engine::touches::moved(0, to);
    engine::touches::ended(0, to);
    EXPECT_THAT(take(), ElementsAre("first long", "first drag", "second gets first"));
}

TEST_P(GestureTest, AHookMayFreeWhatTheFingerHolds) {
    first->onRelease = [this](Vec2) {
        first->free();
        second->free();
    };
    press(*first, 0.1, {0, 60});
    player.wait(1);
    EXPECT_THAT(take(), ElementsAre("first drag"));
}

INSTANTIATE_TEST_SUITE_P(Screens, GestureTest, testing::Values(std::pair{2340, 1080}, std::pair{960, 640}));

} // namespace
