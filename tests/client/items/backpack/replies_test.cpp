// What the server says of cards, boxes, awards and partners.
#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "client/city/navigation/MenuReceiveRewards.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/rewards/recordData.h"
#include "engine/clock.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

using ReplyTest = InCity;

TEST_F(ReplyTest, OnlyOthersAreNamedAsThoseWhoTransformed) {
    tell(Reply(kShapesShiftNoticeID).text("Wira Malam"));
    EXPECT_FALSE(player.sees(picture("mail.png")));
    tell(Reply(kShapesShiftNoticeID).text("Dewi"));
    player.tap(picture("mail.png"));
    player.until("Dewi telah menjelmakan anda!");
}

TEST_F(ReplyTest, ATransformationEndsWhileThePhoneSleeps) {
    tell(Reply(kShapesShiftChangeID).u32(6201).u32(600).u16(0));
    player.wait(2);
    EXPECT_TRUE(player.sent(kShapesShiftChangeID).empty());
    engine::clock::setDeviceTime(engine::clock::deviceTime() + 600);
    player.wait(1.5);
    EXPECT_EQ(player.sent(kShapesShiftChangeID).size(), 1U);
}

TEST_F(ReplyTest, ABoxShowsAllThatWasInIt) {
    NetEventListeners::addEventListeners(kRandomBoxID, packReceive::receiveRandomBox); // the open bag's
    tell(Reply(kRandomBoxID).u8(3).u8(1).i32(2000).u8(99).i32(1).u8(11).i32(5007));
    EXPECT_TRUE(player.sees("Syiling Emas: 2000"));
    EXPECT_TRUE(player.sees("barang: Baju Besi"));
    EXPECT_FALSE(player.sees(text("Reward_Unknown")));
}

TEST_F(ReplyTest, ABagThatIsNotArrangedIsNoSilence) {
    NetEventListeners::addEventListeners(kArrangeInventoryID, packReceive::receiveArrangeInventory); // the same
    tell(Reply(kArrangeInventoryID).u8(0));
    EXPECT_TRUE(player.sees(text("GM_AddPlayerGmOpLogFail")));
}

// The codes are the server's own: what tells is whether the item has gone.
TEST_F(ReplyTest, ADiscardIsRefusedWhereTheItemStays) {
    constexpr int64_t CODE = 1;
    const auto& [id, item] = *playerInfo::getRoleGoodList().begin();
    const Reply answer = Reply(kDestroyItemsID).u8(1).u16(item.pos).u32(id).u8(CODE);
    const Reply emptied =
        Reply(kItemsInventoryChangeID).u16(1).u8(1).u16(item.pos).u32(0).u32(0).u16(0).u16(0).u8(0).u8(0).u8(0).u16(0);
    tell(answer);
    player.until(textList("Error_TIP", CODE));
    player.wait(3); // the notice goes
    tell(answer);
    tell(emptied);
    EXPECT_FALSE(player.sees(textList("Error_TIP", CODE)));
    player.wait(2);
    EXPECT_FALSE(player.sees(textList("Error_TIP", CODE)));
}

// The codes are the server's own: what tells is whether the award has gone.
TEST_F(ReplyTest, AClaimIsRefusedWhereTheAwardStays) {
    constexpr int64_t CODE = 1;
    for (int64_t left : {1 << GEnum::EAwardList::WorldBoss, 0}) {
        tell(Reply(kRewoardListID).u32(1 << GEnum::EAwardList::WorldBoss));
        recordData::setReceiveRewardOfType(GEnum::EAwardList::WorldBoss);
        tell(Reply(kReceiveRewoardID).u8(CODE));
        tell(Reply(kRewoardListID).u32(left));
        EXPECT_EQ(player.sees(text("AWARD_WORLD_BOSS_TIP")), left == 0);
        player.wait(2.1);
        EXPECT_EQ(player.sees(textList("Error_TIP", CODE)), left != 0);
        player.wait(3); // the notice goes
    }
}

// The hub offers it by a count of its own.
TEST_F(ReplyTest, ASalaryIsToldThoughNoListNamesIt) {
    tell(Reply(kRewoardListID).u32(0));
    MenuReceiveRewards::awardReceive(GEnum::EAwardList::DailySalary);
    player.until("Gaji harian untuk tahap");
    player.wait(3); // the notice goes
    MenuReceiveRewards::awardReceive(GEnum::EAwardList::DailySalary);
    player.until(textList("Error_TIP", 1));
}

} // namespace
