#include "engine/pixels.h"

#include "engine/files.h"
#include "engine/label.h"

#include <filesystem>

using namespace engine;

namespace {

class LabelTest : public PixelTest {
  protected:
    // What the screen shows with nothing but the label.
    std::string picture(const std::string& text, TextStyle style = {}) {
        auto label = Label::create(text, std::move(style));
        label->setPosition(500, 400);
        scene().removeAllChildren();
        scene().addChild(label);
        frames(1);
        EXPECT_TRUE(saveScreen(folder / "label.png"));
        return files::read(folder / "label.png").value_or("");
    }

    const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("labels" + std::to_string(getpid()));
    LabelTest() { std::filesystem::create_directory(folder); }
    ~LabelTest() override { std::filesystem::remove_all(folder); }
};

TextStyle sized(float size) { return {.size = size}; }

} // namespace

TEST_F(LabelTest, KnowsItsSizeAtOnce) {
    auto label = Label::create("Selamat datang", sized(24));
    EXPECT_EQ(label->contentSize(), Label::measure("Selamat datang", sized(24)));
    EXPECT_GT(label->width(), 100);
    float line = label->height();
    EXPECT_GE(line, 24);

    label->setText("Привет\n龙城");
    EXPECT_EQ(label->height(), 2 * line);
    label->setText("");
    EXPECT_EQ(label->contentSize(), (Size{0, line}));
    label->setFontSize(48);
    EXPECT_NEAR(label->height(), 2 * line, 2);
    label->setBox({300, 100});
    EXPECT_EQ(label->contentSize(), (Size{300, 100}));
}

TEST_F(LabelTest, WrapsWithinItsBox) {
    float word = Label::measure("kuda", sized(20)).width, sign = Label::measure("龙", sized(20)).width;
    float two = Label::measure("a kuda", sized(20)).width;
    struct {
        std::string text;
        float width;
        int lines;
    } cases[] = {
        {"kuda kuda kuda", 0, 1},
        {"kuda kuda kuda", word + 1, 3},
        {"kuda    ", word + 1, 1},        // blanks hang over the edge
        {"kudakuda", word + 1, 2},        // longer than a line
        {"a kudakuda", word + 1, 3},      // begins on a line of its own
        {"龙城龙城龙", 2 * sign + 1, 3},  // anywhere
        {"kuda龙城", word + sign + 1, 2}, // also after a word
        {"a kuda ! ab", two + 1, 3},      // none begins with the "!"
        {"kuda", 1, 4},                   // one character a line at least
        {"kuda\n\nkuda\n", word + 1, 4},  // empty lines count
        {"kuda\r\nkuda", word + 1, 2},    //
        {"ab\xFF\xC3 \xE9\xBE", 500, 1},  // broken UTF-8, cut off at the end
    };
    for (const auto& c : cases) {
        auto label = Label::create(c.text, sized(20), {c.width, 0}, Align::Center);
        EXPECT_EQ(label->lineCount(), c.lines) << c.text << " in " << c.width;
    }
}

TEST_F(LabelTest, IsAsSharpAsALetterOfTheSizeThatItEndsUpWith) {
    const auto ink = [this](float size, float scale) {
        auto label = Label::create("H", sized(size));
        label->setScale(scale);
        show(label);
        EXPECT_EQ(label->contentSize(), Label::measure("H", sized(size)));
        std::string shades; // of its left stem and what joins it, from the first row with anything in it
        for (int y = 150; y > 100; --y)
            for (int x = 100; x < 112; ++x)
                if (const int light = at(x, y).r; light > 0 || !shades.empty())
                    shades += static_cast<char>('a' + light / 16);
        label->removeFromParent();
        return shades.substr(0, 12 * 16);
    };
    const std::string sharp = ink(30, 1);
    EXPECT_EQ(ink(15, 2), sharp);
    EXPECT_EQ(ink(40, 0.75F), sharp);
}

TEST_F(LabelTest, ShowsEachScript) {
    std::string empty = picture("");
    std::string shown[] = {picture("a"), picture("ж"), picture("щ"), picture("龙"), picture("城")};
    for (auto& one : shown) {
        EXPECT_NE(one, empty);
        EXPECT_EQ(std::count(std::begin(shown), std::end(shown), one), 1);
    }
    EXPECT_EQ(picture("龙", {.font = "Helvetica"}), picture("龙", {.font = "No such font"}));
    EXPECT_NE(picture("a", {.outline = Color3{255, 0, 0}}), picture("a"));
    EXPECT_NE(picture("a", {.underline = true}), picture("a"));
}

TEST_F(LabelTest, DrawsGlyphsFromAPicture) {
    show(Sprite::create(fields(2, {RED, GREEN})), {0, 760}); // the upper left corner
    ASSERT_TRUE(saveScreen(folder / "digits.png"));
    ASSERT_TRUE(files::write(folder / "digits.fnt",
                             "info face=\"Two digits\" size=8\r\n"
                             "common lineHeight=20 base=16 scaleW=1024 scaleH=768 pages=1\r\n"
                             "page id=0 file=\"digits.png\"\r\n"
                             "chars count=2\r\n"
                             "char id=49 x=0 y=0 width=8 height=8 xoffset=1 yoffset=8 xadvance=10 page=0\r\n"
                             "char id=50   x=8   y=0   width=8 height=8 xoffset=1 yoffset=4 xadvance=10 page=0\r\n"));
    auto label = show(BitmapLabel::create("21x2", folder / "digits.fnt"));
    EXPECT_EQ(label->contentSize(), (Size{30, 20}));
    EXPECT_EQ(at(102, 110), GREEN);
    EXPECT_EQ(at(102, 106), BLACK);
    EXPECT_EQ(at(112, 106), RED);
    label->setText("1");
    frames(1);
    EXPECT_EQ(label->width(), 10);
    EXPECT_EQ(at(102, 106), RED);
}

TEST_F(LabelTest, CountsItsOutlineIn) {
    TextStyle plain = sized(24), outlined{.size = 24, .outline = Color3{0, 0, 0}, .outlineWidth = 3};
    auto label = Label::create("Aminah", plain);
    Size ink = label->contentSize();
    label->setStyle(outlined);
    EXPECT_EQ(label->contentSize(), (Size{ink.width + 6, ink.height + 6}));
    EXPECT_EQ(label->contentSize(), Label::measure("Aminah", outlined));
}
