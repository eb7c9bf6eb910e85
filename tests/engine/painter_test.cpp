#include "engine/pixels.h"

#include "engine/progressFill.h"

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

TEST_F(PainterTest, HigherNumbersThenLaterComersLieOnTop) {
    auto box = [&](Color4 color, int z) {
        auto layer = ColorLayer::create(color, {10, 10});
        scene().addChild(layer, z);
        return layer;
    };
    auto red = box(RED, 5);
    box(GREEN, 2147483647);
    auto blue = box(BLUE, 2147483647);
    frames(1);
    EXPECT_EQ(at(5, 5), BLUE);
    blue->setZ(-1);
    frames(1);
    EXPECT_EQ(at(5, 5), GREEN);
    red->setZ(2147483647); // counts as a later comer
    frames(1);
    EXPECT_EQ(at(5, 5), RED);
}

TEST_F(PainterTest, FadesAndCutsChildrenWhereItIsAskedTo) {
    auto parent = show(Node::create());
    parent->setContentSize(20, 20);
    parent->addChild(ColorLayer::create(RED, {40, 40}));
    parent->setOpacity(0);
    frames(1);
    EXPECT_EQ(at(110, 110), RED);
    EXPECT_EQ(at(130, 130), RED);
    parent->setClips(true);
    frames(1);
    EXPECT_EQ(at(110, 110), RED);
    EXPECT_EQ(at(130, 130), BLACK);
    parent->setCascadesOpacity(true);
    frames(1);
    EXPECT_EQ(at(110, 110), BLACK);
}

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

// Large pictures have a page of their own, which they fill to its edge.
TEST_F(PainterTest, PicturesOfAnySizeShowWhole) {
    for (int size : {8, 512, 600}) {
        const std::vector<Color4> pixels(static_cast<size_t>(size) * static_cast<size_t>(size), RED);
        auto sprite = show(Sprite::create(Texture::fromPixels(size, size, pixels.data())));
        EXPECT_EQ(at(100, 100), RED) << size;
        EXPECT_EQ(at(99 + size, 99 + size), RED) << size;
        sprite->removeFromParent();
    }
}

TEST_F(PainterTest, ABarFillsFromTheSideItIsToldTo) {
    using enum ProgressFill::Direction;
    struct {
        ProgressFill::Direction direction;
        float percent;
        std::vector<Color4> shown; // upper left, upper right, lower left, lower right
    } const cases[] = {
        {Right, 50, {RED, BLACK, BLUE, BLACK}},        {Left, 50, {BLACK, GREEN, BLACK, WHITE}},
        {Up, 50, {BLACK, BLACK, BLUE, WHITE}},         {Down, 50, {RED, GREEN, BLACK, BLACK}},
        {Clockwise, 25, {BLACK, GREEN, BLACK, BLACK}}, {CounterClockwise, 25, {RED, BLACK, BLACK, BLACK}},
        {Clockwise, 75, {BLACK, GREEN, BLUE, WHITE}},  {CounterClockwise, 100, {RED, GREEN, BLUE, WHITE}},
        {Clockwise, 0, {BLACK, BLACK, BLACK, BLACK}},
    };
    const auto picture = wholeOf(fields(2, {RED, GREEN, BLUE, WHITE}));
    for (const auto& [direction, percent, shown] : cases) {
        scene().removeAllChildren();
        auto fill = ProgressFill::create(picture, direction);
        fill->setPercent(percent);
        show(fill);
        EXPECT_EQ((std::vector{at(104, 111), at(111, 111), at(104, 104), at(111, 104)}), shown)
            << static_cast<int>(direction) << " at " << percent;
    }
}

TEST_F(PainterTest, ACanvasKeepsWhatWasDrawnAndAddsLight) {
    auto canvas = show(Canvas::create(16, 16));
    auto light = Sprite::create(fields(2, {RED, RED, RED, RED}));
    light->setPosition(8, 8);
    canvas->clear({0, 0, 255, 255});
    light->setBlend(Blend::Additive);
    canvas->drawNode(*light);
    frames(1);
    EXPECT_EQ(at(108, 108), (Color4{255, 0, 255}));
}

TEST_F(PainterTest, StretchedFramesKeepTheirCorners) {
    auto frame = show(NineSlice::create(wholeOf(fields(3, {RED, GREEN, RED, GREEN, BLUE, GREEN, RED, GREEN, RED})),
                                        {8, 8, 8, 8}, {100, 60}));
    for (Vec2 corner : {Vec2{103, 103}, Vec2{196, 103}, Vec2{103, 156}, Vec2{196, 156}})
        EXPECT_EQ(at(static_cast<int>(corner.x), static_cast<int>(corner.y)), RED);
    EXPECT_EQ(at(115, 103), GREEN);
    EXPECT_EQ(at(103, 130), GREEN);
    EXPECT_EQ(at(150, 130), BLUE);
    frame->setGrey(true);
    frames(1);
    const Color4 grey = at(150, 130);
    EXPECT_TRUE(grey.r == grey.b && grey.r > 0);
}

TEST_F(PainterTest, APictureLosesItsColoursAndNothingElseWhateverWasDrawnBefore) {
    const auto texture = fields(1, {WHITE});
    show(Sprite::create(wholeOf(texture)))->setColor({0, 0, 0}); // a shadow
    frames(1);
    auto grey = Sprite::create(wholeOf(texture));
    grey->setGrey(true);
    show(grey, {200, 100});
    EXPECT_EQ(at(204, 104), WHITE);
}

} // namespace
