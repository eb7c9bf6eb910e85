#include "base/common/GameString.h"
#include "base/lib/libFont.h"
#include "engine/app.h"
#include "engine/files.h"

#include <gtest/gtest.h>

namespace {

class FontTest : public testing::Test {
  protected:
    FontTest() {
        engine::openWindow({.hidden = true, .silent = true});
        engine::files::setResourceFolders({"resources"});
        GameString::load();
        narrow = libFont::wordWidth(FONT_NAME, 24);
        wide = libFont::wideWordWidth(FONT_NAME, 24);
        line = libFont::lineHeightOfFont(FONT_NAME, 24);
    }
    ~FontTest() override { engine::closeWindow(); }

    float narrow = 0, wide = 0, line = 0;
    int lines(const std::string& text, float width) const {
        return static_cast<int>(libFont::stringSize(text, width, FONT_NAME, 24).height / line + 0.5F);
    }
};

TEST_F(FontTest, WrapsWhereNoWideCharacterWouldFit) {
    float width = 8 * narrow + wide + 1;
    EXPECT_EQ(lines("12345678", width), 1);
    EXPECT_EQ(lines("123456789", width), 2);
    EXPECT_EQ(lines("1\n2\n", width), 3);
    EXPECT_EQ(libFont::stringWithWidth("123456789", width, FONT_NAME, 24), "123456789");
    EXPECT_EQ(libFont::stringWithWidth("1\n2", width, FONT_NAME, 24), "1\n");
    EXPECT_EQ(libFont::stringWithWidth("1", narrow / 2, FONT_NAME, 24), "");
}

TEST_F(FontTest, CutsBetweenCharacters) {
    std::string russian = "Дракон", chinese = "天地";
    EXPECT_EQ(libFont::stringLength(russian), 6);
    EXPECT_EQ(libFont::stringLength2(chinese), 4);
    EXPECT_EQ(libFont::stringWithWidth(russian, 3 * wide, FONT_NAME, 24), "Дра");
    auto [beginning, rest] =
        libFont::subString(russian, libFont::charSize("Д", FONT_NAME, 24).width * 2, FONT_NAME, 24);
    EXPECT_EQ(beginning, "Др");
    EXPECT_EQ(rest, "акон");
    EXPECT_EQ(libFont::subString("ab", 1000).second, "");
}

} // namespace
