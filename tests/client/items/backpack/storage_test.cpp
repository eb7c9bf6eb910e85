#include "base/net/NetPacketID.h"
#include "client/items/backpack/inventoryStage.h"
#include "client/items/storage/storageData.h"

using namespace NetPacketID;
using localserver::household;
using localserver::Reply;

namespace {

class Warehouse : public InBag {
  protected:
    Warehouse() {
        player.tap(text("PackWindow_butWarehouse"));
        player.wait(0.5);
        player.server.forgetReceived();
    }
    void turnTo(int64_t page) {
        for (int64_t i = 1; i < page; ++i) {
            player.swipe(*stored(0).parent()->parent()->parent(), {-200, 0});
            player.wait(0.6);
        }
    }
};

TEST_F(Warehouse, StoresAndTakesOut) {
    int64_t from = 3, item = pack(from).getID(), to = household.freeSlot(household.warehouse);
    twoTaps(pack(from));
    ASSERT_EQ(player.sent(kMoveItemsID).size(), 1);
    EXPECT_EQ(player.sent(kMoveItemsID)[0].fields(),
              Reply(0).u8(1).u16(from).u32(item).u8(2).i16(-1).u32(0).packet().fields());
    EXPECT_FALSE(pack(from).getHasItem());
    EXPECT_EQ(stored(to).getID(), item);

    player.tap(stored(to)); // the button at the foot takes it back
    player.wait(0.4);
    player.tapQuickly(Target(text("StorageWindow_Quchu")).beside(text("RETURN_ROLE")));
    player.wait(0.5);
    EXPECT_EQ(player.sent(kMoveItemsID).size(), 2);
    EXPECT_FALSE(stored(to).getHasItem());
    EXPECT_EQ(pack(from).getID(), item);

    player.lift(pack(from));
    player.drop(stored(7));
    player.wait(0.5);
    EXPECT_EQ(stored(7).getID(), item);
    EXPECT_FALSE(pack(from).getHasItem());
}

TEST_F(Warehouse, StoresAnItemOnceHoweverLateTheAnswer) {
    player.server.strictness.delay = 1.5;
    for (int frames : {2, 15, 2, 15}) {
        player.tap(pack(3));
        player.frames(frames);
    }
    player.wait(2);
    EXPECT_EQ(player.sent(kMoveItemsID).size(), 1);
}

TEST_F(Warehouse, NoItemIsLostOnLockedCells) {
    int64_t kept = stored(0).getID(), pill = pack(0).getID(), free = household.freeSlot(household.warehouse);
    for (int i = 0; i < 3; ++i)
        turnPack(); // to cells that the bag hasn't got yet
    player.lift(stored(0));
    player.drop(pack(household.bagSlots));
    EXPECT_TRUE(player.sees(text("PackDataProxy_tipInvertoryFull")));
    EXPECT_TRUE(player.sent(kMoveItemsID).empty());
    EXPECT_EQ(stored(0).getID(), kept);
    EXPECT_TRUE(stored(0).getHasItem());
    player.wait(3);

    screen().pack().showSlot(0);
    turnTo(3);
    player.lift(pack(0));
    player.drop(stored(household.warehouseSlots)); // it finds a free one instead
    player.wait(0.5);
    EXPECT_EQ(stored(free).getID(), pill);
    EXPECT_FALSE(pack(0).getHasItem());
}

TEST_F(Warehouse, SellsAllLockedCellsUpToTheTappedOne) {
    int64_t open = household.warehouseSlots, price = storageData::priceOfSlots(open + 1, open + 3);
    const int64_t before = playerInfo::getLongBi();
    turnTo(3);
    player.tap(stored(open + 2));
    player.until(format(text("StorageWindow_Tip"), price, 3));
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return !stored(open + 2).isLock(); });
    EXPECT_EQ(playerInfo::getLongBi(), before - price);
    EXPECT_EQ(player.sent(kExpandInventoryID)[0].fields(), Reply(0).u8(2).u16(3).packet().fields());
    EXPECT_TRUE(stored(open + 3).isLock());
}

TEST_F(Warehouse, OffersNoFurtherCellsWhileSomeAreBeingPaidFor) {
    const Target locked = stored(household.warehouseSlots + 2);
    turnTo(3);
    player.server.strictness.delay = 1;
    for (const Target& touched : {locked, Target("Sahkan"), locked}) {
        player.tap(touched);
        player.frames(15);
    }
    EXPECT_FALSE(player.sees("Sahkan")) << "they are dearer";
}

// Ten cells cost ever more; those the warehouse begins with nothing.
TEST_F(Warehouse, PricesCellsByTheirPlace) {
    auto* price = commonData::getSystemPriceInfo(46);
    ASSERT_TRUE(price);
    EXPECT_EQ(storageData::priceOfSlots(20, 27), 0);
    EXPECT_EQ(storageData::priceOfSlots(28, 30), 6 * price->value);
    EXPECT_EQ(storageData::priceOfSlots(37, 39), 10 * price->value + 2 * price->zengzhangshangxian);
}

} // namespace
