#include "engine/pixels.h"

using namespace engine;

namespace {

using PainterTest = PixelTest;

TEST_F(PainterTest, PicturesStandUprightAndMirrorTurnAndTintAsTold) {
    const auto picture = fields(2, {RED, GREEN, BLUE, WHITE});
    struct Case {
        const char* name;
        std::function<void(Sprite&)> change;
        Color4 upperLeft, upperRight, lowerLeft, lowerRight;
    };
    const Case cases[] = {
        {"as it is", [](Sprite&) {}, RED, GREEN, BLUE, WHITE},
        {"mirrored", [](Sprite& s) { s.setFlippedX(true); }, GREEN, RED, WHITE, BLUE},
        {"upside down", [](Sprite& s) { s.setFlippedY(true); }, BLUE, WHITE, RED, GREEN},
        {"by its scale", [](Sprite& s) { s.setScaleX(-1); }, GREEN, RED, WHITE, BLUE},
        {"turned", [](Sprite& s) { s.setRotation(90); }, BLUE, RED, WHITE, GREEN},
        {"turned and mirrored", [](Sprite& s) { s.setRotation(90), s.setScaleX(-1); }, WHITE, GREEN, BLUE, RED},
        {"tinted",
         [](Sprite& s) {
             s.setColor({255, 0, 0});
         },
         RED, BLACK, BLACK, RED},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        scene().removeAllChildren();
        auto sprite = Sprite::create(picture);
        sprite->setPosition(200, 300);
        c.change(*sprite);
        scene().addChild(sprite);
        frames(1);
        EXPECT_EQ(at(196, 304), c.upperLeft);
        EXPECT_EQ(at(204, 304), c.upperRight);
        EXPECT_EQ(at(196, 296), c.lowerLeft);
        EXPECT_EQ(at(204, 296), c.lowerRight);
        EXPECT_EQ(at(189, 300), BLACK);
    }
}

// Large pictures have a page of their own, which they fill to its edge.
TEST_F(PainterTest, LinesAreAsThickAsTold) {
    for (int thickness : {1, 2, 3}) {
        scene().removeAllChildren();
        show(Line::create({0, 0}, {50, 0}, static_cast<float>(thickness), WHITE), {100, 100});
        show(Line::create({0, 0}, {0, 50}, static_cast<float>(thickness), WHITE), {200, 100});
        int rows = 0, columns = 0;
        for (int i = -5; i <= 5; ++i) {
            rows += at(125, 100 + i) == WHITE ? 1 : 0;
            columns += at(200 + i, 125) == WHITE ? 1 : 0;
        }
        EXPECT_EQ(rows, thickness);
        EXPECT_EQ(columns, thickness);
    }
}

TEST_F(PainterTest, PicturesOfAnySizeShowWhole) {
    for (int size : {8, 512, 600}) {
        const std::vector<Color4> pixels(static_cast<size_t>(size) * static_cast<size_t>(size), RED);
        auto sprite = show(Sprite::create(Texture::fromPixels(size, size, pixels.data())));
        EXPECT_EQ(at(100, 100), RED) << size;
        EXPECT_EQ(at(99 + size, 99 + size), RED) << size;
        sprite->removeFromParent();
    }
}

} // namespace
