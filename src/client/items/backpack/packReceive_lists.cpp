// All that the player has, as the server lists it at the login.
#include "base/net/ItemsRequestHandler.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/packReceive_goods.h"
#include "client/items/model/packData.h"

namespace packReceive {

void readCrystalsAndGems(BuffPacket& packet, GoodRecord& good) {
    constexpr int64_t WITH_GEM = 2;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t property = packet.ReadUInt8();
        good.crystalPropTab.push_back({property, packet.ReadUInt32()});
    }
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t status = packet.ReadUInt8();
        good.gemGroveTab.push_back({status, status == WITH_GEM ? packet.ReadUInt32() : 0});
    }
}

void receiveRoleGoodInfo(BuffPacket& packet) {
    auto inventory = static_cast<Inventory>(packet.ReadUInt8());
    int64_t capacity = packet.ReadUInt16();
    std::map<int64_t, GoodRecord> goods;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        GoodRecord& good = goods[packet.ReadUInt32()];
        good.wuPingTempleId = packet.ReadUInt32();
        good.pos = packet.ReadUInt16();
        good.goodCount = packet.ReadUInt16();
        good.refiningLevel = packet.ReadUInt16();
        good.enchantingLevel = packet.ReadInt8();
        readCrystalsAndGems(packet, good);
        good.changeCardStatus = packet.ReadUInt16();
    }
    if (inventory == Inventory::Bag) {
        playerInfo::setRoleGoodList(std::move(goods));
        playerInfo::setRoleGoodCapacity(capacity);
    } else {
        playerInfo::setRoleStorageGoodList(std::move(goods));
        playerInfo::setRoleStorageCapacity(capacity);
    }
    itemsChanged();
}

void receiveRoleEquipmentInfo(BuffPacket& packet) {
    playerInfo::WornEquipment worn;
    for (int64_t heroes = packet.ReadUInt16(); heroes > 0; --heroes) {
        auto& equipment = worn[packet.ReadUInt16()];
        for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
            GoodRecord& piece = equipment[packet.ReadUInt32()];
            piece.wuPingTempleId = packet.ReadUInt32();
            piece.refiningLevel = packet.ReadUInt16();
            piece.enchantingLevel = packet.ReadUInt8();
            readCrystalsAndGems(packet, piece);
        }
    }
    playerInfo::setRoleEquipmentList(std::move(worn));
    itemsChanged();
}

void receiveUsePotionRecord(BuffPacket& packet) {
    packData::PotionRecord eaten;
    for (int64_t heroes = packet.ReadUInt16(); heroes > 0; --heroes) {
        auto& potions = eaten[packet.ReadUInt16()];
        for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
            int64_t potion = packet.ReadUInt32();
            potions[potion] = packet.ReadUInt16();
        }
    }
    packData::setPotionRecord(std::move(eaten));
}

} // namespace packReceive
