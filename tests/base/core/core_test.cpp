#include "base/core/Stage.h"
#include "base/core/Window.h"
#include "support/connected.h"
#include "support/player.h"

#include <gtest/gtest.h>

namespace {

struct Shop : Window {
    explicit Shop(int& closed) {
        init([this, &closed] {
            ++closed;
            removeFromParent();
        });
    }
};

TEST(Window, ClosesByItsOwnButtonAndLetsNothingThrough) {
    Player player{connected};
    int closed = 0, beneath = 0;
    auto street = engine::Layer::create();
    street->setTouchHandler([&](const engine::Touch&) { return ++beneath > 0; });
    engine::runningScene()->addChild(street);

    auto shop = engine::make<Shop>(closed);
    player.frames(2);
    player.save("window");
    player.tap({512, 384});
    EXPECT_EQ(beneath, 0);
    player.tap(shop->closeButton());
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(beneath, 0);
    player.tap({512, 384});
    EXPECT_GT(beneath, 0);
}

TEST(Stage, StandsAboveAllThatScreensAdd) {
    Player player{connected};
    for (int first : {131072, 131082}) {
        auto scene = engine::Scene::create();
        Stage::registerScene(*scene);
        engine::replaceScene(scene);
        EXPECT_EQ(Stage::commonLayer()->z(), first);
        EXPECT_EQ(Stage::windowLayer()->z(), first + 2);
        EXPECT_EQ(Stage::effectLayer()->z(), first + 5);
        EXPECT_EQ(Stage::tipLayer()->z(), first + 9);
    }
    for (Node* layer : {Stage::commonLayer(), Stage::windowLayer(), Stage::effectLayer(), Stage::tipLayer()})
        layer->addChild(Node::create());
    Stage::clearAllLayer();
    EXPECT_EQ(Stage::commonLayer()->children().size(), 1U);
    EXPECT_EQ(Stage::tipLayer()->children().size(), 0U);
    engine::replaceScene(engine::Scene::create());
    player.frames(1);
    EXPECT_EQ(Stage::commonLayer(), nullptr);
}

} // namespace
