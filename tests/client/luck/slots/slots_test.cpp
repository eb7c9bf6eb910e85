// The slot machine, opened with a ticket from the bag and played against the local server.
#include "client/luck/slots/SlotReels.h"
#include "localserver/answers/player.h"
#include "localserver/answers/slots.h"
#include "support/city.h"
#include "support/widgetStage.h"

using namespace NetPacketID;
using localserver::household, localserver::Reply, localserver::slotMachine;

namespace {

const Target SPIN = picture("tryYourLuckBtn_upSkin.png");

class Slots : public InCity {
  protected:
    void open() {
        player.tap(Target(68, 690)); // the own head, for the bag
        player.tap(picture("goodIco/6180.png"));
        player.tap("Guna");
        player.until("Tuntut");
        player.wait(0.5);
    }
};

TEST_F(Slots, SpinForFreeThenForTicketsAndKeepTheRewardsUntilTheyAreTaken) {
    constexpr int64_t TICKET = 6180;
    slotMachine.freeSpins = 1;
    tell(localserver::spinsToday());
    open();
    player.save("slots");
    player.tap("Tuntut"); // nothing is there yet
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Ganjaran berjaya dituntut"));
    const int64_t tickets = household.count(TICKET);
    player.tap(SPIN);
    player.wait(1);
    player.save("slots-turning");
    EXPECT_FALSE(player.sees("Anda memenangi"));
    player.until("Anda memenangi");
    EXPECT_TRUE(player.sees("Putaran percuma: 0"));
    EXPECT_EQ(household.count(TICKET), tickets);

    player.wait(3);
    player.tap(SPIN);
    player.until("Anda memenangi");
    EXPECT_TRUE(player.sees("Tiket: " + std::to_string(tickets - 1)));
    player.save("slots-won");

    player.wait(3);
    const auto won = slotMachine.waiting.at(0);
    const int64_t had = household.count(won.templeId);
    player.tap("Tuntut");
    player.until("Ganjaran berjaya dituntut");
    EXPECT_GE(household.count(won.templeId), had + won.count);
}

TEST_F(Slots, MultiplyTheNextRewardOnce) {
    open();
    player.tap("Ganda tiga");
    player.until("Belanjakan 20");
    player.tap("Sahkan");
    player.until("Ganjaran seterusnya: X3");
    player.tap("Ganda dua");
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Belanjakan"));
    player.tap(SPIN);
    player.until("Anda memenangi");
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Ganjaran seterusnya"));
}

TEST_F(Slots, MultiplyNothingForWhomNoSpinIsLeftToday) {
    constexpr int64_t TICKET = 6180;
    slotMachine.freeSpins = 0;
    tell(localserver::spinsToday());
    open();
    while (household.use(TICKET)) {
    }
    for (const auto& packet : household.tell())
        tell(packet);
    player.until("Tiket: 0");
    player.tap("Ganda tiga");
    player.until(text("PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO"));
    EXPECT_FALSE(player.sees("Belanjakan"));
}

TEST_F(Slots, TurnAgainAfterARefusal) {
    slotMachine.waiting.assign(14, {6335, 1});
    open();
    player.tap(SPIN);
    player.until("Mesin slot penuh");
    player.wait(3);
    player.tap("Tuntut");
    player.until("Ganjaran berjaya dituntut");
    player.wait(3);
    player.tap(SPIN);
    player.until("Anda memenangi");
}

TEST(SlotReelsTest, StopOnThreeOfAKindOnlyWhenTheyMatch) {
    WidgetStage stage;
    SlotReels reels({4100, 6335});
    EXPECT_EQ(reels.showRandomGoods(true, 6335), (SlotReels::Goods{6335, 6335, 6335}));
    for (int i = 0; i < 50; ++i)
        for (int64_t reward : {4100, 6335}) {
            const auto goods = reels.showRandomGoods(false, reward);
            EXPECT_EQ(goods[2], reward);
            EXPECT_FALSE(goods[0] == reward && goods[1] == reward);
        }
}

} // namespace
