// What the merchants answer.
#include "base/globals.h"
#include "base/kit/resultText.h"
#include "client/items/backpack/equipTraderLayer.h"
#include "client/items/backpack/mysticalTraderLayer.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/traderData.h"

#include <algorithm>

namespace packReceive {

namespace {

traderData::SoldItem readSold(BuffPacket& packet) {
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
    std::vector<traderData::SoldItem> sold;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        sold.push_back(readSold(packet));
    std::sort(sold.begin(), sold.end(), [](auto& a, auto& b) { return a.wuPingId < b.wuPingId; });
    traderData::getBackBuyListInfo() = std::move(sold);
}

void receiveBuyGood(BuffPacket& packet) {
    auto isOver = [asked = traderData::getPurchase()] { // what was bought has come
        return asked.kind == traderData::Purchase::None || traderData::getPurchase() != asked;
    };
    refusedUnless(isOver, [code = packet.ReadUInt8()] {
        traderData::setPurchase({});
        showMessage(resultText("Error_TIP", code));
    });
}

void receiveSellGood(BuffPacket& packet) {
    traderData::getBackBuyListInfo().push_back(readSold(packet));
    equipTraderLayer::showSold();
}

void receiveBackBuyGood(BuffPacket& packet) {
    std::erase_if(traderData::getBackBuyListInfo(),
                  [itemId = packet.ReadUInt32()](auto& sold) { return sold.wuPingId == itemId; });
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
    mysticalTraderLayer::redrawBuyers();
}

} // namespace packReceive
