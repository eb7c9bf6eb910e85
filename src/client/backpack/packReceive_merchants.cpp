#include "base/globals.h"
#include "base/kit/resultText.h"
#include "client/backpack/equipTraderLayer.h"
#include "client/backpack/mysticalTraderLayer.h"
#include "client/backpack/packReceive.h"
#include "client/backpack/traderData.h"

namespace packReceive {

namespace {

std::pair<int64_t, GoodRecord> readSold(BuffPacket& packet) {
    int64_t itemId = packet.ReadUInt32();
    GoodRecord item;
    item.wuPingTempleId = packet.ReadUInt16();
    item.goodCount = packet.ReadUInt8();
    item.refiningLevel = packet.ReadUInt16();
    item.enchantingLevel = packet.ReadUInt8();
    return {itemId, item};
}

} // namespace

void receiveCommodityList(BuffPacket& packet) {
    traderData::CommodityList list;
    list.npcType = packet.ReadUInt8();
    list.npcId = packet.ReadUInt16();
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        auto& offer = list.goodInfoTab[packet.ReadUInt16()];
        offer.wuPingTempleId = packet.ReadUInt16();
        offer.moneyType = packet.ReadUInt16();
        offer.price = packet.ReadUInt32();
        offer.goodCount = packet.ReadUInt8();
    }
    traderData::setCommodityListInfo(std::move(list));
}

void receiveBackBuyList(BuffPacket& packet) {
    std::map<int64_t, GoodRecord> sold;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        sold.insert(readSold(packet));
    traderData::setBackBuyListInfo(std::move(sold));
    equipTraderLayer::pushScene();
}

void receiveBuyGood(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8();
    if (result == 0)
        return;
    traderData::setPurchase({});
    mysticalTraderLayer::redraw();
    showMessage(resultText("Error_TIP", result));
}

void receiveSellGood(BuffPacket& packet) {
    auto sold = readSold(packet);
    traderData::getBackBuyListInfo().insert_or_assign(sold.first, sold.second);
    equipTraderLayer::showSold(sold.first);
}

void receiveBackBuyGood(BuffPacket& packet) {
    traderData::getBackBuyListInfo().erase(packet.ReadUInt32());
    equipTraderLayer::redrawSold();
    showMessage(text("BusinessmanWindow_tipBackBuySuccess"));
}

void receiveMysticalTrader(BuffPacket& packet) {
    traderData::MysticalList list;
    list.npcId = packet.ReadUInt16();
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t templateId = packet.ReadUInt16();
        list.goodInfoTab.push_back({templateId, packet.ReadUInt8() != 0});
    }
    traderData::setMysticalBuyListInfo(std::move(list));
    mysticalTraderLayer::redraw();
}

void receiveMysticalBuyRecord(BuffPacket& packet) {
    std::vector<traderData::MysticalBuyer> buyers;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        auto& buyer = buyers.emplace_back();
        buyer.roleId = packet.ReadUInt64();
        buyer.roleName = packet.ReadString();
        buyer.wuPingTempleId = packet.ReadUInt16();
    }
    traderData::setMysticalBuyRecord(std::move(buyers));
    mysticalTraderLayer::redraw();
}

} // namespace packReceive
