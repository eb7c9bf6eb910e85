#include "engine/pixels.h"

#include "engine/files.h"
#include "engine/texturePlace.h"
#include "support/ownFolder.h"

using namespace engine;

namespace {

using TextureTest = PixelTest;

TEST_F(TextureTest, SmallPicturesShareAPageAndGiveTheirPlacesBack) {
    auto fill = [] {
        std::vector<Ref<Texture>> all;
        for (int i = 0; i < 400; ++i) {
            std::vector<uint32_t> pixels(static_cast<size_t>((60 + i % 40) * (50 + i % 30)), 0xff0000ffU + i);
            all.push_back(Texture::fromPixels(60 + i % 40, 50 + i % 30, pixels.data()));
        }
        return all;
    };
    auto first = fill();
    EXPECT_EQ(atlas::pageCount(), 1U);
    for (int round = 0; round < 5; ++round) {
        first.erase(first.begin() + round, first.begin() + 200 + round);
        frames(1);
        auto more = fill();
        more.resize(200);
        first.insert(first.end(), more.begin(), more.end());
    }
    EXPECT_LE(atlas::pageCount(), 2U);
    for (size_t i = 0; i < first.size(); i += 37) { // none was drawn over by another
        const auto pixels = pixelsOf(*first[i]);
        EXPECT_EQ(std::count(pixels.begin(), pixels.end(), pixels[0]), static_cast<long>(pixels.size()));
    }
    first.clear();
    frames(1);
    fill();
    EXPECT_LE(atlas::pageCount(), 2U);
}

TEST_F(TextureTest, ASheetGivesItsFramesByName) {
    const OwnFolder folder;
    files::write(folder.path + "figures.ppm", "P3 4 1 255  255 0 0  0 255 0  0 0 255  0 0 255\n");
    files::write(
        folder.path + "figures.plist",
        "<plist><dict><key>frames</key><dict>"
        "<key>run_0.png</key><dict><key>rotated</key><false/><key>frame</key><string>{{1,0},{1,1}}</string></dict>"
        "<key>run_1.png</key><dict><key>frame</key><string>{{ 2, 0 }, {2, 1}}</string></dict></dict>"
        "<key>metadata</key><dict><key>textureFileName</key><string>figures.ppm</string></dict></dict></plist>");
    EXPECT_FALSE(engine::frames::addSheet("missing.plist"));
    EXPECT_TRUE(engine::frames::addSheet(folder.path + "figures.plist"));
    EXPECT_FALSE(engine::frames::find("run_2.png"));
    EXPECT_EQ(engine::frames::find("run_1.png").part.width, 2);
    auto sprite = show(Sprite::create(engine::frames::find("run_0.png")));
    EXPECT_EQ(at(100, 100), GREEN);

    engine::frames::removeSheet(folder.path + "figures.plist");
    EXPECT_FALSE(engine::frames::find("run_0.png"));
    frames(1);
    EXPECT_EQ(at(100, 100), GREEN) << "what shows stays";
}

TEST_F(TextureTest, OnlyPicturesThatNothingShowsAreUnused) {
    const OwnFolder folder;
    for (const char* name : {"shown.ppm", "forgotten.ppm"})
        files::write(folder.path + name, "P3 1 1 255 255 0 0\n");
    auto sprite = Sprite::create(folder.path + "shown.ppm");
    textures::load(folder.path + "forgotten.ppm");
    EXPECT_EQ(textures::load("missing.png")->size(), (Size{48, 48})); // a mark that nobody overlooks
    textures::removeUnused();
    EXPECT_TRUE(textures::find(folder.path + "shown.ppm"));
    EXPECT_FALSE(textures::find(folder.path + "forgotten.ppm"));
}

} // namespace
