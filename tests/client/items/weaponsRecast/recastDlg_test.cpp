#include "base/common/GameString.h"
#include "client/items/backpack/inventoryStage.h"
#include "client/items/weaponsRecast/packetIds.h"

using namespace NetPacketID;
using localserver::household;

namespace {

class Recast : public InBag {
  protected:
    Recast() {
        screen().pack().showSlot(posOf(STONE));
        player.wait(0.6);
        twoTaps(pack(posOf(STONE)));
        player.doubleTap("Pilih senjata"); // the second half doesn't close it again
        player.tap("Pedang Besi(Wira Malam)");
        player.until("Tempa semula");
    }
    void choose() {
        player.tap("Pilih senjata");
        player.tap("Busur Besi");
    }
    static constexpr int64_t STONE = 4250, BOW = 5003;
    localserver::Item& weapon = household.heroes.at(1502).worn.at(packData::ECategory::Weapon);
};

TEST_F(Recast, MakesAnotherWeaponOfTheSameWorth) {
    EXPECT_TRUE(player.sees(picture("invite_disabledSkin.png"))); // into what?
    int64_t stone = idOf(STONE), level = weapon.refiningLevel;
    choose();
    EXPECT_TRUE(player.sees("Kelas: Pemanah"));
    player.tap("Tempa semula");
    player.until("Pedang Besi(Wira Malam) telah menjadi Busur Besi.");
    auto request = player.sent(kMagicRecastID).at(0);
    EXPECT_EQ(request.ReadUInt32(), stone);
    EXPECT_EQ(request.ReadUInt32(), weapon.id);
    EXPECT_EQ(request.ReadUInt32(), BOW);
    EXPECT_EQ(weapon.templeId, BOW);
    EXPECT_EQ(weapon.refiningLevel, level);
    EXPECT_FALSE(player.sees("Tempa semula"));
}

TEST_F(Recast, SendsNothingOnceItIsClosed) {
    choose();
    player.tap("Tempa semula");
    player.wait(1);
    player.tap(picture("smallClose_downSkip.png"));
    player.wait(4);
    EXPECT_TRUE(player.sent(kMagicRecastID).empty());
}

TEST_F(Recast, LeavesALateAnswerToTheDialogThatHasAsked) {
    player.server.answer(kMagicRecastID, [](auto&) { return localserver::Replies{}; });
    choose();
    player.tap("Tempa semula");
    player.until([&] { return !player.sent(kMagicRecastID).empty(); });
    player.tap("Pedang Besi(Wi");
    player.tap("Pedang Besi(Wira Malam)");
    tell(localserver::Reply(kMagicRecastID).u32(0).u32(0).u32(0).u8(0));
    EXPECT_TRUE(player.sees("Tempa semula"));
}

TEST_F(Recast, IsOverWhenTheAnswerWasLostWithTheConnection) {
    player.server.answer(kMagicRecastID, [](auto&) { return localserver::Replies{}; });
    choose();
    player.tap("Tempa semula");
    player.until([&] { return !player.sent(kMagicRecastID).empty(); });
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return !player.sees(picture("weaponsRecast/title.png")); });
}

TEST_F(Recast, StaysWithARefusal) {
    choose();
    household.take(STONE);
    player.tap("Tempa semula");
    player.until("Tempaan semula gagal.");
    EXPECT_TRUE(player.sees("Busur Besi"));
    EXPECT_FALSE(player.sees("Tempa semula"));
}

TEST_F(Recast, TellsWhenNobodyAnswers) {
    player.server.answer(kMagicRecastID, [](auto&) { return localserver::Replies{}; });
    choose();
    player.tap("Tempa semula");
    player.until(text("IDS_NO_ANSWER"), 40);
}

} // namespace
