#include "base/staticData/Table.h"
#include "tests/base/staticData/tableFiles.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct Thing {
    int64_t id = 0;
    std::string name;
    int64_t price = 0;
    std::optional<int64_t> level;
    double factor = 0;
};
const std::vector<tables::Column<Thing>> COLUMNS{{"ID", &Thing::id},
                                                 {"Name", &Thing::name},
                                                 {"Price", &Thing::price},
                                                 {"Level", &Thing::level},
                                                 {"F", &Thing::factor}};

template <typename Records>
std::vector<std::string> namesOf(const Records& records) {
    std::vector<std::string> names;
    for (const Thing* thing : records)
        names.push_back(thing->name);
    return names;
}

} // namespace

TEST_F(TableFiles, RecordsHoldWhatTheirCellsHold) {
    write("thing", "F,Level,Name,ID,Price\n0.5, 12 , two words ,007,8.9\n,,,2,\n1,x,,3,4\n");
    Table<Thing> things{"thing.csv", COLUMNS};

    const Thing* first = things.find(7);
    ASSERT_TRUE(first);
    EXPECT_EQ(first->name, " two words ");
    EXPECT_EQ(first->price, 8);
    EXPECT_EQ(first->level, 12);
    EXPECT_EQ(first->factor, 0.5);
    EXPECT_EQ(things.find(2)->level, std::nullopt);
    EXPECT_EQ(things.find(3)->level, std::nullopt);
    EXPECT_THAT(logged, ElementsAre(HasSubstr("no number in Price of 1 rows"), HasSubstr("no number in F of 1 rows")));
}

TEST_F(TableFiles, ShapesPlaceRecordsByTheirFirstColumns) {
    write("thing", "ID,Price,Name\n1,10,a\n,10,no id\n1,x,no price\n2,10,b\n1,10,later\n1,20,c\n");
    const std::vector<tables::Column<Thing>> keys{{"ID"}, {"Price", &Thing::price}, {"Name", &Thing::name}};

    Table<Thing, ByTwoIds<Thing>> nested{"thing.csv", keys};
    EXPECT_EQ(nested.find(1, 10)->name, "later");
    EXPECT_EQ(nested.find(1, 20)->name, "c");
    EXPECT_EQ(nested.find(2, 20), nullptr);
    EXPECT_EQ(nested.find(3, 10), nullptr);
    EXPECT_EQ(nested.all().size(), 2U);

    Table<Thing, ListsById<Thing>> lists{"thing.csv", keys};
    EXPECT_THAT(namesOf(*lists.find(1)), ElementsAre("a", "no price", "later", "c"));

    Table<Thing, List<Thing>> list{"thing.csv", keys};
    EXPECT_EQ(list.all().size(), 6U);

    Table<tables::Amount, AmountsById> amounts{"thing.csv", {{"ID"}, {"Price", &tables::Amount::value}}};
    EXPECT_EQ(amounts.all(), (AmountsById{{1, 20}, {2, 10}}));
}

TEST_F(TableFiles, AMissingFileIsAnEmptyTableAndNotLookedForAgain) {
    Table<Thing> things{"thing.csv", COLUMNS};
    EXPECT_TRUE(things.all().empty());
    write("thing", "ID\n1\n");
    EXPECT_EQ(things.find(1), nullptr);
    EXPECT_THAT(logged, ElementsAre(HasSubstr("csv/thing.csv")));
}

TEST_F(TableFiles, AMissingColumnLeavesItsFieldsAlone) {
    write("thing", "ID,Name,Price,F\n1,a,2,3\n");
    Table<Thing> things{"thing.csv", COLUMNS};
    EXPECT_EQ(things.find(1)->name, "a");
    EXPECT_THAT(logged, ElementsAre(HasSubstr("has no column Level")));
}
