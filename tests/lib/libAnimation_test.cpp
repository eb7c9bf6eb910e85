#include "support/ownFolder.h"
#include "support/widgetStage.h"

#include "client/lib/libAnimation.h"

#include <filesystem>

namespace {

// Pictures of one point each: two make a section animation, four a sheet.
class AnimationTest : public testing::Test {
  protected:
    AnimationTest() {
        write("a.ppm", "P3 1 1 255 255 0 0");
        write("b.ppm", "P3 1 1 255 0 0 255");
        write("effect/7.sam", sections({"s1", "s5", "s6"}));
        write("avatar/7.sam", sections({"s1"}));
        write("avatar/8.sam", sections({"s3"}));
        write("skill/405.sam", sections({"s6"}));
        write("player/3.ppm", "P3 4 1 255 255 0 0 0 255 0 0 0 255 9 9 9");
        write("player/3.plist", sheet({"player_3_1_0", "player_3_1_1", "player_3_1_3", "player_3_2_0"}));
        engine::files::setResourceFolders({folder.path});
    }

    void write(const std::string& name, const std::string& content) {
        std::filesystem::create_directories(std::filesystem::path(folder.path + name).parent_path());
        engine::files::write(folder.path + name, content);
    }
    static std::string sections(const std::vector<std::string>& names) {
        std::string all;
        for (auto& name : names)
            all += (all.empty() ? "" : ",") + format(R"("%s": {"frames": ["a.ppm", "b.ppm"], "seconds": 0.1})", name);
        return R"({"size": [60, 90], "sections": {)" + all + "}}";
    }
    static std::string sheet(const std::vector<std::string>& frames) {
        std::string all;
        for (auto& name : frames)
            all += format("<key>%s.png</key><dict><key>frame</key><string>{{%d,0},{1,1}}</string></dict>", name,
                          &name - frames.data());
        return "<plist><dict><key>frames</key><dict>" + all +
               "</dict><key>metadata</key><dict><key>textureFileName</key><string>3.ppm</string></dict></dict></plist>";
    }
    static float column(const engine::Sprite& sprite) { return sprite.frame() ? sprite.frame().part.x : -1; }

    WidgetStage player;
    const OwnFolder folder;
};

TEST_F(AnimationTest, ASectionPlaysByItsNameOrAsItIsUsual) {
    EXPECT_EQ(libAnimation::create("effect", 7)->section(), "s5");
    EXPECT_EQ(libAnimation::createEffect(7)->section(), "s6");
    EXPECT_EQ(libAnimation::createAvatar(7)->section(), "s1");
    EXPECT_EQ(libAnimation::createAvatar(8)->section(), ""); // the file has neither, and says so in the log
    for (int64_t id : {402, 999})                            // drawn as 405, and without a file
        EXPECT_EQ(libAnimation::createSkill(id)->section(), "s6") << id;
}

TEST_F(AnimationTest, AnActionIsCutFromItsSheetAndFadesAtItsEnd) {
    auto figure = libAnimation::createMC("player", 3, 5, false); // which it lacks: that is its first one
    EXPECT_EQ(figure->contentSize(), (Size{1, 1}));
    player.put(figure, 100, 100);
    player.wait(0.15);
    EXPECT_EQ(column(*figure), 1);
    player.wait(0.3); // two frames up to the gap, then it fades
    EXPECT_LT(figure->opacity(), 200);
    player.wait(0.3);
    EXPECT_EQ(figure->opacity(), 0);

    auto walker = libAnimation::createMC("player", 3, 1, true);
    player.put(walker, 200, 100);
    libAnimation::clearAnimationCache("player"); // what plays goes on
    player.wait(0.65);
    EXPECT_EQ(column(*walker), 0);
    EXPECT_EQ(walker->opacity(), 255);
    libAnimation::createMC("player", 3, 2, true, walker);
    player.frames(1);
    EXPECT_EQ(column(*walker), 3);

    auto none = libAnimation::createMC("player", 4, 1, true);
    EXPECT_EQ(column(*none), -1);
}

TEST_F(AnimationTest, OneArrowOfTheGuideIsTheCurrentOne) {
    auto arrow = [&](bool replace) {
        auto made = libAnimation::createGuideBoult(replace);
        player.scene().addChild(made);
        return made;
    };
    auto first = arrow(true), second = arrow(true), third = arrow(false);
    EXPECT_FALSE(first->isRunning());
    EXPECT_TRUE(second->isRunning());
    libAnimation::boultRemove(true);
    EXPECT_TRUE(second->isRunning());
    EXPECT_FALSE(third->isRunning());
}

} // namespace
