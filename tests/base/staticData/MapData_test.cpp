#include "base/staticData/MapData.h"

#include "base/lib/Common.h"
#include "tests/base/staticData/tableFiles.h"

using namespace MapData;

namespace {

// A map whose cells are 10 points wide and high in a window of 400 x 300.
WalkMap mapWith(std::map<int64_t, int64_t> blocked) {
    winSize = {400, 300};
    return {.Width = 1920, .Height = 720, .Block = std::move(blocked)};
}
Vec2 cell(float column, float row) { return {column * 10 + 5, 300 - row * 10 - 5}; }

} // namespace

TEST(MapData, WalksStopBeforeBlockedCells) {
    struct Case {
        const char* name;
        std::map<int64_t, int64_t> blocked;
        Vec2 from, to, reached;
    };
    for (const auto& [name, blocked, from, to, reached] : std::vector<Case>{
             {"a free way", {{5, 3}}, cell(2, 20), cell(9, 20), cell(9, 20)},
             {"a blocked target moves down", {{5, 3}}, cell(2, 20), cell(5, 1), {55, 260}},
             {"a column blocked to the ground", {{5, 40}}, cell(5, 20), cell(5, 1), cell(5, 1)},
             {"a block to the right", {{7, 20}}, cell(5, 20), cell(9, 25), {60, 45}},
             {"a block to the left", {{7, 20}}, cell(9, 20), cell(5, 25), {80, 45}},
             {"the left edge", {{1, 20}}, cell(0, 20), cell(4, 25), cell(4, 25)},
             {"above the top", {{5, 3}}, cell(2, 20), {55, 303}, {55, 303}},
         }) {
        Vec2 end = checkMoveBlock(mapWith(blocked), to, from);
        EXPECT_NEAR(end.x, reached.x, 0.01) << name;
        EXPECT_NEAR(end.y, reached.y, 0.01) << name;
    }
}

TEST_F(TableFiles, AMapThatIsNotWholeIsEmpty) {
    using namespace std::string_literals;
    const std::string whole = "\x80\x07\xD0\x02\0\0\0\0\x01\0"s + "\x03\x07\0\0\0"s +
                              "\x02"s                                                 // size, an image, two layers
                              + "\x02\x02\0\0\0"s + "\x05\0\x03\0"s + "\x05\0\x01\0"s // column 5, twice
                              + "\x01\x01\0\0\0"s + "\0\0\0\0\0\0\0\0\0"s + "\x64\0\xC8\0\xBB\x04\0\0"s; // a person
    engine::files::write(folder.path + "mapdata/1.wmd", whole);
    engine::files::write(folder.path + "mapdata/2.wmd", whole.substr(0, whole.size() - 1));
    engine::files::write(folder.path + "mapdata/3.wmd", "");

    WalkMap map = getMapData(1);
    EXPECT_EQ(map.Width, 1920);
    EXPECT_TRUE(map.isBlocked(5, 3));
    EXPECT_FALSE(map.isBlocked(5, 4));
    ASSERT_EQ(map.NPC.size(), 1U);
    EXPECT_EQ(map.NPC[0].x, 100);
    EXPECT_EQ(map.NPC[0].npcID, 1211);

    for (int64_t broken : {2, 3, 4}) {
        EXPECT_TRUE(getMapData(broken).NPC.empty()) << broken;
        EXPECT_EQ(checkMoveBlock(getMapData(broken), {7, 8}, {0, 0}), Vec2(7, 8)) << broken;
    }
}
