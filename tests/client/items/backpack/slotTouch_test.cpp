// One way to touch items, in the bag and in the warehouse.
#include "base/net/NetPacketID.h"
#include "client/items/backpack/inventoryStage.h"

using namespace NetPacketID;

namespace {

constexpr const char* THROW_AWAY = "Buang"; // a button of every tip in the pack

class SlotTouch : public InBag {
  protected:
    size_t requests() {
        return player.sent(kMoveItemsID).size() + player.sent(kDressEquipmentID).size() +
               player.sent(kUndressEquipmentID).size() + player.sent(kUseItemID).size();
    }
};

constexpr int64_t SWORD = 5021, LEATHER = 4202;

TEST_F(SlotTouch, OneTapTellsOfTheItemOnceItCannotBeTheFirstOfTwo) {
    player.tap(pack(posOf(LEATHER)));
    player.wait(0.1);
    EXPECT_FALSE(player.sees(THROW_AWAY));
    player.wait(0.15);
    EXPECT_TRUE(player.sees(THROW_AWAY));

    player.tap(pack(posOf(SWORD))); // closes the tip, and is a tap there
    EXPECT_FALSE(player.sees(THROW_AWAY));
    player.wait(0.3);
    EXPECT_TRUE(player.sees(THROW_AWAY));
    EXPECT_EQ(requests(), 0);
}

TEST_F(SlotTouch, TwoTapsAskOnceAndOpenNothing) {
    twoTaps(pack(posOf(SWORD)));
    EXPECT_EQ(player.sent(kDressEquipmentID).size(), 1);
    EXPECT_EQ(requests(), 1);
    EXPECT_FALSE(player.sees(THROW_AWAY));
}

TEST_F(SlotTouch, ATapAgainBecauseASlowPhoneShowsNothingIsNoDoubleTap) {
    tapImpatiently(pack(posOf(SWORD)));
    EXPECT_EQ(requests(), 0);
    EXPECT_TRUE(player.sees(THROW_AWAY));
}

// In the lowest row the tip opens upwards, with its first button over the cell.
TEST_F(SlotTouch, ATapAgainAsTheTipOpensPressesNothingInIt) {
    constexpr int64_t LOWEST_ROW = 17;
    localserver::household.move(localserver::household.bag, posOf(SWORD), localserver::household.bag, LOWEST_ROW);
    for (const localserver::Reply& change : localserver::household.tell())
        player.server.push(change);
    player.wait(0.3);
    const engine::Rect cell = pack(LOWEST_ROW).boxOnScreen();
    const Target corner(cell.x + cell.width * 0.85F, cell.y + cell.height * 0.85F);
    for (double pause : {0.25, 0.35}) {
        player.tapQuickly(corner, 1);
        player.wait(pause);
        player.tapQuickly(corner, 1);
        player.wait(0.5);
        EXPECT_EQ(requests(), 0) << pause;
        EXPECT_TRUE(player.sees(THROW_AWAY)) << pause;
        player.tap({500, 100}); // closes it
        player.wait(0.5);
    }
}

TEST_F(SlotTouch, TapsAgainUseNothingThatHasOnlyJustComeThere) {
    const gameItem& cell = pack(posOf(SWORD));
    const int64_t sword = cell.getID();
    player.tapQuickly(cell);
    player.until([&] { return cell.getHasItem() && cell.getID() != sword; }); // the old one lies there now
    player.tapQuickly(cell);
    player.wait(0.5);
    EXPECT_EQ(requests(), 1);
}

TEST_F(SlotTouch, TapsOnTwoItemsAreNoDoubleTap) {
    player.tap(pack(posOf(SWORD)));
    player.wait(0.05);
    player.tap(pack(posOf(LEATHER)));
    player.wait(0.5);
    EXPECT_EQ(requests(), 0);
    EXPECT_TRUE(player.sees(THROW_AWAY));
}

TEST_F(SlotTouch, ASwipeTurnsThePageAndDoesNothingElse) {
    player.swipe(pack(posOf(SWORD)), {-200, 0});
    player.wait(0.6);
    EXPECT_EQ(screen().pack().page(), 2);
    EXPECT_FALSE(player.sees(THROW_AWAY));
    EXPECT_EQ(requests(), 0);
}

TEST_F(SlotTouch, AHeldItemComesAlongWhileThePagesStandStill) {
    gameItem& sword = pack(posOf(SWORD));
    std::string picture = sword.getItmeImage();
    player.lift(sword);
    EXPECT_FALSE(sword.getHasItem());
    EXPECT_TRUE(player.sees(::picture(picture))) << "under the finger";
    player.drop(Target(500, 100)); // between the panels
    EXPECT_TRUE(sword.getHasItem());
    EXPECT_EQ(screen().pack().page(), 1);
    player.wait(0.5);
    EXPECT_FALSE(player.sees(THROW_AWAY));
    EXPECT_EQ(requests(), 0);

    player.swipe(sword, {-200, 0}); // now they turn again
    player.wait(0.6);
    EXPECT_EQ(screen().pack().page(), 2);
}

TEST_F(SlotTouch, AFingerThatIsTakenAwayByThePhoneLeavesNothingBehind) {
    gameItem& sword = pack(posOf(SWORD));
    player.lift(sword);
    engine::touches::cancelAll();
    EXPECT_TRUE(sword.getHasItem());
    engine::touches::began(0, sword.toScreen().apply({40, 40}));
    engine::touches::cancelAll();
    player.wait(0.5);
    EXPECT_TRUE(sword.getHasItem());
    EXPECT_FALSE(player.sees(THROW_AWAY));
}

TEST_F(SlotTouch, ALiftedItemThatTheServerTakesAwayIsGone) {
    int64_t pos = posOf(SWORD);
    player.lift(pack(pos));
    localserver::household.remove(idOf(SWORD));
    tell(localserver::household.tell().front());
    player.drop(pack(posOf(LEATHER)));
    player.wait(0.3);
    EXPECT_FALSE(pack(pos).getHasItem());
    EXPECT_EQ(requests(), 0);
}

} // namespace
