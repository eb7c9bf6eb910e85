// What merchants sell, buy and give back.
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t DONE = 0, NO_SUCH_ITEM = 2, BAG_FULL = 3, TOO_POOR = 4;

std::map<int64_t, Item> sold; // to any merchant, by item

struct Offer {
    int64_t templeId, moneyType, price, count;
};
enum Merchant : int64_t { Mysterious = 0, Props = 2, Equipment = 3, Badges = 6 };

const std::vector<Offer>& offersOf(int64_t npcType) {
    static const std::map<int64_t, std::vector<Offer>> ALL{
        {Equipment,
         {{5001, 1, 600, 1},
          {5002, 1, 600, 1},
          {5003, 1, 600, 1},
          {5006, 1, 300, 1},
          {5007, 1, 500, 1},
          {5008, 1, 300, 1},
          {5009, 1, 400, 1},
          {5010, 1, 400, 1}}},
        {Props,
         {{4100, 1, 400, 1},
          {4101, 1, 400, 1},
          {4102, 1, 400, 1},
          {6335, 0, 10, 1},
          {6336, 0, 20, 1},
          {4250, 0, 50, 1},
          {6285, 0, 5, 1}, // a key for each kind of chest
          {6286, 0, 5, 1},
          {6287, 0, 5, 1},
          {4201, 1, 40, 5}}},
        {Badges,
         {{4118, 2000, 10, 1}, {4119, 2000, 10, 1}, {4120, 2000, 10, 1}, {4401, 2001, 15, 1}, {4409, 2002, 15, 1}}}};
    auto offers = ALL.find(npcType);
    return offers == ALL.end() ? ALL.at(Props) : offers->second;
}

int64_t valueOf(const Item& item) {
    auto good = commonData::getGoodTempInfo(item.templeId);
    if (!good)
        return 0;
    int64_t refined = item.refiningLevel > 0 ? commonData::sellEquipPrice(*good, item.refiningLevel).value_or(0) : 0;
    return (good->price + refined) * item.count * 3 / 10;
}

Reply& writeSold(Reply& reply, const Item& item) {
    return reply.u32(item.id).u16(item.templeId).u8(item.count).u16(item.refiningLevel).u8(item.enchantingLevel);
}

const Prepared offers(kCommodityListID, [](BuffPacket& request) {
    int64_t type = request.ReadUInt8(), npc = request.ReadUInt16();
    const auto& goods = offersOf(type);
    Reply list(kCommodityListID);
    list.u8(type).u16(npc).u8(static_cast<int64_t>(goods.size()));
    int64_t id = 0;
    for (const Offer& offer : goods)
        list.u16(++id).u16(offer.templeId).u16(offer.moneyType).u32(offer.price).u8(offer.count);
    return list;
});

const Prepared soldBefore(kBackBuyListID, [](BuffPacket&) {
    std::erase_if(sold, [](auto& entry) { return household.find(entry.first) != nullptr; }); // of a former login
    Reply list(kBackBuyListID);
    list.u8(static_cast<int64_t>(sold.size()));
    for (auto& [id, item] : sold)
        writeSold(list, item);
    return list;
});

bool payIn(int64_t moneyType, int64_t price) {
    constexpr int64_t COINS = 0, GOLD = 1;
    if (moneyType == COINS || moneyType == GOLD)
        return pay(moneyType == GOLD ? purse.gold : purse.dragonCoins, price);
    return household.use(moneyType, price); // badges are items
}

// --- The mysterious shop: whole stacks, each once

std::vector<std::pair<int64_t, bool>> mystical; // templates, and whether they are gone
int64_t nextMystical = 0;                       // when others come by themselves

void fillMysticalShop() {
    constexpr int64_t GOODS[] = {4201, 4205, 4100, 5021, 4404, 6201, 4202, 4206, 4103, 5026, 4118, 6202};
    static size_t next = 0;
    mystical.clear();
    for (int i = 0; i < 6; ++i)
        mystical.emplace_back(GOODS[next++ % std::size(GOODS)], false);
}

Reply mysticalList(int64_t npc) {
    Reply list(kMysticalTraderID);
    list.u16(npc).u8(static_cast<int64_t>(mystical.size()));
    for (auto [templeId, isGone] : mystical)
        list.u16(templeId).u8(isGone);
    return list;
}

int64_t buyMystical(int64_t templeId) {
    auto offer = std::find(mystical.begin(), mystical.end(), std::pair(templeId, false));
    auto good = commonData::getGoodTempInfo(templeId);
    if (offer == mystical.end() || !good)
        return NO_SUCH_ITEM;
    if (household.freeSlot(household.bag) < 0)
        return BAG_FULL;
    if (!pay(purse.gold, good->price * good->stackUpper))
        return TOO_POOR;
    household.give(templeId, good->stackUpper);
    offer->second = true;
    return DONE;
}

int64_t buy(int64_t npcType, int64_t id) {
    if (npcType == Mysterious)
        return buyMystical(id);
    const auto& goods = offersOf(npcType);
    if (id < 1 || id > static_cast<int64_t>(goods.size()))
        return NO_SUCH_ITEM;
    const Offer& offer = goods[static_cast<size_t>(id - 1)];
    if (household.freeSlot(household.bag) < 0)
        return BAG_FULL;
    if (!payIn(offer.moneyType, offer.price))
        return TOO_POOR;
    household.give(offer.templeId, offer.count);
    return DONE;
}

const Prepared buying(kBuyGoodID, [](BuffPacket& request) {
    int64_t type = request.ReadUInt8();
    request.ReadUInt16();
    int64_t result = buy(type, request.ReadUInt16());
    return result == DONE ? household.tell() : Replies(Reply(kBuyGoodID).u8(result));
});

const Prepared selling(kSellGoodID, [](BuffPacket& request) {
    Item* item = household.find(request.ReadUInt32());
    if (!item)
        return Replies{};
    Item gone = sold[item->id] = *item;
    purse.gold += valueOf(gone);
    household.remove(gone.id, gone.count);
    Reply reply(kSellGoodID);
    return household.tell(writeSold(reply, gone));
});

const Prepared givingBack(kBackBuyGoodID, [](BuffPacket& request) {
    auto item = sold.find(request.ReadUInt32());
    int64_t pos = household.freeSlot(household.bag);
    if (item == sold.end() || pos < 0 || !pay(purse.gold, valueOf(item->second)))
        return Replies{};
    Item back = item->second;
    sold.erase(item);
    household.bag[pos] = back;
    return household.tell(Reply(kBackBuyGoodID).u32(back.id));
});

// Equipment for an empty worn slot goes on at once.
const Prepared buyingToWear(KbuyEquipmentID, [](BuffPacket& request) {
    request.ReadUInt8();
    request.ReadUInt16();
    int64_t hero = request.ReadUInt16();
    auto offer = commonData::getCommodityInfo(request.ReadUInt32());
    auto good = offer ? commonData::getEquimentInfo(offer->goodId) : nullptr;
    if (!good || !payIn(offer->moneyType.value_or(1), offer->price))
        return Replies{};
    household.heroes[hero].worn[good->categoryId] = household.newItem(good->goodId);
    return household.tell();
});

const Prepared mysticalOffers(kMysticalTraderID, [](BuffPacket& request) {
    constexpr int64_t PRICE = 50, HOUR = 3600;
    int64_t npc = request.ReadUInt16();
    bool pays = request.ReadUInt8() == 1;
    if (pays && !pay(purse.dragonCoins, PRICE))
        return Replies{};
    const int64_t now = engine::clock::deviceSeconds();
    if (pays || now >= nextMystical) {
        fillMysticalShop();
        nextMystical = now + HOUR;
    }
    Replies all = household.tell(mysticalList(npc));
    all.push_back(dailyLimit(GEnum::EFunctionConfig::RefeshBlackMarket, 1, 0, nextMystical - now));
    return all;
});

const Prepared mysticalBuyers(kMysticalBuyRecordID, [](BuffPacket&) {
    struct Buyer {
        const char* name;
        int64_t templeId;
    };
    constexpr Buyer BUYERS[] = {{"Seri Ayu", 5021}, {"Tok Guru", 4206}, {"Lela", 6203}, {"Awang", 4260},
                                {"Dewi", 5026},     {"Lela", 4201},     {"Awang", 4404}};
    Reply list(kMysticalBuyRecordID);
    list.u8(std::size(BUYERS));
    int64_t id = 200;
    for (const Buyer& buyer : BUYERS)
        list.u64(7, ++id).text(buyer.name).u16(buyer.templeId);
    return list;
});

} // namespace

} // namespace localserver
