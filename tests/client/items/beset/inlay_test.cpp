// Where crystals go by dragging and tapping: what the server is asked, and that none ever seems lost.
#include "base/common/playerInfo.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "client/items/beset/crystalStage.h"
#include "client/items/beset/packetIds.h"
#include "client/items/model/packAlert.h"

using namespace NetPacketID;
using besetData::Crystals;
using localserver::chest;
using localserver::Replies;
using localserver::Reply;

namespace {

constexpr const char* NOT_ASKED = "0 requests";
// The bag of the start, by the slot that each crystal fits, and the crystal in slot 1.
constexpr int64_t FITS_1 = 0, FITS_2 = 1, FITS_4 = 5, FREE = 12;

class CrystalInlay : public WithCrystals {
  protected:
    // All cells show what the server has.
    static void expectNothingLost() {
        auto expect = [](const crystalItem& cell, const Crystals& crystals) {
            auto there = crystals.find(cell.pos());
            EXPECT_EQ(idIn(cell), there == crystals.end() ? 0 : there->second.playerCrystalId) << cell.pos();
            EXPECT_EQ(showsPicture(cell), there != crystals.end()) << cell.pos();
        };
        for (int64_t pos = 0; pos < besetData::PACK_CELLS; ++pos)
            expect(pack(pos), chest.pack);
        for (int64_t pos = 1; pos <= 6; ++pos)
            expect(slot(pos), chest.worn[HERO]);
    }
    static std::string move(int64_t from, int64_t pos, int64_t id, int64_t to, int64_t target, int64_t there) {
        return fields(Reply(0).u16(from).u16(pos).u32(id).u16(to).i32(target).u32(there));
    }
};

TEST_F(CrystalInlay, EveryDropMovesTheCrystalOrPutsItBack) {
    struct Case {
        const char* what;
        std::function<crystalItem&()> from, to;
        bool moves;
    };
    auto inPack = [](int64_t pos) { return [pos]() -> crystalItem& { return pack(pos); }; };
    auto inSlot = [](int64_t pos) { return [pos]() -> crystalItem& { return slot(pos); }; };
    const Case cases[] = {
        {"where it lies", inPack(FITS_1), inPack(FITS_1), false},
        {"into a slot for others", inPack(FITS_1), inSlot(2), false},
        {"for a crystal that doesn't fit its slot", inSlot(1), inPack(FITS_2), false},
        {"into another slot", inSlot(1), inSlot(2), false},
        {"for one that fits", inSlot(1), inPack(FITS_1), true},
        {"into its slot, where one lies", inPack(FITS_1), inSlot(1), true},
        {"into its free slot", inPack(FITS_2), inSlot(2), true},
        {"into a closed slot, which the server refuses", inPack(FITS_4), inSlot(4), true},
        {"to another one in the bag", inPack(FITS_1), inPack(FITS_4), true},
        {"to a free cell", inPack(FITS_4), inPack(FREE), true},
        {"out of a slot", inSlot(2), inPack(FITS_2), true},
    };
    for (const Case& it : cases) {
        SCOPED_TRACE(it.what);
        auto place = [](const crystalItem& cell) { return cell.isSlot() ? HERO : 0; };
        crystalItem &from = it.from(), &to = it.to();
        std::string request = move(place(from), from.pos(), idIn(from), place(to), to.pos(), idIn(to));
        player.drag(from, to);
        player.wait(0.5);
        EXPECT_EQ(asked(KBesetCrystalMoveID), it.moves ? request : NOT_ASKED);
        expectNothingLost();
        player.wait(player.sees("Soket itu masih terkunci.") ? 3 : 0);
    }
    player.drag(pack(FREE), Target(picture("ui/beset/title.png")));
    EXPECT_EQ(asked(KBesetCrystalMoveID), NOT_ASKED);
    expectNothingLost();
}

TEST_F(CrystalInlay, WhatIsDroppedForSaleIsSoldOnlyAfterAYes) {
    int64_t id = idIn(pack(FITS_2)), shards = playerInfo::getCrystalShard();
    player.drag(pack(FITS_2), picture("sellUp.png"));
    player.tap("Batal");
    player.wait(0.3);
    expectNothingLost();
    EXPECT_EQ(asked(KBesetCrystalSellID), NOT_ASKED);

    player.drag(pack(FITS_2), picture("sellUp.png"));
    player.until("Jual Kristal Berani Ungu? Anda menerima 30 serpihan kristal dan 1500 emas.");
    player.tap("Sahkan");
    player.wait(0.5);
    EXPECT_EQ(asked(KBesetCrystalSellID), fields(Reply(0).u32(id)));
    expectNothingLost();
    EXPECT_TRUE(player.sees(std::to_string(shards + 30)));
}

TEST_F(CrystalInlay, CrystalsAreBackAfterARefusalAndWhenNobodyAnswers) {
    player.server.answer(KBesetCrystalSellID, [id = idIn(pack(FITS_2))](native::BuffPacket&) {
        return Reply(KBesetCrystalSellID).u32(id).u8(0);
    });
    player.drag(pack(FITS_2), picture("sellUp.png"));
    player.tap("Sahkan");
    player.wait(2.5);
    expectNothingLost();

    player.server.answer(KBesetCrystalMoveID, [](native::BuffPacket&) { return Replies{}; });
    player.drag(pack(FITS_1), pack(FREE));
    player.wait(0.5);
    EXPECT_FALSE(showsPicture(pack(FITS_1)));
    player.wait(5);
    expectNothingLost();
}

TEST_F(CrystalInlay, TapsTellPutInAndTakeOut) {
    int64_t blue = idIn(pack(FITS_2)), worn = idIn(slot(1));
    player.tap(pack(FITS_2));
    player.until("Harga jualan: 1500 Emas");
    packAlert::alertClose();
    player.wait(0.4);
    tapImpatiently(pack(FITS_2));
    EXPECT_TRUE(player.sees("Harga jualan: 1500 Emas"));
    EXPECT_EQ(asked(KBesetCrystalMoveID), NOT_ASKED);
    packAlert::alertClose();
    player.wait(0.4);

    twoTaps(pack(FITS_2));
    EXPECT_EQ(asked(KBesetCrystalMoveID), move(0, FITS_2, blue, HERO, 2, 0));
    twoTaps(slot(1));
    EXPECT_EQ(asked(KBesetCrystalMoveID), move(HERO, 1, worn, 0, -1, 0));
    expectNothingLost();

    twoTaps(pack(FITS_4)); // its slot is closed
    EXPECT_TRUE(player.sees("Lepasi sarang naga hingga tingkat 50: Buka"));
    player.tapQuickly(pack(FITS_1), 3);
    player.wait(0.5);
    EXPECT_EQ(asked(KBesetCrystalMoveID), NOT_ASKED);
    EXPECT_FALSE(player.sees(text("BesetUserItem_sell")));

    player.tap(slot(4));
    player.until("Lepasi sarang naga hingga tingkat 50: Buka");
    player.tap(slot(3));
    player.until("Soket untuk kristal jenis 3");
}

TEST_F(CrystalInlay, TappedAgainBeforeTheAnswerItStaysWhereItGoes) {
    const int64_t id = idIn(pack(FITS_1));
    player.server.strictness.delay = 1.5;
    for (int frames : {2, 15, 2, 15}) {
        player.tap(pack(FITS_1));
        player.frames(frames);
    }
    player.wait(2);
    EXPECT_EQ(idIn(slot(1)), id);
    expectNothingLost();
}

TEST_F(CrystalInlay, ATipSellsNoOtherCrystalThatHasComeIntoItsCell) {
    player.tap(pack(FITS_2));
    player.until(text("BesetUserItem_sell"));
    tell(Reply(KBesetCrystalChangeID).u16(1).u16(0).u16(FITS_2).u32(900).u16(3).u8(0));
    player.tap(text("BesetUserItem_sell"));
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Sahkan"));
}

TEST_F(CrystalInlay, NothingIsTakenOutIntoAFullBag) {
    Reply full(KBesetCrystalChangeID);
    full.u16(besetData::PACK_CELLS);
    for (int64_t pos = 0; pos < besetData::PACK_CELLS; ++pos)
        full.u16(0).u16(pos).u32(100 + pos).u16(1).u8(0);
    tell(full);
    twoTaps(slot(1));
    EXPECT_TRUE(player.sees("Beg kristal anda penuh."));
    EXPECT_EQ(asked(KBesetCrystalMoveID), NOT_ASKED);
}

TEST_F(CrystalInlay, ChangesAreAppliedInTheirOrderAndOnlyToTheHeroOnShow) {
    tell(Reply(KBesetCrystalChangeID)
             .u16(4)
             .u16(0)
             .u16(0)
             .u32(0)
             .u16(0)
             .u8(0)
             .u16(0)
             .u16(1)
             .u32(0)
             .u16(0)
             .u8(0)
             .u16(0)
             .u16(1)
             .u32(900)
             .u16(3)
             .u8(0)
             .u16(localserver::COMPANION)
             .u16(2)
             .u32(901)
             .u16(2)
             .u8(0));
    EXPECT_EQ(idIn(pack(0)), 0);
    EXPECT_EQ(idIn(pack(1)), 900);
    EXPECT_EQ(idIn(slot(2)), 0) << "that is another hero's";

    int64_t worn = idIn(slot(1));
    tell(Reply(KBesetEquipInfoID).u16(localserver::COMPANION).u8(0)); // asked for before
    EXPECT_EQ(idIn(slot(1)), worn);
}

TEST_F(CrystalInlay, ShowsTheSlotsOfAnotherHero) {
    player.tap(text("BesetWindow_changeCharacter"));
    player.tap("Cempaka");
    player.wait(0.5);
    EXPECT_EQ(asked(KBesetEquipInfoID), fields(Reply(0).u16(localserver::COMPANION)));
    EXPECT_EQ(idIn(slot(2)), chest.worn[localserver::COMPANION][2].playerCrystalId);

    auto unarmed = *playerInfo::getRoleEquipmentList();
    unarmed.erase(HERO);
    playerInfo::setRoleEquipmentList(unarmed);
    player.tap(text("BesetWindow_changeCharacter"));
    player.tap("Wira Malam  Tahap");
    player.until(text("BesetWindow_labBesetUserNull"));
    EXPECT_EQ(asked(KBesetEquipInfoID), NOT_ASKED);
}

TEST_F(CrystalInlay, GivesBackItsReadersWithAllThatIsOpen) {
    besetScene::popScene();
    player.wait(0.3);
    size_t readers = NetEventListeners::windowReaderCount();
    tell(Reply(kUpdateCrystalID).u32(77)); // from anywhere
    openCrystals();
    EXPECT_TRUE(player.sees("77"));
    openReforging(pack(FITS_1));
    EXPECT_GT(NetEventListeners::windowReaderCount(), readers);
    ControlHelper::execPopFunc(); // a battle begins
    player.wait(0.3);
    EXPECT_EQ(NetEventListeners::windowReaderCount(), readers);
    EXPECT_FALSE(player.sees(picture("baptize_title.png")));
}

} // namespace
