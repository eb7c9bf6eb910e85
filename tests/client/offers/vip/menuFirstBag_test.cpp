// The gifts of the first recharge, entered from the city's menu.
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/city/navigation/menu.h"
#include "client/offers/vip/MenuFirstBag.h"
#include "client/offers/vip/packetIds.h"
#include "localserver/answers/household.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

class FirstBagTest : public InCity {
  protected:
    void open() {
        player.tap(*MenuBottom::getMenuItemByID(GEnum::EFunctionId::FirstBag));
        player.until(picture("firstBag_backgroud.png"));
        player.wait(0.3);
    }
    static Reply days(const std::vector<int64_t>& states) {
        Reply reply(kFirstGiftPackageID);
        reply.u8(1).u8(std::ssize(states));
        for (int64_t state : states)
            reply.u8(state);
        return reply;
    }
};

TEST_F(FirstBagTest, TheFirstDayBringsAPartner) {
    open();
    player.save("firstBag");
    player.tap(picture("specialReward_1.png"));
    player.until("Naga Muda");
    player.save("firstBag-partner");
    player.tap({20, 20});
    const auto* city = engine::runningScene();
    player.tap(picture("receiveRewards_upSkin.png"));
    player.until(text("GIFT_PACKAGE_TIP2"));
    EXPECT_TRUE(playerInfo::getMainCharacter().contains(1549));
    EXPECT_EQ(engine::runningScene(), city);
    EXPECT_EQ(localserver::household.count(4367), 1);
    EXPECT_FALSE(player.sees(picture("firstBag_backgroud.png")));
}

TEST_F(FirstBagTest, ARefusalLeavesTheWindow) {
    open();
    player.server.answer(kReceiveFirstGiftPackageID, [](auto&) { return Reply(kReceiveFirstGiftPackageID).u8(3); });
    player.tap(picture("receiveRewards_upSkin.png"));
    player.until(textList("Error_TIP", 3));
    EXPECT_TRUE(player.sees(picture("receiveRewards_upSkin.png")));
}

TEST_F(FirstBagTest, EachDayHasItsButton) {
    tell(Reply(kFirstGiftPackageID).u8(0));
    open();
    EXPECT_TRUE(player.sees(picture("recharge_upSkin.png")));
    player.tap(picture("num_day_2.png"));
    EXPECT_TRUE(player.sees(picture("specialReward_2.png")));
    player.save("firstBag-recharge");

    tell(days({3, 2})); // he has recharged meanwhile
    EXPECT_TRUE(player.sees(picture("receiveRewards_upSkin.png")));
    player.tap(picture("num_day_1.png"));
    EXPECT_TRUE(player.sees(picture("alreadyReceive.png")));
    player.tap(picture("num_day_3.png"));
    EXPECT_FALSE(player.sees(picture("receiveRewards_upSkin.png")));
    EXPECT_TRUE(MenuFirstBag::isShowFirstPackage());
    tell(days({3, 3, 3}));
    EXPECT_FALSE(MenuBottom::getMenuItemByID(GEnum::EFunctionId::FirstBag));
}

} // namespace
