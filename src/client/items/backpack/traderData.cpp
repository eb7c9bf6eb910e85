#include "client/items/backpack/traderData.h"

#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/sendOnce.h"
#include "client/items/backpack/mysticalTraderLayer.h"
#include "client/items/backpack/packReceive.h"

#include <algorithm>

namespace traderData {

namespace {

struct {
    CommodityList offers;
    std::vector<SoldItem> sold;
    std::optional<MysticalList> mystical;
    std::vector<MysticalBuyer> buyers;
    Expected purchase;
} state;
const ForgetsPlayer forgets([] { state = {}; });

constexpr int64_t MOST_BADGES = 6;
bool isBadge(int64_t moneyType) { return moneyType >= 2000 && moneyType < 2000 + MOST_BADGES; }

} // namespace

// --- Merchants

int64_t npcTypeOf(int64_t npcId) {
    constexpr size_t PREFIX = 2; // digits of the city
    std::string digits = std::to_string(npcId);
    return digits.size() > PREFIX ? std::stoll(digits.substr(PREFIX)) - 1 : -1;
}

const std::string& moneyName(int64_t moneyType) { return text("Common_moneyType", moneyType); }

std::string getHuiZhangTip(int64_t badge) { return isBadge(badge) ? text("Common_moneyTypeNoEnough", badge) : ""; }

int64_t getGoodsPrice(const GoodRecord& item) {
    auto good = packData::getGoodTemple(item.wuPingTempleId);
    if (!good)
        return 0;
    int64_t value = good->price;
    if (item.refiningLevel > 0)
        value += commonData::sellEquipPrice(*good, item.refiningLevel).value_or(0);
    return packData::sellValue(value * item.goodCount);
}

const CommodityList& getCommodityListInfo() { return state.offers; }
void setCommodityListInfo(CommodityList list) { state.offers = std::move(list); }
std::vector<SoldItem>& getBackBuyListInfo() { return state.sold; }

std::string refusesToBuy(int64_t itemId) {
    const GoodRecord* item = packData::getPackItem(itemId);
    auto good = item ? packData::getGoodTemple(item->wuPingTempleId) : nullptr;
    if (!good || good->sellable == 0)
        return text("Error_GoodsNoSell");
    bool hasCrystals =
        packData::getGoodType(good->categoryId) == packData::EGoodType::Equipment && !item->crystalPropTab.empty();
    return hasCrystals ? text("Error_GoodsCrytalNoSell") : "";
}

// --- Purchases

const Expected& getPurchase() { return state.purchase; }
void setPurchase(const Expected& expected) {
    static int64_t newest = 0;
    state.purchase = expected;
    state.purchase.number = ++newest;
}

void itemsCame(const std::vector<int64_t>& templateIds) {
    Expected expected = state.purchase;
    if (expected.kind == Purchase::None ||
        std::find(templateIds.begin(), templateIds.end(), expected.templateId) == templateIds.end())
        return;
    state.purchase = {};
    if (expected.kind == Purchase::Mystical) {
        if (state.mystical)
            for (MysticalRecord& offer : state.mystical->goodInfoTab)
                offer.isBuyed = offer.isBuyed || offer.wuPingTempleId == expected.templateId;
        mysticalTraderLayer::redraw();
        return;
    }
    if (expected.turnsPage)
        packReceive::packRoll();
    if (expected.kind == Purchase::Buys)
        showMessage(text("BusinessmanWindow_tipBuySuccess"));
}

// --- The mysterious shop

const MysticalList* getMysticalBuyListInfo() { return state.mystical ? &*state.mystical : nullptr; }

void setMysticalBuyListInfo(MysticalList list) {
    using namespace packData::EGoodType;
    static const std::map<int64_t, int> PLACE{{Potion, 1},    {Material, 1}, {Token, 1},
                                              {Equipment, 2}, {Scroll, 3},   {ChangeCard, 4}};
    auto placeOf = [](const MysticalRecord& offer) {
        auto place = PLACE.find(packData::goodTypeOf(offer.wuPingTempleId));
        return place == PLACE.end() ? 0 : place->second;
    };
    std::erase_if(list.goodInfoTab, [&](auto& offer) { return placeOf(offer) == 0; });
    std::stable_sort(list.goodInfoTab.begin(), list.goodInfoTab.end(),
                     [&](auto& a, auto& b) { return placeOf(a) < placeOf(b); });
    state.mystical = std::move(list);
}

void leaveMysticalShop() {
    if (state.purchase.kind != Purchase::Mystical && !isAwaited(NetPacketID::kMysticalTraderID))
        return;
    state.purchase = {};
    state.mystical.reset();
}

int64_t mysticalPrice(int64_t templateId) {
    auto good = packData::getGoodTemple(templateId);
    return good ? good->price * good->stackUpper : 0;
}

const std::vector<MysticalBuyer>& getMysticalBuyRecord() { return state.buyers; }
void setMysticalBuyRecord(std::vector<MysticalBuyer> buyers) { state.buyers = std::move(buyers); }

void pushMysticalLayer(int64_t npcId) {
    if (!state.mystical)
        ItemsRequestHandler::SendMysticalTraderPacket(npcId, false);
    askServer(
        NetPacketID::kMysticalBuyRecordID, [npcId] { ItemsRequestHandler::SendMysticalBuyRecordPacket(npcId); },
        [npcId](BuffPacket&) { mysticalTraderLayer::pushScene(npcId); });
}

} // namespace traderData
