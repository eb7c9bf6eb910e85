#include "support/widgetStage.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LProgressBar.h"
#include "base/lib/ControlHelper.h"

namespace {

// In the middle of the screen, so that a picture of the screen's size leaves no edge bare.
TEST(LBaseDlgTest, FitsItsBackground) {
    WidgetStage player(1136, 640);
    struct {
        int width;
        float scale;
    } cases[] = {{1024, 640.0F / 768}, {1136, 640.0F / 768}, {800, 640.0F / 768}};
    for (auto& one : cases) {
        std::vector<uint32_t> pixels(static_cast<size_t>(one.width) * 768);
        auto dialog = engine::make<LBaseDlg>(engine::Texture::fromPixels(one.width, 768, pixels.data()));
        player.scene().addChild(dialog);
        Rect box = dialog->bgSprite().boxOnScreen();
        EXPECT_NEAR(box.x + box.width / 2, 568, 0.1) << one.width;
        EXPECT_NEAR(box.y + box.height / 2, 320, 0.1) << one.width;
        EXPECT_FLOAT_EQ(dialog->bgSprite().scale(), one.scale) << one.width;
        dialog->free();
    }
}

// A layer made for a dialog handles the taps and drags in it; a city that shows one does not.
TEST(LBaseDlgTest, LeavesItsCarrierWhatNoControlTook) {
    WidgetStage player(960, 640);
    std::vector<std::string> told;
    auto layerThat = [&](const std::string& name) {
        auto layer = engine::Layer::create();
        layer->setTouchHandler(
            [&told, name](const engine::Touch& touch) {
                if (touch.phase == engine::Touch::Ended)
                    told.push_back(name);
                return true;
            },
            {.priority = -200});
        return layer;
    };
    auto city = layerThat("city"), bag = layerThat("bag");
    city->addChild(Node::create());
    player.scene().addChild(city);
    player.scene().addChild(bag);
    auto dialog = engine::make<LBaseDlg>("ui/common/bg2.png");
    auto button = LButton::create("ui/common/tongyong_upSkin.png", {.caption = "Isih"});
    button->setTapHandler([&] { told.emplace_back("button"); });
    dialog->bgSprite().put(button, {300, 300});
    ControlHelper::getMaskLayer(dialog->bgSprite());

    auto tapBoth = [&] {
        player.tap("Isih");
        player.tap(Vec2{5, 5});
    };
    bag->addChild(dialog);
    tapBoth();
    city->addChild(dialog);
    bag->removeFromParent();
    tapBoth();
    EXPECT_THAT(told, testing::ElementsAre("button", "bag", "button"));
}

TEST(LProgressBarTest, ShowsHowLongTheWaitHasLasted) {
    WidgetStage player;
    LProgressBar::create()->addTo(player.scene());
    struct {
        double at;
        float share;
    } cases[] = {{3, 0.3F}, {10, 0.3F}, {19, 0.5F}};
    double now = 0;
    for (auto& one : cases) {
        player.wait(one.at - std::exchange(now, one.at));
        EXPECT_NEAR(player.find(picture("progress_bar_2.png"))->scaleX(), one.share, 0.02) << one.at;
    }
}

} // namespace
