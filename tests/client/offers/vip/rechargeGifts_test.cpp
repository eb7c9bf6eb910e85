// What a player gets beside the coins that he buys: rewards for all that he has recharged, and the gift for another
// recharge. Both are entered from the city's menu.
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/globals.h"
#include "client/city/navigation/menu.h"
#include "client/offers/vip/MenuAgainGiftBag.h"
#include "client/offers/vip/MenuFeedback.h"
#include "client/offers/vip/packetIds.h"
#include "localserver/answers/household.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::household, localserver::Reply;

namespace {

constexpr int64_t EVENT = 3, FIRST_PACKAGE = 4371; // for 100 coins; the next one is for 500

class RechargeGifts : public InCity {
  protected:
    void openEntry(int64_t id, const char* background) {
        player.tap(*MenuBottom::getMenuItemByID(id));
        player.until(picture(background));
        player.wait(0.3);
    }
    void openFeedback() { openEntry(GEnum::EFunctionId::RechargeFeedback, "rechargeFeedback_background.png"); }
    void openAgain() { openEntry(GEnum::EFunctionId::AgainGiftBag, "againGiftBag_background.png"); }

    static Reply progress(int64_t recharged, const std::vector<int64_t>& claimed) {
        Reply reply(kRFeedbackInfoChangeID);
        reply.u16(EVENT).u32(recharged).u16(std::ssize(claimed));
        for (int64_t threshold : claimed)
            reply.u32(threshold);
        return reply;
    }
    static Reply again(int64_t state, int64_t fromNow = -10, int64_t untilNow = 10) {
        const int64_t now = ServerTime::getServerTime();
        return Reply(KagainGiftBagID).u8(state).u32(now + fromNow).u32(now + untilNow);
    }
};

TEST_F(RechargeGifts, AStepOfTheLadderIsClaimedOnce) {
    const int64_t had = household.count(FIRST_PACKAGE);
    openFeedback();
    player.save("feedback");
    player.until("380"); // to the next step, which the player has not reached
    player.tapQuickly(picture("receiveRewards_upSkin.png"));
    player.until(text("AWARD_RECEIVE_SUCCESS"));
    EXPECT_EQ(player.sent(kReceiveRechargeFeedbackID).size(), 1);
    EXPECT_EQ(household.count(FIRST_PACKAGE), had + 1);
    EXPECT_TRUE(player.sees(picture("alreadyReceive.png")));
    EXPECT_EQ(player.count(picture("yiLingQu.png")), 1);

    player.wait(2.5);
    player.tap("500");
    player.until(picture("receiveRewards_disable.png"));
    tell(progress(1200, {100}));
    player.until(picture("receiveRewards_upSkin.png"));
    player.save("feedback-second");
}

TEST_F(RechargeGifts, AnAnswerMarksItsOwnStepWhateverIsOpenByThen) {
    openFeedback();
    player.server.answer(kReceiveRechargeFeedbackID, [](auto&) { return localserver::Replies{}; });
    player.tap(picture("receiveRewards_upSkin.png"));
    tell(progress(1200, {}));
    tell(Reply(kReceiveRechargeFeedbackID).u16(EVENT).u32(500).u8(0));
    EXPECT_TRUE(player.sees(picture("yiLingQu.png")));
    EXPECT_TRUE(player.sees(picture("receiveRewards_upSkin.png"))) << "the first one has not been claimed";

    tell(Reply(kReceiveRechargeFeedbackID).u16(EVENT).u32(100).u8(3));
    player.until(textList("Error_TIP", 3));
    EXPECT_TRUE(player.sees(picture("receiveRewards_upSkin.png")));
}

TEST_F(RechargeGifts, OpenWhereOneWaits) {
    constexpr int64_t WITHOUT_A_LADDER = 1;
    Reply events(kRechargeFeedbackListID);
    events.u16(2);
    for (int64_t event : {WITHOUT_A_LADDER, EVENT})
        events.u16(event).u32(0).u32(0).u32(150).u16(0);
    tell(events);
    openFeedback();
    player.until(picture("receiveRewards_upSkin.png"));
}

TEST_F(RechargeGifts, AreAllClaimedFromTheSeventhOn) {
    tell(progress(99'999, {1, 2, 3, 4, 5, 6}));
    EXPECT_FALSE(MenuFeedback::isReceivedNull());
    tell(progress(99'999, {1, 2, 3, 4, 5, 6, 7}));
    EXPECT_TRUE(MenuFeedback::isReceivedNull());
}

TEST_F(RechargeGifts, TheGiftForAnotherRechargeShowsInItsDays) {
    const struct {
        int64_t state, from, until;
        bool isShown;
    } CASES[]{{0, -10, 10, false}, {1, -10, 10, true}, {2, 0, 10, true},
              {2, -10, 0, true},   {1, 1, 10, false},  {2, -10, -1, false}};
    for (const auto& offer : CASES) {
        native::BuffPacket packet = again(offer.state, offer.from, offer.until).packet();
        MenuAgainGiftBag::receiveAgainGiftBagInfo(packet);
        EXPECT_EQ(MenuAgainGiftBag::isShowAgainGiftBag(), offer.isShown) << offer.state << " from " << offer.from;
    }
}

TEST_F(RechargeGifts, NobodyPaysForThatGiftOnceItIsOver) {
    tell(again(1, -10, 2));
    openAgain();
    player.wait(3);
    player.tap(picture("recharge_upSkin.png"));
    player.until(text("Activity_Close"));
    EXPECT_FALSE(player.sees(picture("againGiftBag_background.png")));
    EXPECT_FALSE(MenuBottom::getMenuItemByID(GEnum::EFunctionId::AgainGiftBag));
}

TEST_F(RechargeGifts, TheNextStepIsPromisedNoLongerThanTheEventRuns) {
    const int64_t now = ServerTime::getServerTime();
    tell(Reply(kRechargeFeedbackListID).u16(1).u16(EVENT).u32(now - 10).u32(now - 1).u32(120).u16(0));
    openFeedback(); // for what he has earned
    EXPECT_FALSE(player.sees("380"));
    EXPECT_TRUE(player.sees(picture("receiveRewards_upSkin.png")));
}

TEST_F(RechargeGifts, ThatGiftIsClaimedOnceAndItsEntryGoes) {
    tell(again(1));
    openAgain();
    player.save("againGift");
    EXPECT_TRUE(player.sees(picture("recharge_upSkin.png")));
    tell(again(2, -10, -1)); // he has recharged in time
    EXPECT_TRUE(MenuBottom::getMenuItemByID(GEnum::EFunctionId::AgainGiftBag));
    player.server.answer(KagainGiftBagReceiveID, [](auto&) { return Reply(KagainGiftBagReceiveID).u8(1); });
    player.tapQuickly(picture("allReceive_upSkin.png"));
    player.until(text("DownloadGift_Receive_Success"));
    EXPECT_EQ(player.sent(KagainGiftBagReceiveID).size(), 1);
    EXPECT_FALSE(player.sees(picture("againGiftBag_background.png")));
    EXPECT_FALSE(MenuBottom::getMenuItemByID(GEnum::EFunctionId::AgainGiftBag));
}

} // namespace
