#include "engine/pixels.h"

#include "engine/texturePlace.h"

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

} // namespace
