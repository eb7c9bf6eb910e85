// Where items of the bag can be dropped: what the server is asked, and that no item ever seems lost.
#include "base/net/NetPacketID.h"
#include "client/items/backpack/inventoryStage.h"

using namespace NetPacketID;
using localserver::household;
using localserver::Reply;

namespace {

constexpr int64_t NECKLACE = 5009, RING = 5010, GEM = 6520;
constexpr int64_t HEAD = 13, CLOTHES = 14, NECK = 16, FINGER = 17;
constexpr int64_t FREE = 35; // a cell of the second page, as the items above
constexpr int64_t HERO = 1502;

class BagDrops : public InBag {
  protected:
    BagDrops() { turnPack(); }

    void move(const Node& from, const Node& to) {
        player.lift(from);
        player.drop(to);
        player.wait(0.5);
    }
    std::string asked(int64_t packetId) { // the one request of that kind
        auto sent = player.sent(packetId);
        return sent.size() == 1 ? sent.front().fields() : std::to_string(sent.size()) + " requests";
    }
    static std::string fields(const Reply& packet) { return packet.packet().fields(); }
    size_t requests() {
        return player.sent(kMoveItemsID).size() + player.sent(kDressEquipmentID).size() +
               player.sent(kUndressEquipmentID).size();
    }
    static int64_t shown(const gameItem& cell) { return cell.getHasItem() ? cell.getID() : 0; }
};

TEST_F(BagDrops, MovesWithinThePack) {
    int64_t necklace = idOf(NECKLACE), from = posOf(NECKLACE), ring = idOf(RING), to = posOf(RING);
    move(pack(from), pack(FREE));
    EXPECT_EQ(asked(kMoveItemsID), fields(Reply(0).u8(1).u16(from).u32(necklace).u8(1).i16(FREE).u32(0)));
    EXPECT_EQ(shown(pack(from)), 0);
    EXPECT_EQ(shown(pack(FREE)), necklace);

    player.server.forgetReceived();
    move(pack(FREE), pack(to)); // they change places
    EXPECT_EQ(asked(kMoveItemsID), fields(Reply(0).u8(1).u16(FREE).u32(necklace).u8(1).i16(to).u32(ring)));
    EXPECT_EQ(shown(pack(FREE)), ring);
    EXPECT_EQ(shown(pack(to)), necklace);
}

TEST_F(BagDrops, DressesAndUndresses) {
    int64_t necklace = idOf(NECKLACE), from = posOf(NECKLACE), helmet = worn(HEAD).getID();
    move(pack(from), worn(NECK));
    EXPECT_EQ(asked(kDressEquipmentID), fields(Reply(0).u16(from).u32(necklace).u16(HERO)));
    EXPECT_EQ(shown(worn(NECK)), necklace);
    EXPECT_EQ(shown(pack(from)), 0);

    move(worn(HEAD), pack(FREE));
    EXPECT_EQ(asked(kUndressEquipmentID), fields(Reply(0).u16(HERO).u32(helmet).i16(FREE)));
    EXPECT_EQ(shown(worn(HEAD)), 0);
    EXPECT_EQ(shown(pack(FREE)), helmet);

    player.server.forgetReceived();
    move(pack(FREE), *player.find(Target(worn(HEAD)))); // back, onto its own place
    EXPECT_EQ(shown(worn(HEAD)), helmet);
}

TEST_F(BagDrops, PutsBackWhatCannotLieThere) {
    struct Case {
        const char* what;
        gameItem *item, *place;
        const char* says;
    } cases[] = {
        {"a necklace on a finger", &pack(posOf(NECKLACE)), &worn(FINGER), "PackDataProxy_tipNoEquimentplace"},
        {"a gem as clothes", &pack(posOf(GEM)), &worn(CLOTHES), nullptr},
        {"a helmet for a gem", &worn(HEAD), &pack(posOf(GEM)), "PackDataProxy_tipIllegalGoods"},
        {"a helmet for a necklace", &worn(HEAD), &pack(posOf(NECKLACE)), "PackDataProxy_tipNoEquimentplace"},
        {"a helmet as clothes", &worn(HEAD), &worn(CLOTHES), nullptr},
        {"a gem where it lies", &pack(posOf(GEM)), &pack(posOf(GEM)), nullptr},
    };
    for (const Case& it : cases) {
        SCOPED_TRACE(it.what);
        int64_t item = shown(*it.item), there = shown(*it.place);
        player.lift(*it.item);
        player.drop(*it.place);
        EXPECT_EQ(shown(*it.item), item);
        EXPECT_EQ(shown(*it.place), there);
        EXPECT_EQ(requests(), 0);
        if (it.says)
            player.until(text(it.says));
        player.wait(3); // the notice goes
    }
}

TEST_F(BagDrops, ShowsBothItemsAgainAfterARefusal) {
    int64_t necklace = idOf(NECKLACE), from = posOf(NECKLACE), ring = idOf(RING), to = posOf(RING);
    player.server.answer(kMoveItemsID, [=](native::BuffPacket&) {
        return Reply(kMoveItemsID).u8(1).u16(from).u32(necklace).u8(1).i16(to).u32(ring).u8(8);
    });
    move(pack(from), pack(to));
    player.until("Tempat itu tidak boleh digunakan");
    EXPECT_EQ(shown(pack(from)), necklace);
    EXPECT_EQ(shown(pack(to)), ring);
    player.wait(3); // the notice goes

    player.server.answer(kMoveItemsID, [](native::BuffPacket&) { return localserver::Replies{}; });
    move(pack(from), pack(FREE)); // and when there is no answer at all
    EXPECT_EQ(shown(pack(from)), 0);
    player.wait(6);
    EXPECT_EQ(shown(pack(from)), necklace);
}

TEST_F(BagDrops, TakesNothingOffIntoLockedCells) {
    turnPack();
    turnPack();
    int64_t helmet = shown(worn(HEAD));
    move(worn(HEAD), pack(household.bagSlots));
    EXPECT_TRUE(player.sees(text("PackDataProxy_tipIllegalPosition")));
    EXPECT_EQ(requests(), 0);
    EXPECT_EQ(shown(worn(HEAD)), helmet);
}

} // namespace
