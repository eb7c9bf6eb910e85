#include "support/widgetStage.h"

#include "base/ui/UiTable.h"

namespace {

class TableTest : public testing::Test {
  protected:
    static Rect box(const UiTable& table, int row, int column) { return table.getCell(row, column).boxInParent(); }

    WidgetStage player;
};

TEST_F(TableTest, SharesItsRoom) {
    auto table = UiTable::create({300, 200}, 2, 3);
    EXPECT_EQ(box(*table, 1, 2), (Rect{100, 100, 100, 100}));
    EXPECT_EQ(box(*table, 2, 3), (Rect{200, 0, 100, 100}));
    table->setColumnWidth({px(50), percent(50)});
    EXPECT_EQ(box(*table, 1, 2), (Rect{50, 100, 150, 100}));
    EXPECT_EQ(box(*table, 1, 3), (Rect{200, 100, 100, 100}));

    auto framed = UiTable::create({100, 100}, 2, 2);
    framed->setBorderWidth(10, 2);
    EXPECT_EQ(box(*framed, 1, 2), (Rect{51, 51, 39, 39}));
    framed->mergeCell(1, 1, 2, 2);
    EXPECT_EQ(box(*framed, 1, 1), (Rect{10, 10, 80, 80}));
    EXPECT_FALSE(framed->getCell(2, 2).isVisible());
    framed->unmergeCell(1, 1);
    EXPECT_EQ(box(*framed, 2, 2), (Rect{51, 10, 39, 39}));
    EXPECT_TRUE(framed->getCell(2, 2).isVisible());
}

TEST_F(TableTest, ObjectsKeepTheirPlacesInGrowingCells) {
    auto table = UiTable::create({100, 50}, 1, 1);
    Ref<Node> objects[] = {Node::create(), Node::create(), Node::create()};
    const char* places[] = {"lb", "cm", "rt"};
    for (int i = 0; i < 3; ++i)
        table->getCell(1).addObject(objects[i], i, places[i]);
    table->setContentSize(Size{200, 50});
    EXPECT_EQ(objects[0]->position(), (Vec2{0, 0}));
    EXPECT_EQ(objects[1]->position(), (Vec2{100, 25}));
    EXPECT_EQ(objects[2]->position(), (Vec2{200, 50}));
    table->removeCellLayers();
    EXPECT_EQ(objects[1]->position(), (Vec2{100, 25}));
    EXPECT_EQ(objects[1]->parent(), table.get());
}

TEST_F(TableTest, OneButtonOfATableIsChosen) {
    auto table = UiButtonTable::create({300, 300}, 3, 3);
    std::vector<int> told;
    table->selected.addEventListener([&](UiButtonTable::Choice& choice) {
        told.insert(told.end(), {choice.row, choice.column, choice.cell});
    });
    player.put(table, 100, 100);
    table->setVisibleNum(4);
    player.tap(Vec2{350, 350});
    player.tap(Vec2{350, 350}); // it is chosen already
    player.tap(Vec2{150, 150}); // hidden
    EXPECT_EQ(told, (std::vector<int>{1, 3, 3}));
    table->selectCell(2, true);
    EXPECT_EQ(table->getSelectedIndex(), 2);
    EXPECT_EQ(told.size(), 3U);
}

} // namespace
