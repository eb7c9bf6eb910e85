#include "engine/sectionAnimation.h"

#include "engine/files.h"
#include "engine/stage.h"
#include "support/ownFolder.h"

using namespace engine;

namespace {

class SectionAnimationTest : public StageTest {
  protected:
    const OwnFolder folder;

    SectionAnimationTest() {
        for (const char* name : {"a", "b", "c"}) // pictures of one point
            files::write(folder.path + name + ".ppm", "P3 1 1 255 255 0 0\n");
        files::write(folder.path + "figure.sam", R"({"size": [60, 90], "anchor": [0.5, 0], "sections": {
            "s1": {"frames": ["a.ppm", "b.ppm"], "seconds": 0.1, "loop": true},
            "s2": {"frames": ["c.ppm", "a.ppm", "c.ppm"], "seconds": 0.1, "next": "s1"}}})");
        files::setResourceFolders({folder.path});
    }
    static std::string shown(const SectionAnimation& figure) {
        return std::filesystem::path(textures::nameOf(*figure.frame().texture)).stem();
    }
};

TEST_F(SectionAnimationTest, PlaysASectionAndTheOneThatFollows) {
    auto figure = SectionAnimation::create("figure.sam", 7);
    EXPECT_EQ(figure->contentSize(), (Size{60, 90}));
    EXPECT_NEAR(figure->length("s2"), 0.3, 1e-9);
    EXPECT_EQ(figure->length("s9"), 0);
    figure->onSectionEnd([&](const std::string& name) { told.push_back(name); });
    scene().addChild(figure);

    figure->play("s2");
    figure->play("s9"); // which it lacks
    EXPECT_EQ(figure->section(), "s2");
    EXPECT_EQ(shown(*figure), "c");
    frames(1);
    EXPECT_EQ(shown(*figure), "a");
    figure->stopAllActions(); // a figure that stops walking still moves
    frames(3);
    EXPECT_EQ(take(), Told{"s2"});
    EXPECT_EQ(figure->section(), "s1");
    std::string pictures;
    for (int i = 0; i < 4; ++i, frames(1))
        pictures += shown(*figure);
    EXPECT_TRUE(pictures == "abab" || pictures == "baba") << pictures;

    figure->play("s2");
    figure->removeFromParent();
    frames(5);
    EXPECT_EQ(take(), Told{});
}

TEST_F(SectionAnimationTest, ABrokenFileShowsNothing) {
    files::write(folder.path + "broken.sam", R"({"sections": {"s1": 5}})");
    for (const char* file : {"missing.sam", "broken.sam"}) {
        auto figure = SectionAnimation::create(file);
        figure->play("s1");
        EXPECT_EQ(figure->section(), "") << file;
    }
}

} // namespace
