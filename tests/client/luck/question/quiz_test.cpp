// The daily quiz, from the reminder in the city.
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/luck/question/packetIds.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

class DailyQuiz : public InCity {
  protected:
    void openReminder() {
        player.tap(picture("leftList_upSkin.png"));
        player.until(text("Gift_TITLE"));
    }
    void open() {
        openReminder();
        player.tap("Kuiz harian");
        player.until(CONFIRM);
    }
    void answer() {
        player.wait(0.3);
        player.tap(CONFIRM);
        player.wait(2.5); // until the notice has passed
    }

    const Target CONFIRM = picture("question/confirmBtn.png");
};

TEST_F(DailyQuiz, GoesFromQuestionToQuestionUntilARest) {
    const int64_t gold = playerInfo::getCopperCoin();
    open();
    player.until("Siapakah penghulu");
    player.save("quiz-question");
    player.tap("Salim"); // the second one
    player.tap(CONFIRM);
    player.until(format(text("DailyActivity_QuestionPrize"), "Syiling Emas", 150 * 24 + 1000, "Ilham", 20));
    player.save("quiz-prize");
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + 150 * 24 + 1000);
    player.until("Apakah haiwan");
    player.wait(2.5);
    for (int i = 0; i < 4; ++i)
        answer();
    auto replies = player.sent(mQuestionReply);
    ASSERT_EQ(replies.size(), 5);
    const int64_t expected[][2] = {{1, 2}, {2, 1}}; // the next question begins with the first answer
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(replies[i].ReadUInt32(), expected[i][0]);
        EXPECT_EQ(replies[i].ReadUInt8(), expected[i][1]);
    }
    EXPECT_FALSE(player.sees(CONFIRM));

    openReminder();
    player.wait(0.3);
    player.save("quiz-rest");
    EXPECT_TRUE(player.sees(text("DailyActivity_QuestionCooling")));
    player.wait(5 * 60);
    EXPECT_TRUE(player.sees("Kuiz harian"));
    EXPECT_FALSE(player.sees(text("DailyActivity_QuestionCooling")));
}

TEST_F(DailyQuiz, IsOpenedFromTheActivitiesHubToo) {
    player.tap(picture("menuAddGuide_upSkin.png"));
    player.tap("Harian");
    player.until("Gaji harian");
    player.swipe({700, 200}, {0, 300});
    player.wait(1.5);
    player.tap(Target(text("DailyBtn_enter")).beside("Kuiz harian"));
    player.until(CONFIRM);
}

TEST_F(DailyQuiz, IsOneQuestionForWhoHasNotTheVipConvenience) {
    newFunction::insertGuideFunList(GEnum::EFunctionId::QuestionID_82_VIP5, false);
    open();
    answer();
    EXPECT_FALSE(player.sees(CONFIRM));
    EXPECT_EQ(player.sent(mQuestionTopic).size(), 1);
}

TEST_F(DailyQuiz, ARefusedAnswerCanBeGivenAgainAndNoQuestionIsSaid) {
    player.server.answer(mQuestionReply, [](auto&) { return Reply(mQuestionReply).u32(1).u8(1).u8(0); });
    open();
    answer();
    answer();
    EXPECT_EQ(player.sent(mQuestionReply).size(), 2);
    player.tap(picture("btnClose_upSkin.png"));

    for (int64_t unknown : {0, 999}) {
        player.server.answer(mQuestionTopic, [=](auto&) { return Reply(mQuestionTopic).u32(unknown); });
        openReminder();
        player.tap("Kuiz harian");
        player.until(text("Question_None"));
        EXPECT_FALSE(player.sees(CONFIRM));
        player.wait(2.5);
    }
}

} // namespace
