#include "support/widgetStage.h"

#include "base/uiLib/Button.h"
#include "base/uiLib/ScaleImage.h"
#include "base/uiLib/TextInput.h"

namespace {

TEST(ViewTest, SettersChainAndPlaceByGridPoints) {
    WidgetStage player;
    auto frame = ScaleImage::create("ui/common/t.png", {20, 20, 24, 24})->addTo(player.scene())->setXY(10, 30);
    frame->setSize(80, 20);
    EXPECT_EQ(frame->boxInParent(), (Rect{10, 10, 80, 20})); // by the upper left corner
    EXPECT_EQ(frame->getLeft(), 90);
    EXPECT_EQ(frame->getBottom(), 50);
    Vec2 points[] = {{1, 0},    {0, 1}, {0.5F, 1}, {1, 1}, {0, 0.5F}, {0.5F, 0.5F},
                     {1, 0.5F}, {0, 0}, {0.5F, 0}, {1, 0}, {1, 0}};
    for (int i = 0; i <= 10; ++i)
        EXPECT_EQ(frame->setGirdPoint(i)->anchor(), points[i]) << i;

    auto child = Node::create();
    frame->addChild(child, 7, 2); // the tag first
    EXPECT_EQ(frame->childByTag(7), child.get());
    EXPECT_EQ(child->z(), 2);
}

TEST(ViewTest, AButtonTakesTheSkinsThereAre) {
    WidgetStage player;
    int taps = 0;
    auto button = Button::create("Masuk", "ui/common/btnClose")->addTo(player.scene())->setXY(500, 400);
    button->addEventListener([&] { ++taps; });
    EXPECT_NE(button->selected(), nullptr);
    EXPECT_EQ(button->disabled(), nullptr);
    player.tap("Masuk");
    button->setEnabled(false);
    player.tap("Masuk");
    EXPECT_EQ(taps, 1);
}

TEST(ViewTest, ATextInputIsTypedInto) {
    WidgetStage player;
    auto input = TextInput::create("Nama", 296, 50, 1.5F)->setXY(300, 300)->setMaxChar(5)->addTo(player.scene());
    EXPECT_EQ(input->contentSize(), (Size{444, 75}));
    player.tap("Nama");
    player.type("龙城abcdef");
    EXPECT_EQ(input->getText(), "龙城abc");
    input->setPassWord(true);
    player.frames(1);
    EXPECT_FALSE(player.sees("龙城"));
    input->setPassWord(false);
    EXPECT_TRUE(player.sees("龙城abc"));
}

} // namespace
