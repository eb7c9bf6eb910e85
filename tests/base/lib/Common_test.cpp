#include "base/lib/Common.h"
#include "base/lib/libBit.h"
#include "base/lib/libXml.h"
#include "engine/app.h"
#include "engine/clock.h"

#include <gtest/gtest.h>

namespace {

using Pieces = std::vector<std::string>;

struct Screen {
    Screen(int width, int height) {
        engine::openWindow({.width = width, .height = height, .hidden = true, .silent = true});
        engine::runScene(engine::Scene::create());
        readScreen();
    }
    ~Screen() { engine::closeWindow(); }
};

TEST(Common, FitsTheDesignIntoTheWindow) {
    struct {
        int width, height;
        float fs, fss;
    } cases[] = {{1024, 768, 1, 1}, {960, 640, 0.83333F, 1.08333F}, {2048, 1536, 2, 2}};
    for (auto& c : cases) {
        Screen screen(c.width, c.height);
        EXPECT_NEAR(FS(), c.fs, 0.0001);
        EXPECT_NEAR(FSS(), c.fss, 0.0001);
        EXPECT_NEAR(RFS(FS(10)), 10, 0.001);
        EXPECT_EQ(MapSYToLc(0), static_cast<float>(c.height));
        EXPECT_NEAR(MapSYToG(MapSYToLc(100)), 100, 0.001);
        EXPECT_NEAR(MapSXToG(MapSXToLc(100)), 100, 0.001);
    }
}

TEST(Common, PutsTheBoxOfANodeInTheMiddle) {
    Screen screen(1000, 600);
    auto middle = [](const Node& node) {
        Rect box = node.boxOnScreen();
        return Vec2{box.x + box.width / 2, box.y + box.height / 2};
    };
    for (Vec2 anchor : {Vec2{0, 0}, Vec2{0.5F, 0.5F}, Vec2{1, 0}}) {
        auto node = Node::create();
        node->setContentSize(100, 50);
        node->setAnchor(anchor);
        node->setScale(2);
        engine::runningScene()->addChild(node);
        CenterBG(*node);
        EXPECT_EQ(middle(*node), (Vec2{500, 300}));
    }
    auto layer = engine::Layer::create(); // placed by its corner, scaled about its centre
    layer->setContentSize(Size{400, 200});
    engine::runningScene()->addChild(layer);
    FSW(*layer);
    CenterBG(*layer);
    EXPECT_EQ(layer->scale(), 2.5F);
    EXPECT_EQ(middle(*layer), (Vec2{500, 300}));
}

TEST(Common, SlidesBackToTheSceneBeneathOnce) {
    Screen screen(1024, 768);
    Weak<engine::Scene> city = engine::runningScene();
    SlideInLPushScene(engine::Scene::create());
    SlideInLReplaceScene(engine::Scene::create());
    EXPECT_EQ(engine::sceneCount(), 2U);
    SlideInRPopScene();
    EXPECT_EQ(engine::runningScene(), city.get());
    EXPECT_EQ(engine::sceneCount(), 1U);
    SlideInRPopScene();
    EXPECT_EQ(engine::runningScene(), city.get());
}

TEST(Common, SplitsSortsAndCompares) {
    EXPECT_EQ(Split("a,,b", ","), (Pieces{"a", "", "b"}));
    EXPECT_EQ(Split("", ","), (Pieces{""}));
    EXPECT_EQ(Split("a@@", "@@"), (Pieces{"a", ""}));

    using Pair = std::pair<int, char>;
    std::vector<Pair> records{{3, 'a'}, {1, 'b'}, {3, 'c'}};
    EXPECT_EQ(dataSort(records, &Pair::first), (std::vector<Pair>{{1, 'b'}, {3, 'a'}, {3, 'c'}}));
    EXPECT_EQ(dataSort(records, &Pair::first, true), (std::vector<Pair>{{3, 'c'}, {3, 'a'}, {1, 'b'}}));

    EXPECT_EQ(compareFloat(1.0000005, 1), 0);
    EXPECT_EQ(compareFloat(1.00001, 1), 1);
    EXPECT_EQ(compareFloat(0.99999, 1), -1);

    EXPECT_FALSE(IsillegalString("Naga2"));
    for (const char* text : {"", "Naga!", "!Naga", "Na ga", "Нага"})
        EXPECT_TRUE(IsillegalString(text)) << text;
}

TEST(Common, CutsTextsAndShiftsBitsByTheRulesOfTheData) {
    EXPECT_EQ(libXml::getStr("a<text>hi</text>b", "<text>", "</text>"), "hi");
    EXPECT_EQ(libXml::getStr("abc", "x", "c"), "");
    EXPECT_EQ(libXml::getStr("key=value", "=", ""), "value");
    EXPECT_EQ(libXml::mySplit(" a  b", " "), (Pieces{"a", "b"}));
    EXPECT_EQ(libBit::rshift(8, 2), 2);
    EXPECT_EQ(libBit::lshift(1, 31), 2147483648);
    EXPECT_EQ(libBit::rshift(8, 0), 0); // so it is told
    EXPECT_EQ(libBit::lshift(8, 32), 0);
}

TEST(Common, TellsTimes) {
    engine::clock::setDeviceTime(1'400'000'000);
    engine::clock::setZoneOffset(8 * 3600);
    EXPECT_EQ(formatTime(3661), "01:01:01");
    EXPECT_EQ(eventTime(1'400'000'000 + 60), "00:54");
    EXPECT_EQ(eventTime(1'400'000'000 - 3600), "05-13");
}

} // namespace
