// The month and the week card.
#include "base/globals.h"
#include "client/offers/monthCard/monthCardDlg.h"
#include "client/offers/monthCard/packetIds.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Replies, localserver::Reply;

namespace {

class MonthCardTest : public InCity {
  protected:
    void open() {
        monthCardDlg::requestWindow();
        player.until(picture("week_bg.png"));
        player.wait(0.3);
    }
    static Reply state(int64_t month, int64_t week, int64_t daily, int64_t weekGift) {
        return Reply(KMonthcardEnterSystemID).u8(0).u8(month).u8(week).u16(3).u8(daily).u8(0).u8(weekGift);
    }
};

TEST_F(MonthCardTest, BringsItsRewardOnceADay) {
    open();
    player.save("weekCard");
    player.tap(text("Activity_Pick"));
    player.until(text("Activity_PickSuccess"));
    player.until(picture("have_reward.png"));
    EXPECT_FALSE(monthCardDlg::getFlasing());
    player.wait(3);
    player.tap(text("Activity_Pick"));
    player.wait(0.3);
    auto sent = player.sent(KMonthcardReceiverewardID);
    ASSERT_EQ(sent.size(), 1);
    EXPECT_EQ(sent[0].ReadUInt8(), 1);

    player.tap(picture("month_Card.png"));
    EXPECT_TRUE(player.sees(picture("month_text.png")));
    player.save("monthCard");
}

TEST_F(MonthCardTest, IsAskedForItsRewardOnceOverASlowLine) {
    open();
    player.server.strictness = {.alone = true, .delay = 1};
    player.tap(text("Activity_Pick"));
    player.until(text("Activity_PickSuccess"));
    showMessageRemove();
    player.tap(text("Activity_Pick"));
    player.wait(2);
    EXPECT_EQ(player.sent(KMonthcardReceiverewardID).size(), 1U);
}

TEST_F(MonthCardTest, ShowsWhatWaits) {
    open();
    struct {
        int64_t week, daily, gift;
        const char* title;
        size_t rewards;
    } cases[] = {{0, 1, 0, "claim_reward.png", 1}, {0, 1, 2, "claim_reward.png", 4}, {0, 0, 1, "claim_reward.png", 3},
                 {0, 0, 2, "have_reward.png", 0},  {2, 0, 0, "week_title.png", 1},   {1, 0, 0, "week_title.png", 4}};
    for (const auto& it : cases) {
        tell(state(1, it.week, it.daily, it.gift));
        EXPECT_TRUE(player.sees(picture(it.title))) << it.week << it.daily << it.gift;
        EXPECT_EQ(player.count(picture("danyunge.png")), it.rewards) << it.week << it.daily << it.gift;
    }
}

TEST_F(MonthCardTest, AStateThatNobodyAskedForOpensNothing) {
    tell(state(0, 0, 1, 1));
    EXPECT_FALSE(player.sees(picture("week_bg.png")));
}

} // namespace
