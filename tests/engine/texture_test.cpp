#include "engine/pixels.h"

#include "engine/files.h"
#include "engine/label.h"
#include "engine/texturePlace.h"
#include "support/ownFolder.h"

using namespace engine;

namespace {

class TextureTest : public PixelTest {
  protected:
    static void phoneSays(SDL_EventType what) {
        SDL_Event event{};
        event.type = what;
        SDL_PushEvent(&event);
        frames(1);
    }
    static void loseAllOnThePageOf(const Ref<Texture>& texture) {
        int width = 0, height = 0;
        SDL_QueryTexture(texture->place().page, nullptr, nullptr, &width, &height);
        const std::vector<uint32_t> nothing(static_cast<size_t>(width) * static_cast<size_t>(height));
        SDL_UpdateTexture(texture->place().page, nullptr, nothing.data(), width * 4);
    }
    static std::vector<uint32_t> screen() {
        std::vector<uint32_t> pixels(static_cast<size_t>(screenSize().width * screenSize().height));
        SDL_RenderReadPixels(renderer(), nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data(),
                             static_cast<int>(screenSize().width) * 4);
        return pixels;
    }
};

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

TEST_F(TextureTest, APhoneMayThrowAllGraphicsAway) {
    const OwnFolder folder;
    std::string large = "P3 600 1 255";
    for (int i = 0; i < 600; ++i)
        large += " 255 0 0";
    files::write(folder.path + "large.ppm", large + "\n");
    files::write(folder.path + "small.ppm", "P3 1 1 255 0 255 0\n");
    show(Sprite::create(folder.path + "large.ppm"), {0, 10});
    show(Sprite::create(folder.path + "small.ppm"), {0, 20});
    show(Sprite::create(folder.path + "small.ppm"), {0, 30})->setGrey(true);
    show(Label::create("Selamat datang"), {0, 100});
    auto canvas = show(Canvas::create(16, 16), {0, 200});
    canvas->clear(BLUE);
    frames(1);
    const auto before = screen();

    for (const char* file : {"large.ppm", "small.ppm"})
        loseAllOnThePageOf(textures::find(folder.path + file));
    phoneSays(SDL_RENDER_DEVICE_RESET);
    EXPECT_TRUE(screen() == before);
    EXPECT_EQ((std::vector{at(599, 10), at(0, 20), at(15, 215)}), (std::vector{RED, GREEN, BLUE}));
    canvas->drawNode(*Sprite::create(fields(1, {YELLOW})));
    frames(1);
    EXPECT_EQ((std::vector{at(1, 201), at(15, 215)}), (std::vector{YELLOW, BLUE}));
}

TEST_F(TextureTest, OnlyPicturesThatNothingShowsGoWhenAPhoneLacksMemory) {
    const OwnFolder folder;
    for (const char* name : {"shown.ppm", "forgotten.ppm"})
        files::write(folder.path + name, "P3 1 1 255 255 0 0\n");
    auto sprite = Sprite::create(folder.path + "shown.ppm");
    textures::load(folder.path + "forgotten.ppm");
    EXPECT_EQ(textures::load("missing.png")->size(), (Size{48, 48})); // a mark that nobody overlooks
    phoneSays(SDL_APP_LOWMEMORY);
    EXPECT_TRUE(textures::find(folder.path + "shown.ppm"));
    EXPECT_FALSE(textures::find(folder.path + "forgotten.ppm"));
}

} // namespace
