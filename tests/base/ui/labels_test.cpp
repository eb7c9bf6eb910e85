#include "support/widgetStage.h"

#include "base/ui/UiCDPanel.h"
#include "base/ui/UiLabelMulti.h"
#include "base/ui/UiToast.h"

namespace {

class LabelsTest : public testing::Test {
  protected:
    // The texts of a flowing label, its lines from the top divided by "|".
    static std::string lines(const UiFlowLabel& label) {
        std::map<float, std::string, std::greater<>> byHeight;
        for (auto& child : label.children())
            if (auto* text = dynamic_cast<engine::Label*>(child.get()))
                byHeight[child->position().y] += text->text();
        std::string all;
        for (auto& [y, line] : byHeight)
            all += (all.empty() ? "" : "|") + line;
        return all;
    }

    WidgetStage player;
};

TEST_F(LabelsTest, TextsFlowIntoLinesAndLinksStayWhole) {
    FontRecord font = ccf(FONT_NAME, 20);
    float space = engine::Label::measure("Menang lawan Rimb", font.style()).width;
    auto label = UiFlowLabel::create("sls", space);
    label->setFont({font, font, font});
    label->setResource({"Menang lawan ", "Rimba", " lagi"});
    EXPECT_EQ(lines(*label), "Menang lawan |Rimba lagi");
    EXPECT_EQ(label->width(), space);
    label->setResource({std::nullopt, "R"});
    EXPECT_EQ(lines(*label).substr(0, 14), "Menang lawan R");

    auto narrow = UiFlowLabel::create("s", 1); // narrower than any character
    narrow->setResource({"龙城a"});
    EXPECT_EQ(lines(*narrow), "龙|城|a");
}

TEST_F(LabelsTest, ALinkTakesTapsOnAllOfItsText) {
    int taps = 0;
    auto& link = player.put(UiLabel::labelWithLink("A", m_Font.Link, [&] { ++taps; }), 300, 300);
    link.setAnchor(0, 0);
    link.setString("Nama yang panjang");
    Vec2 end{300 + link.width() - 3, 305};
    player.tap(end);
    link.setVisible(false);
    player.tap(end);
    EXPECT_EQ(taps, 1);
}

TEST_F(LabelsTest, CountdownsReadAsPeopleSayThem) {
    struct {
        double seconds;
        std::string text;
    } cases[] = {{-1, "00:00"}, {61.9, "01:01"}, {3599, "59:59"}, {3600, "1:00:00"}, {86399, "23:59:59"}};
    for (auto& one : cases)
        EXPECT_EQ(UiCDPanel::changeCDToStr(one.seconds), one.text);
    // Others split it behind the days.
    EXPECT_EQ(UiCDPanel::changeCDToStr(86400 + 61).find("1 " + text("Flower_Time_Day")), 0U);
}

TEST_F(LabelsTest, AToastTakesThePlaceOfTheOneBefore) {
    int hidden = 0;
    UiToast::show(player.scene(), "Satu");
    UiToast::setHideCallback([&] { ++hidden; });
    UiToast::show(player.scene(), "Dua");
    EXPECT_EQ(hidden, 1);
    EXPECT_FALSE(player.sees("Satu"));
    player.wait(2.6);
    EXPECT_TRUE(player.sees(picture("headIco/1508.png")));
    player.wait(0.2);
    EXPECT_FALSE(player.sees(picture("headIco/1508.png")));
}

} // namespace
