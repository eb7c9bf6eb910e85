#include "support/widgetStage.h"

#include "base/ui/UiMessageBoxEx.h"

namespace {

TEST(StyledMessageBoxTest, AnswersWithWhatThePlayerChose) {
    WidgetStage player;
    std::vector<MessageAnswer> answers;
    auto note = [&](const MessageAnswer& answer) { answers.push_back(answer); };

    UiMessageBoxEx::doQuery(player.scene(), "", "Keluar?", text("IDS_CONFIRM"), text("IDS_CANCEL"), note);
    player.tap(Vec2{5, 5});
    player.tap(text("IDS_CONFIRM"));
    EXPECT_FALSE(player.sees("Keluar?"));
    ASSERT_EQ(answers.size(), 1U);
    EXPECT_TRUE(answers.back().isOk());

    UiMessageBoxEx::doQueryCheckBox(player.scene(), "Padam?", "Ingat", true, "Ya", "Tidak", note);
    player.tap(picture("common/tongyong_1047.png"));
    player.tap("Tidak");
    EXPECT_FALSE(answers.back().isOk());
    EXPECT_FALSE(answers.back().checked);

    UiMessageBoxEx::doGotoPage(player.scene(), 2, 7, note);
    for (std::string typed : {"", "0", "8", "2.5", "3"}) {
        player.tap(picture("textInput_background.png"));
        player.erase(3);
        player.type(typed);
        player.tap(text("IDS_OK"));
    }
    ASSERT_EQ(answers.size(), 3U);
    EXPECT_EQ(answers.back().page, 3);

    UiMessageBoxEx::doPrompt(player.scene(), "Amaran", "Cuba lagi")->autoHide(1);
    player.wait(0.9);
    EXPECT_TRUE(player.sees("Cuba lagi"));
    player.wait(0.2);
    EXPECT_FALSE(player.sees("Cuba lagi"));
}

} // namespace
