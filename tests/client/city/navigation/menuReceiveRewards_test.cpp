#include "base/common/GEnum.h"
#include "base/common/functionIds.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/navigation/MenuReceiveRewards.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

std::string award(int number) { return "ui/mainCity/butAward" + std::to_string(number) + "_upSkin.png"; }

// Salary, the world boss's award and dragon shards wait.
class PendingAwardsTest : public InCity {
  protected:
    PendingAwardsTest() {
        tell(Reply(kRewoardListID).u32(0b100000011));
        player.until([&] { return entry() != nullptr; });
        player.tap(*entry());
        player.until(picture(award(0)));
    }
    Node* entry() { return MenuBottom::getMenuItemByID(GEnum::EFunctionId::ReceiveReward); }
    std::vector<native::BuffPacket> claims() { return player.sent(kReceiveRewoardID); }
    void answerWith(int64_t stillWaiting) {
        player.server.answer(kReceiveRewoardID, [stillWaiting](native::BuffPacket&) {
            return localserver::Replies{Reply(kRewoardListID).u32(stillWaiting), Reply(kReceiveRewoardID).u8(0)};
        });
    }
};

TEST_F(PendingAwardsTest, OpensAndClosesWithItsEntry) {
    float before = 0;
    for (int number : {0, 1, 5}) {
        float x = player.find(picture(award(number)))->boxOnScreen().x;
        EXPECT_GT(x, before) << number;
        before = x;
    }
    player.tap(*entry());
    EXPECT_FALSE(player.sees(picture(award(0))));
    player.tap(*entry());
    EXPECT_TRUE(player.sees(picture(award(0))));
    player.tap({700, 100}); // the street
    EXPECT_FALSE(player.sees(picture(award(0))));
}

TEST_F(PendingAwardsTest, StaysForATapBetweenTwoOfThem) {
    const Rect left = player.find(picture(award(0)))->boxOnScreen(),
               right = player.find(picture(award(1)))->boxOnScreen();
    player.tap({(left.x + left.width + right.x) / 2, left.y + left.height / 2});
    EXPECT_TRUE(player.sees(picture(award(0))));
    EXPECT_FALSE(ScenePlayerManager::get_character()->isMoveing()) << "to whoever stands behind it";
}

TEST_F(PendingAwardsTest, ClaimsOneAfterTheOther) {
    answerWith(0b100000001);
    player.tapQuickly(picture(award(1)), 3);
    player.until(text("AWARD_WORLD_BOSS_TIP"));
    ASSERT_EQ(claims().size(), 1);
    EXPECT_EQ(claims()[0].ReadUInt8(), GEnum::EAwardList::WorldBoss);
    EXPECT_TRUE(player.sees(picture(award(0)))); // open again, without the one that was claimed
    EXPECT_FALSE(player.sees(picture(award(1))));
    player.wait(2); // the notice goes by itself

    answerWith(0);
    player.tap(picture(award(0)));
    player.until([&] { return entry() == nullptr; });
    EXPECT_FALSE(player.sees(picture(award(0))));
    tell(Reply(kRewoardListID).u32(0b10)); // a new one
    EXPECT_NE(entry(), nullptr);
}

TEST_F(PendingAwardsTest, OpensAgainUnderAnEntryThatWasMadeAnew) {
    player.server.answer(kReceiveRewoardID, [](native::BuffPacket&) { return localserver::Replies{}; });
    player.tap(picture(award(1)));
    player.until([&] { return claims().size() == 1; });
    MenuBottom::rebuildMenuLayerTopPage();
    tell(Reply(kRewoardListID).u32(0b100000001));
    tell(Reply(kReceiveRewoardID).u8(0));
    EXPECT_TRUE(player.find(picture(award(0)))->isInside(*entry()));
}

TEST_F(PendingAwardsTest, ClaimsNothingIntoAFullBag) {
    tell(localserver::bag(7));
    player.tap(picture(award(0)));
    player.until(text("PackDataProxy_tipPackFull"));
    player.wait(0.5);
    EXPECT_TRUE(claims().empty());
}

TEST_F(PendingAwardsTest, KeepsAllOfManyOnTheScreen) {
    player.tap(*entry());
    tell(Reply(kRewoardListID).u32(0b11111111111111));
    player.tap(*entry());
    Rect box = MenuReceiveRewards::getAwardLayer()->boxOnScreen();
    EXPECT_GE(box.x, -0.5F);
    EXPECT_LE(box.x + box.width, winSize.width + 0.5F);
}

TEST_F(PendingAwardsTest, LeavesDragonShardsToTheirDialog) {
    player.tap(picture(award(5)));
    EXPECT_FALSE(player.sees(picture(award(0))));
    player.wait(0.5);
    EXPECT_TRUE(claims().empty());
}

} // namespace
