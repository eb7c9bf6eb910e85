#include "support/widgetStage.h"

#include "base/common/GameString.h"
#include "base/core/Stage.h"
#include "base/kit/askServer.h"
#include "base/kit/dottedList.h"
#include "base/kit/readWhile.h"
#include "base/kit/rulesPopup.h"
#include "base/kit/spend.h"
#include "base/kit/tabRow.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetdataHandler.h"
#include "base/net/request.h"
#include "engine/touch.h"

namespace {

void readNothing(BuffPacket&) {}

TEST(ModalWindowTest, TakesItsReadersWithIt) {
    WidgetStage player;
    auto window = ModalWindow::open({.title = "Kedai"});
    readWhile(*window, 9001, readNothing);
    EXPECT_EQ(Stage::popUpWindowCount(), 1);
    EXPECT_TRUE(NetEventListeners::hasReader(9001));
    int closed = 0;
    window->onClose([&] { ++closed; });
    player.tap(*window->closeButton());
    EXPECT_FALSE(player.sees("Kedai"));
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(Stage::popUpWindowCount(), 0);
    EXPECT_FALSE(NetEventListeners::hasReader(9001));
}

TEST(ModalWindowTest, TheNewestHearsOfWhatTheDataHasReadUnlessItIsAlone) {
    WidgetStage player;
    static std::string read;
    static ModalWindow* closesWithTheData;
    closesWithTheData = nullptr;
    auto hear = [](std::string name) {
        return [name](BuffPacket& packet) { read += name + std::to_string(packet.ReadUInt8()) + " "; };
    };
    auto say = [] {
        BuffPacket packet(9001, "\7");
        NetEventListeners::dispatchNetPacket(packet);
        return std::exchange(read, "");
    };
    NetEventListeners::addEventListeners(9001, [](BuffPacket& packet) {
        read += "data" + std::to_string(packet.ReadUInt8()) + " ";
        if (closesWithTheData)
            closesWithTheData->close();
    });
    auto lower = ModalWindow::open(), upper = ModalWindow::open(), alone = ModalWindow::open();
    readWhile(*lower, 9001, hear("lower"));
    readWhile(*upper, 9001, hear("upper"));
    readWhile(*alone, 9001, hear("alone"), Reading::Alone);
    EXPECT_EQ(say(), "alone7 ");
    alone->close();
    EXPECT_EQ(say(), "data7 upper7 ");
    upper->close();
    EXPECT_EQ(say(), "data7 lower7 ");
    closesWithTheData = lower.get();
    EXPECT_EQ(say(), "data7 ");
}

TEST(ModalWindowTest, HearsNothingOfAPacketThatTheDataCannotRead) {
    WidgetStage player;
    bool hasHeard = false;
    auto window = ModalWindow::open();
    readWhile(*window, 9001, [&](BuffPacket&) { hasHeard = true; });
    NetEventListeners::addEventListeners(9001, [](BuffPacket& packet) { packet.ReadUInt32(); });
    BuffPacket cutOff(9001, "\7");
    NetEventListeners::dispatchNetPacket(cutOff);
    EXPECT_EQ(player.takeErrors().size(), 1U);
    EXPECT_FALSE(hasHeard);
}

TEST(ModalWindowTest, ReadsSomeOnlyWhileNoBattleLiesOverIt) {
    WidgetStage player;
    auto window = ModalWindow::open();
    readWhile(*window, 9001, readNothing);
    readWhileShown(*window, 9003, readNothing);
    EXPECT_TRUE(NetEventListeners::hasReader(9003));
    engine::pushScene(engine::Scene::create());
    EXPECT_TRUE(NetEventListeners::hasReader(9001));
    EXPECT_FALSE(NetEventListeners::hasReader(9003));
    engine::popScene();
    EXPECT_TRUE(NetEventListeners::hasReader(9003));
    window->close();
    EXPECT_FALSE(NetEventListeners::hasReader(9003));
}

TEST(TabRowTest, ShowsWhatTheOpenTabsHave) {
    WidgetStage player;
    std::string shown;
    auto show = [&](const char* what) { return [&shown, what] { shown += what; }; };
    auto& tabs = player.put(
        TabRow::create({{"Satu", show("1")}, {"Dua", show("2"), false}, {"Tiga", show("3")}}, {.gap = 10}), 100, 300);
    tabs.choose(0);
    player.tap("Satu");
    player.tap("Tiga");
    player.tap("Satu");
    EXPECT_EQ(shown, "131");
    EXPECT_FALSE(player.sees("Dua"));
    EXPECT_EQ(tabs.button(2)->position().x, tabs.button(0)->width() + 10);
    EXPECT_TRUE(tabs.page(0).isVisible());
    EXPECT_FALSE(tabs.page(2).isVisible());
}

TEST(TabRowTest, WritesAllCaptionsInTheSizeOfTheLongest) {
    WidgetStage player;
    auto& tabs = player.put(TabRow::create({{"Satu", {}}, {"Senarai pemain yang pernah menang", {}}}), 100, 300);
    auto height = [&](size_t tab) { return tabs.button(tab)->normalLable()->boxOnScreen().height; };
    EXPECT_NEAR(height(0), height(1), 1);
    EXPECT_LT(height(0), engine::Label::create("Satu", {.size = FONT_SMM_SIZE})->height() - 2);
}

TEST(AskServerTest, AsksOnceUntilTheAnswerTheSilenceOrTheLossOfTheConnection) {
    WidgetStage player;
    int sent = 0, answers = 0;
    auto ask = [&] {
        askServer(
            9002, [&] { ++sent; }, [&](BuffPacket&) { ++answers; });
    };
    auto answer = [] {
        BuffPacket packet;
        packet.SetPacketID(9002);
        NetEventListeners::dispatchNetPacket(packet);
    };
    ask();
    ask();
    EXPECT_EQ(sent, 1);
    answer();
    answer();
    EXPECT_EQ(answers, 1);
    ask();
    forgetAsked();
    ask();
    player.wait(31);
    EXPECT_TRUE(player.sees(text("IDS_NO_ANSWER")));
    EXPECT_FALSE(isAsked(9002));
    ask();
    EXPECT_EQ(sent, 4);
}

// Everything that the server may say to a request that pays, as a window hears it.
class PayingTest : public testing::Test {
  protected:
    static constexpr int64_t ANSWER = 9002;
    static void answer() {
        BuffPacket packet;
        packet.SetPacketID(ANSWER);
        NetdataHandler::processNetCallback(packet);
    }
    WidgetStage player;
};

TEST_F(PayingTest, IsSentOnceUntilTheAnswerTheSilenceOrTheLossOfTheConnection) {
    int sent = 0;
    auto tapTwice = [&] {
        for (int tap = 0; tap < 2; ++tap)
            spend({.price = 0, .answer = {9001, ANSWER}, .send = [&] {
                       ++sent;
                       sendRequest(9003);
                   }});
        return std::exchange(sent, 0);
    };
    EXPECT_EQ(tapTwice(), 1);
    EXPECT_EQ(tapTwice(), 0);
    player.wait(0.4);
    answer();
    EXPECT_EQ(tapTwice(), 0) << "nobody has seen yet what it has brought";
    player.wait(0.4);
    EXPECT_EQ(tapTwice(), 1);
    player.wait(31);
    EXPECT_EQ(tapTwice(), 1);
    NetdataHandler::processNetDisconnect();
    player.wait(0.4);
    EXPECT_EQ(tapTwice(), 1);
}

TEST_F(PayingTest, IsBookedHoweverLateTheAnswerComesWhileItsWindowIsOpen) {
    auto window = ModalWindow::open();
    int booked = 0;
    auto pay = [&] {
        askServer(
            *window, ANSWER, [] {}, [&](BuffPacket&) { ++booked; });
    };
    pay();
    player.wait(31); // the spinner has given up, and he tries again
    pay();
    answer();
    answer();
    answer();
    EXPECT_EQ(booked, 2);
    pay();
    NetdataHandler::processNetDisconnect();
    answer();
    pay();
    window->close();
    answer();
    EXPECT_EQ(booked, 2);
}

TEST(AskServerTest, OpensNothingOverABattle) {
    WidgetStage player;
    int opened = 0;
    askServer(
        9002, [] {}, [&](BuffPacket&) { ++opened; });
    engine::pushScene(engine::Scene::create());
    BuffPacket packet;
    packet.SetPacketID(9002);
    NetEventListeners::dispatchNetPacket(packet);
    EXPECT_EQ(opened, 0);
    engine::popScene();
    EXPECT_FALSE(isAsked(9002));
}

TEST(AskServerTest, KeepsTheWindowThatWaitsFromAnotherFinger) {
    WidgetStage player;
    auto window = ModalWindow::open({.title = "Kedai"});
    const engine::Rect close = window->closeButton()->boxOnScreen();
    const engine::Vec2 point{close.x + close.width / 2, close.y + close.height / 2};
    engine::touches::began(2, point);
    askServer(
        9002, [] {}, readNothing);
    engine::touches::ended(2, point);
    player.frames(1);
    EXPECT_TRUE(player.sees("Kedai"));
}

TEST(ModalWindowTest, ABattleClosesThemAllTheNewestFirst) {
    WidgetStage player;
    std::string closed;
    for (std::string name : {"A", "B"}) {
        auto window = ModalWindow::open({.title = name});
        ControlHelper::addPopFunc(*window, [&, name, window = Weak<ModalWindow>(window)] {
            closed += name;
            window->close();
        });
    }
    ControlHelper::execPopFunc();
    ControlHelper::execPopFunc();
    EXPECT_EQ(closed, "BA");
}

TEST(RulesPopupTest, BeginsAtTheTopAndScrolls) {
    WidgetStage player;
    std::string rules = "Pertama";
    for (int i = 2; i < 60; ++i)
        rules += "\nPeraturan " + std::to_string(i);
    showRules("Peraturan", rules + "\nTerakhir");
    player.frames(1);
    player.save("rules");
    auto* text = player.find("Terakhir"); // one label holds them all
    ASSERT_NE(text, nullptr);
    float top = text->boxOnScreen().y + text->boxOnScreen().height;
    player.drag(Vec2{500, 300}, Vec2{500, 500});
    EXPECT_GT(text->boxOnScreen().y + text->boxOnScreen().height, top + 100);
}

TEST(DottedListTest, DotsAndPagesFollowEachOther) {
    WidgetStage player;
    auto list = DottedList::create({400, 200}, {200, 200});
    std::vector<int> pages;
    list->onPage([&](int page) { pages.push_back(page); });
    for (int i = 0; i < 5; ++i) {
        auto item = native::ZQDataListItem::create();
        item->addChild(engine::Label::create("Barang " + std::to_string(i), FONT_NAME, 20));
        item->children()[0]->setPosition(100, 100);
        list->add(item);
    }
    player.put(list, 300, 300);
    list->reload();
    EXPECT_TRUE(player.sees("Barang 1"));
    player.swipe("Barang 1", {-250, 0});
    player.frames(1);
    EXPECT_EQ(pages.back(), 2) << "on its way";
    player.drag(Vec2{400, 400}, Vec2{900, 400}, 0.1); // catches it
    EXPECT_EQ(pages, (std::vector<int>{1, 2, 1}));
    player.wait(1);
    pages = {1};
    player.swipe("Barang 1", {-250, 0});
    player.until("Barang 2");
    player.wait(1);
    auto dots = player.find(picture("pageDot_overSkin.png"));
    ASSERT_NE(dots, nullptr);
    player.save("dotted");
    player.tap(Vec2{534, 295}); // a little over the last dot
    player.until("Barang 4");
    player.wait(1);
    EXPECT_EQ(pages, (std::vector<int>{1, 2, 3}));
}

} // namespace
