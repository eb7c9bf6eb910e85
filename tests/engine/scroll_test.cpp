#include "engine/stage.h"

#include "engine/menu.h"
#include "engine/scroll.h"

using namespace engine;

namespace {

class ScrollTest : public StageTest {
  protected:
    // Its lower left corner is at 100, 100.
    template <typename List>
    Ref<List> show(Ref<List> list) {
        list->setPosition(100, 100);
        scene().addChild(list);
        return list;
    }

    // Rows of 50 in a view of 300 x 200, or pages of that size.
    Ref<PagedList> list(int items, bool paged, ScrollDirection direction = ScrollDirection::Vertical) {
        Size cell = direction == ScrollDirection::Vertical ? Size{300, 50} : Size{300, 200};
        auto list = PagedList::create({300, 200}, cell, paged);
        list->setDirection(direction);
        list->onPage([this](int page) { told.push_back("page " + std::to_string(page)); });
        list->onItemTap([this](Node& item) { told.push_back("item " + std::to_string(item.tag())); });
        for (int i = 1; i <= items; ++i)
            list->addItem(item(i));
        return show(list);
    }
    static Ref<Node> item(int tag) {
        auto item = Node::create();
        item->setTag(tag);
        return item;
    }

    // A finger that goes there in a few frames and rests before it is lifted, unless it flicks.
    static void swipe(Vec2 from, Vec2 way, bool flicks = false) {
        touches::began(0, from);
        for (int i = 1; i <= 5; ++i) {
            touches::moved(0, from + way * (static_cast<float>(i) / 5));
            frames(1, 0.016);
        }
        if (!flicks)
            frames(2);
        touches::ended(0, from + way);
        if (!flicks)
            frames(10);
    }
    int topRow(const PagedList& list) {
        for (auto& item : list.items())
            if (item->boxOnScreen().contains({200, 299}))
                return item->tag();
        return 0;
    }
};

} // namespace

TEST_F(ScrollTest, FollowsTheFingerAfterASmallThreshold) {
    auto area = show(ScrollArea::create({300, 200}));
    area->setScrollSize({300, 1000});
    area->showTop();
    ASSERT_EQ(area->offset(), (Vec2{0, -800}));
    swipe({200, 150}, {0, 12});
    EXPECT_EQ(area->offset().y, -800);
    swipe({200, 150}, {3, 100});
    EXPECT_EQ(area->offset(), (Vec2{0, -716}));
    swipe({200, 150}, {0, -2000}); // no further than its end
    EXPECT_EQ(area->offset().y, -800);
    swipe({200, 150}, {100, 20}); // the other way is not its own
    EXPECT_EQ(area->offset().y, -800);

    swipe({200, 150}, {0, 100}, true);
    float let = area->offset().y;
    EXPECT_TRUE(area->isMoving());
    frames(2);
    EXPECT_GT(area->offset().y, let + 20); // it rolls out
    frames(10);
    EXPECT_FALSE(area->isMoving());

    area->setScrollSize({300, 150}); // now it fits
    swipe({200, 150}, {0, 100});
    EXPECT_EQ(area->offset().y, 0);
}

TEST_F(ScrollTest, FollowsTheFingerInAScaledLayer) {
    auto area = show(ScrollArea::create({300, 200}));
    area->setScrollSize({300, 1000});
    area->setScale(2);
    swipe({200, 350}, {0, -116});
    EXPECT_EQ(area->offset().y, -50);
}

TEST_F(ScrollTest, ASwipeTakesTheTapFromTheButton) {
    auto rows = list(10, false);
    auto button = MenuItem::area({300, 50});
    button->setPosition(150, 25);
    button->onTap([&] { told.emplace_back("button"); });
    rows->items()[0]->addChild(button);
    rows->reload();
    take();
    tap({200, 280});
    EXPECT_EQ(take(), (Told{"item 1", "button"}));
    swipe({200, 280}, {0, 20});
    EXPECT_EQ(take(), Told{});
    EXPECT_EQ(topRow(*rows), 1);
}

TEST_F(ScrollTest, TellsOfEachPageItSettlesOn) {
    for (auto direction : {ScrollDirection::Horizontal, ScrollDirection::Vertical}) {
        bool sideways = direction == ScrollDirection::Horizontal;
        Vec2 next = sideways ? Vec2{-100, 0} : Vec2{0, 100};
        auto pages = list(sideways ? 4 : 14, true, direction); // four rows to a page
        EXPECT_EQ(take(), Told{});
        pages->reload();
        EXPECT_EQ(take(), Told{"page 1"});
        EXPECT_EQ(pages->pageCount(), 4);

        swipe({250, 200}, next);
        EXPECT_EQ(take(), Told{"page 2"});
        EXPECT_EQ(topRow(*pages), sideways ? 2 : 5);
        swipe({250, 200}, next * 0.3F); // too short: it goes back
        EXPECT_EQ(take(), Told{});
        EXPECT_EQ(topRow(*pages), sideways ? 2 : 5);
        swipe({250, 200}, next * 0.4F, true); // but fast enough
        frames(10);
        EXPECT_EQ(take(), Told{"page 3"});
        swipe({250, 200}, next * -1);
        EXPECT_EQ(take(), Told{"page 2"});

        pages->turnTo(9);
        EXPECT_EQ(pages->page(), 4);
        EXPECT_EQ(take(), Told{}); // not before it is there
        frames(10);
        EXPECT_EQ(take(), Told{"page 4"});
        swipe({250, 200}, next); // the last one
        EXPECT_EQ(take(), Told{});
        pages->removeFromParent();
        pages->reload();
        EXPECT_EQ(take(), Told{}); // whoever listened may be gone as well
    }
}

TEST_F(ScrollTest, PagesHoldAsManyWholeCellsAsTheViewHasRoomFor) {
    auto grid = list(0, true, ScrollDirection::Horizontal);
    grid->setCellSize({100, 90}); // three columns, two rows
    for (int i = 1; i <= 7; ++i)
        grid->addItem(item(i));
    grid->reload();
    EXPECT_EQ(grid->pageCount(), 2);
    auto corner = [&](int index) {
        Rect box = grid->items()[static_cast<size_t>(index - 1)]->boxOnScreen();
        return Vec2{box.x, box.y};
    };
    EXPECT_EQ(corner(1), (Vec2{100, 210}));
    EXPECT_EQ(corner(3), (Vec2{300, 210}));
    EXPECT_EQ(corner(4), (Vec2{100, 120}));
    EXPECT_EQ(corner(7), (Vec2{400, 210}));
}

TEST_F(ScrollTest, KeepsItsPlaceWhenItemsComeAndGo) {
    auto rows = list(10, false);
    rows->reload();
    swipe({200, 150}, {0, 120});
    ASSERT_EQ(topRow(*rows), 3);
    rows->addItem(item(11));
    EXPECT_EQ(topRow(*rows), 3);
    EXPECT_TRUE(rows->items().back()->isRunning());
    rows->removeItem(*rows->items()[5]);
    EXPECT_EQ(topRow(*rows), 3);
    rows->reload();
    EXPECT_EQ(topRow(*rows), 3);

    take();
    rows->removeAllItems();
    EXPECT_EQ(take(), Told{});
    rows->addItem(item(1));
    rows->reload();
    EXPECT_EQ(take(), Told{"page 1"});
    EXPECT_EQ(topRow(*rows), 1);
}

TEST_F(ScrollTest, HandlersMayRemoveTheList) {
    auto rows = list(10, false);
    rows->reload();
    rows->onItemTap([&](Node&) { rows->removeFromParent(); });
    tap({200, 280});
    EXPECT_FALSE(rows->isRunning());
    auto pages = list(3, true, ScrollDirection::Horizontal);
    pages->reload();
    pages->onPage([&](int) { pages->removeFromParent(); });
    swipe({250, 200}, {-100, 0});
    EXPECT_FALSE(pages->isRunning());
}

TEST_F(ScrollTest, TheTouchThatStopsARollingListPressesNothing) {
    auto rows = list(20, false);
    for (auto& row : rows->items()) {
        auto button = MenuItem::area({400, 45});
        button->setAnchor(0, 0);
        button->onTap([&] { told.push_back("button"); });
        row->addChild(button);
    }
    rows->onItemTap([&](Node&) { told.push_back("row"); });
    rows->reload();
    swipe({200, 150}, {0, 116});
    take();
    touches::began(0, {200, 150});
    touches::moved(0, {200, 250});
    frames(1, 0.02);
    touches::moved(0, {200, 290});
    touches::ended(0, {200, 290});
    frames(1, 0.02);
    ASSERT_TRUE(rows->isMoving());
    tap({200, 250});
    EXPECT_EQ(take(), Told{});
    frames(10);
    tap({200, 250});
    EXPECT_EQ(take(), (Told{"row", "button"}));
}
