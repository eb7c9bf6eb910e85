#include "base/lib/libAnimation.h"
#include "support/connected.h"
#include "support/player.h"

#include <gtest/gtest.h>
#include <set>

namespace {

TEST(libAnimation, CutsAFigureFromItsSheet) {
    Player player{connected};
    std::set<std::pair<float, float>> shown; // where on the sheet the pictures are
    auto watch = [&](const engine::Sprite& figure) {
        shown.clear();
        for (int i = 0; i < 30; ++i) {
            player.frames(1);
            shown.emplace(figure.frame().part.x, figure.frame().part.y);
        }
        return shown.size();
    };
    auto figure = libAnimation::createMC("player", 1501, 1, true);
    engine::runningScene()->addChild(figure);
    EXPECT_GT(watch(*figure), 1U);
    EXPECT_GT(figure->width(), 20);

    libAnimation::clearAnimationCache("player"); // what plays goes on
    EXPECT_GT(watch(*figure), 1U);
    libAnimation::createMC("player", 1501, 2, false, figure);
    player.wait(5);
    EXPECT_EQ(figure->opacity(), 0) << "once through, then it fades";

    auto nobody = libAnimation::createMC("player", 7, 1, true);
    EXPECT_FALSE(nobody->frame());
}

} // namespace
