// The client's items follow the server's, whatever is done with them.
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/traderData.h"
#include "client/items/model/packData.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace ItemsRequestHandler;
using namespace NetPacketID;
using localserver::household;
using localserver::Reply;

namespace {

constexpr int64_t HERO = 1502;

using Known = std::map<int64_t, std::tuple<int64_t, int64_t, int64_t>>; // position to item, template and count

Known knownOf(const localserver::Slots& slots) {
    Known known;
    for (auto& [pos, item] : slots)
        known[pos] = {item.id, item.templeId, item.count};
    return known;
}
Known knownOf(const std::map<int64_t, GoodRecord>& goods) {
    Known known;
    for (auto& [id, item] : goods)
        known[item.pos] = {id, item.wuPingTempleId, item.goodCount};
    return known;
}

class ItemChangesTest : public InCity {
  protected:
    ItemChangesTest() { packData::setCurrentRoleId(HERO); }

    int64_t itemAt(int64_t pos) { return household.bag.at(pos).id; }
    int64_t placeOf(int64_t templeId) {
        for (auto& [pos, item] : household.bag)
            if (item.templeId == templeId)
                return pos;
        return -1;
    }
    void expectAgreement(const std::string& after) {
        player.wait(0.3);
        EXPECT_EQ(knownOf(playerInfo::getRoleGoodList()), knownOf(household.bag)) << after;
        EXPECT_EQ(knownOf(playerInfo::getRoleStorageGoodList()), knownOf(household.warehouse)) << after;
        for (auto& [id, hero] : household.heroes) {
            auto worn = packData::getEquipmentToPos(id);
            EXPECT_EQ(worn.size(), hero.worn.size()) << after;
            for (auto& [part, piece] : hero.worn)
                EXPECT_EQ(worn[part].wuPingId, piece.id) << after << ", part " << part;
        }
        EXPECT_EQ(playerInfo::getCopperCoin(), localserver::purse.gold) << after;
    }
};

TEST_F(ItemChangesTest, TheClientKnowsWhatTheServerKnows) {
    constexpr int64_t RING = 5010, SILVER_SWORD = 5021, GIFT = 4371, SCROLL = 4401, PILL = 4100;
    expectAgreement("login");

    SendkMoveItemsPacket({Inventory::Bag, 0, itemAt(0)}, {Inventory::Bag, 45});
    expectAgreement("a move to an empty slot");
    SendkMoveItemsPacket({Inventory::Bag, 1, itemAt(1)}, {Inventory::Bag, 2, itemAt(2)});
    expectAgreement("a swap");
    SendkMoveItemsPacket({Inventory::Bag, 1, itemAt(1)}, {Inventory::Warehouse});
    expectAgreement("a move to the warehouse");

    int64_t sword = placeOf(SILVER_SWORD);
    SendDressEquipmentPacket(sword, itemAt(sword), HERO);
    expectAgreement("another sword");
    int64_t ring = placeOf(RING);
    SendDressEquipmentPacket(ring, itemAt(ring), HERO);
    expectAgreement("a ring");
    SendUndressEquipmentPacket(HERO, household.heroes[HERO].worn.at(packData::ECategory::Ring).id);
    expectAgreement("without the ring");

    int64_t gift = placeOf(GIFT);
    SendUseItemPacket(Inventory::Bag, gift, itemAt(gift), UseMode::WholeStack);
    expectAgreement("gifts");
    int64_t scroll = placeOf(SCROLL);
    SendCompoundPacket(itemAt(scroll), SCROLL, itemAt(placeOf(5001)), false);
    expectAgreement("a better sword");
    NetEventListeners::addEventListeners(kUseMedinceID, packReceive::receiveUsePotion); // the open bag's
    int64_t pill = placeOf(PILL);
    SendUseMedincePacket(HERO, itemAt(pill), PILL, false);
    expectAgreement("a pill");
    EXPECT_EQ(packData::getPotionRecord(HERO, PILL), 2);

    SendArrangeInventoryPacket(Inventory::Bag);
    expectAgreement("all in order");
    SendDestroyItemsPacket(Inventory::Bag, 3, itemAt(3));
    expectAgreement("one thrown away");
    SendSellGoodPacket(itemAt(4));
    expectAgreement("one sold");
}

Reply slot(int64_t inventory, int64_t pos, int64_t item, int64_t templeId = 6150) {
    Reply change(kItemsInventoryChangeID);
    change.u16(1).u8(inventory).u16(pos).u32(item).u32(templeId).u16(1).u16(0).u8(200).u8(0).u8(0).u16(0);
    return change;
}

TEST_F(ItemChangesTest, NeitherOrderNorStrangeInventoriesLoseAnything) {
    size_t before = playerInfo::getRoleGoodList().size();
    int64_t item = itemAt(3);
    tell(slot(1, 50, item)); // there first,
    tell(slot(1, 3, 0));     // and only then gone from here
    EXPECT_EQ(playerInfo::getRoleGoodList().at(item).pos, 50);
    EXPECT_EQ(playerInfo::getRoleGoodList().at(item).enchantingLevel, 200);
    tell(slot(1, 51, 0));
    tell(slot(3, 4, 777));
    EXPECT_EQ(playerInfo::getRoleGoodList().size(), before);
}

TEST_F(ItemChangesTest, APieceOfEquipmentReplacesTheFormerOne) {
    auto dress = [&](int64_t item) {
        tell(Reply(kEquipmentChangeID).u16(1).u16(HERO).u8(12).u32(item).u32(5021).u16(0).u8(0).u8(0).u8(0));
        return playerInfo::getRoleEquipmentList()->at(HERO).size();
    };
    size_t before = playerInfo::getRoleEquipmentList()->at(HERO).size();
    EXPECT_EQ(dress(600), before);
    EXPECT_EQ(packData::getEquipmentToPos(HERO)[12].wuPingId, 600);
    EXPECT_EQ(dress(0), before - 1);
}

TEST_F(ItemChangesTest, APurchaseIsOverWithTheItemThatWasBought) {
    traderData::setPurchase({.kind = traderData::Purchase::Buys, .templateId = 4250});
    tell(slot(1, 50, 700, 4201));
    EXPECT_FALSE(player.sees(text("BusinessmanWindow_tipBuySuccess")));
    tell(slot(1, 51, 701, 4250));
    EXPECT_TRUE(player.sees(text("BusinessmanWindow_tipBuySuccess")));
}

TEST_F(ItemChangesTest, TheWarehouseOpensOnlySlotsThatExist) {
    BuffPacket packet(kExpandInventoryID, Reply(kExpandInventoryID).u8(2).u16(4).u8(0).packet().fields());
    packReceive::receiveExpandInventory(packet);
    EXPECT_EQ(playerInfo::getRoleStorageCapacity(), 36);
    BuffPacket many(kExpandInventoryID, Reply(kExpandInventoryID).u8(2).u16(500).u8(0).packet().fields());
    packReceive::receiveExpandInventory(many);
    EXPECT_EQ(playerInfo::getRoleStorageCapacity(), packData::STORAGE_CELLS);
}

} // namespace
