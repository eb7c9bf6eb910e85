#include "support/widgetStage.h"

#include "base/ui/UiHyperLable.h"

namespace {

class RichTextTest : public testing::Test {
  protected:
    // What can be read, one run after the other.
    static std::string read(const Node& rich) {
        std::string all;
        for (auto& child : rich.children())
            if (auto* label = dynamic_cast<engine::Label*>(child.get()))
                all += "[" + label->text() + "]";
        return all;
    }
    static std::string shown(const std::string& text) {
        std::string runs = read(*HyperLable::create(text));
        std::erase(runs, '\x01');
        return runs;
    }
    static engine::Label& run(const HyperLable& rich, size_t index) {
        return dynamic_cast<engine::Label&>(*rich.children().at(index));
    }

    WidgetStage player;
};

TEST_F(RichTextTest, StylesNestAndRunsFollowEachOther) {
    auto rich = HyperLable::create("<font color='#FF0000'>a b <font size='20'>c</font> d</font><b> e</b> <u>f</u><img "
                                   "src='ui/common/jinBi.png'>g");
    ASSERT_EQ(rich->children().size(), 7U);
    struct {
        std::string text;
        float size;
        Color3 color;
        bool underline;
    } runs[] = {{"a b ", 20, {255, 0, 0}, false},
                {"c", 40, {255, 0, 0}, false},
                {" d", 20, {255, 0, 0}, false},
                {" e ", 20, {255, 255, 255}, false},
                {"f", 20, {255, 255, 255}, true}};
    float x = 0;
    for (size_t i = 0; i < std::size(runs); ++i) {
        engine::Label& label = run(*rich, i);
        EXPECT_EQ(label.text(), runs[i].text);
        EXPECT_EQ(label.style().size, runs[i].size);
        EXPECT_EQ(label.color(), runs[i].color);
        EXPECT_EQ(label.style().underline, runs[i].underline);
        EXPECT_EQ(label.position(), (Vec2{x, 0}));
        for (char letter : label.text()) // each stands where it would as a label of its own
            x += engine::Label::measure(std::string(1, letter), label.style()).width;
    }
    EXPECT_EQ(rich->children()[5]->position().x, x);
    EXPECT_EQ(rich->height(), run(*rich, 1).height());
}

TEST_F(RichTextTest, LinesStandOnEachOther) {
    float line = HyperLable::create("a")->height();
    auto rich = HyperLable::create("\nab\n\nabc\n");
    EXPECT_EQ(run(*rich, 0).position().y + run(*rich, 1).position().y, line);
    EXPECT_EQ(rich->contentSize(), (Size{engine::Label::measure("abc", {.size = 20}).width, 2 * line}));
    rich->setText("");
    EXPECT_EQ(rich->contentSize(), Size{});
    EXPECT_EQ(HyperLable::create("a\xC2\xB7z")->getText(), "a z");
}

TEST_F(RichTextTest, LongLinesBreakBetweenWordsOfAnySize) {
    std::string text = "satu <font color='#FF0000'>dua</font>, <font size='20'>tiga empat</font> lima "
                       "<img src='ui/common/jinBi.png'>enam " +
                       plain("<tujuh>");
    for (float width : {90.0F, 150.0F, 400.0F}) {
        std::string rows = wrapped(text, width);
        EXPECT_LE(HyperLable::create(rows)->width(), width + 12) << width; // a space may end a line beyond it
        EXPECT_EQ(rows.find("dua</font>\n,"), std::string::npos);
        std::erase(rows, '\n');
        EXPECT_EQ(rows, text);
    }
    EXPECT_EQ(wrapped(text, 2000), text);
}

TEST_F(RichTextTest, BrokenMarkupShowsEveryCharacter) {
    struct {
        std::string text, shown;
    } cases[] = {
        {"1 < 2 </x> <", "[1 < 2 </x> <]"},
        {"a<font color='#FF0000", "[a<font color='#FF0000]"},
        {"</font>a</font></u>b", "[ab]"},
        {"<font size='x' color='#GG0000'>a</font>b", "[ab]"},
        {"<font size='nan'>a<font size='1e30'>b", "[a][b]"},
        {"<img src=''>a<img src='/etc/passwd'><img src='../../secret.png'><img src='http://x/y.png'>b", "[ab]"},
        {"a\xFF\xC3<u>b", "[a\xFF\xC3][b]"},
        {"<f", "[<f]"},
    };
    for (auto& one : cases) {
        EXPECT_EQ(shown(one.text), one.shown);
        EXPECT_LE(HyperLable::create(one.text)->height(), 150) << one.text;
    }
}

TEST_F(RichTextTest, PlainTextStaysAsItWasTyped) {
    for (std::string typed : {"<font size='50'>Raja</font>", "a\xC2\xB7z <u>", "<img src='x'>", "biasa"}) {
        std::string all = shown("<font color='#FF0000'>" + plain(typed) + "</font>!");
        EXPECT_EQ(all, "[" + typed + "][!]");
        EXPECT_FALSE(isMarkedUp(plain(typed)));
        EXPECT_EQ(engine::Label::measure(plain(typed), {}).width, engine::Label::measure(typed, {}).width);
    }
}

TEST_F(RichTextTest, TheWorkGrowsWithTheLengthAlone) {
    std::string hostile;
    for (int i = 0; i < 200'000; ++i)
        hostile += "<f";
    auto start = std::chrono::steady_clock::now();
    EXPECT_EQ(HyperLable::create(hostile)->children().size(), 1U);
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(20));
}

} // namespace
