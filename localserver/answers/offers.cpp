#include "localserver/answers/offers.h"

#include "base/common/ServerTime.h"
#include "base/kit/period.h"
#include "base/staticData/economyTables.h"
#include "client/offers/activity/packetIds.h"
#include "client/offers/superValue/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/goals.h"
#include "localserver/answers/player.h"
#include "localserver/answers/purchases.h"
#include "localserver/answers/rewards.h"

#include <algorithm>
#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t FIRST_LEVEL = 20; // that gets the discount offer and the pack
constexpr size_t PACK_DAYS = 7;

int64_t sizeOf(const auto& all) { return static_cast<int64_t>(all.size()); }

// --- Super value

Period periodOf(const commonData::TimedOffer& row) {
    return Period::ofDates(std::to_string(row.startime), std::to_string(row.endtime));
}

const Prepared buying(kSuperValueBuyID, [](BuffPacket& request) {
    enum : int64_t { Refused = 0, Bought = 1, NoCoins = 2, WrongTime = 3, BagFull = 4, BoughtBefore = 5 };
    const int64_t id = request.ReadUInt8();
    auto answer = [](int64_t result) { return household.tell(Reply(kSuperValueBuyID).u8(result)); };
    const auto* offer = commonData::getSuperValue(id);
    if (!offer || offer->reward == "0")
        return answer(Refused);
    if (offers.bought.contains(id))
        return answer(BoughtBefore);
    if (!periodOf(*offer).holds(ServerTime::getLocalTime()))
        return answer(WrongTime);
    if (purse.dragonCoins < offer->nowPrice)
        return answer(NoCoins);
    if (!giveRewards(offer->reward))
        return answer(BagFull);
    pay(purse.dragonCoins, offer->nowPrice);
    offers.bought.insert(id);
    return answer(Bought);
});

const Prepared claimingPlace(kSuperValueRankPickID, [](BuffPacket&) {
    enum : int64_t { Claimed = 1, NoPlace = 2, BagFull = 3, ClaimedBefore = 4 };
    auto answer = [](int64_t result) { return household.tell(Reply(kSuperValueRankPickID).u8(result)); };
    auto row = commonData::rechargEveList().find(offers.place);
    if (row == commonData::rechargEveList().end())
        return answer(NoPlace);
    if (offers.hasPlaceReward)
        return answer(ClaimedBefore);
    if (!giveRewards(row->second->reward))
        return answer(BagFull);
    offers.hasPlaceReward = true;
    return answer(Claimed);
});

// --- The discount offer

Reply discountToday() { return Reply(Preferentia_AllInfoID).u8(offers.discount).u32(offers.discountEnd); }

// Young heroes hear of it when they have taken their awards: their menu stays short.
const Happening announcing([]() -> Replies {
    if (purse.awards != 0 || !std::exchange(offers.discountWaits, false))
        return {};
    return discountToday();
});

const Happening ending([]() -> Replies {
    enum Condition : int64_t { Level = 0 };
    const auto* offer = commonData::getPreferentiaById(offers.discount);
    if (!offer || offer->closeCondition != Level || playerLevel() < offer->closeValue)
        return {};
    offers.discount = 0;
    return discountToday();
});

const Prepared joining(Preferentia_JoinID, [](BuffPacket& request) {
    enum Result : int64_t { Joined = 0, BagFull = 1, Closed = 2, NoCoins = 3 };
    enum Kind : int64_t { VipLevel = 0 };
    auto answer = [](Result result) { return household.tell(Reply(Preferentia_JoinID).u8(result)); };
    const int64_t id = request.ReadUInt8();
    const auto* offer = commonData::getPreferentiaById(id);
    if (!offer || id != offers.discount)
        return answer(Closed);
    if (purse.dragonCoins < offer->cost)
        return answer(NoCoins);
    Replies all;
    if (offer->rewardType == VipLevel) {
        vip = {.level = offer->rewardNum};
        all.push_back(vipToday());
    } else if (!household.give(offer->rewardNum))
        return answer(BagFull);
    pay(purse.dragonCoins, offer->cost);
    offers.discount = 0;
    all.add(answer(Joined));
    return all;
});

// --- The privilege pack

enum DayState : int64_t { Locked = 0, Ready = 1, Claimed = 2 };

Reply packToday() {
    constexpr int64_t PACK = 1;
    Reply reply(Privilege_AllInfoID);
    reply.u8(PACK).u8(offers.hasPack).u8(sizeOf(offers.packDays));
    for (int64_t state : offers.packDays)
        reply.u8(state);
    return reply;
}

const Prepared buyingPack(Privilege_BuyID, [](BuffPacket&) {
    enum Result : int64_t { Bought = 0, Refused = 1, NoCoins = 3 };
    if (offers.hasPack || offers.packDays.empty())
        return Replies(Reply(Privilege_BuyID).u8(Refused));
    if (!pay(purse.dragonCoins, commonData::getPrivilegeDataById(1)->cost))
        return Replies(Reply(Privilege_BuyID).u8(NoCoins));
    offers.hasPack = true;
    offers.packDays[0] = Ready;
    return household.tell(Reply(Privilege_BuyID).u8(Bought));
});

const Prepared claimingDay(Privilege_PickID, [](BuffPacket& request) {
    enum Result : int64_t { Picked = 0, Refused = 1 };
    request.ReadUInt8();
    const int64_t day = request.ReadUInt8();
    if (day < 1 || day > sizeOf(offers.packDays) || offers.packDays[day - 1] != Ready)
        return Replies(Reply(Privilege_PickID).u8(Refused));
    offers.packDays[day - 1] = Claimed;
    purse.dragonCoins += commonData::getPrivilegeDataById(day)->day;
    return household.tell(Reply(Privilege_PickID).u8(Picked));
});

// Who has taken the discount offer hears of the pack, if he doesn't know it yet.
const Happening packBegins([]() -> Replies {
    if (offers.discount != 0 || !offers.packDays.empty() || playerLevel() < FIRST_LEVEL)
        return {};
    offers.packDays.assign(PACK_DAYS, Locked);
    return packToday();
});

// The next day comes soon after one has been claimed.
const Happening nextDay([]() -> Replies {
    auto next = std::ranges::find(offers.packDays, Locked);
    if (!offers.hasPack || next == offers.packDays.end() || std::ranges::count(offers.packDays, Ready) > 0)
        return {};
    *next = Ready;
    return packToday();
});

// --- The rebate

constexpr int64_t REBATE = 10; // per cent

struct Spending {
    int64_t gold = 0, dragonCoins = 0;
};
Spending spentOn(int64_t day) { return {12500 * day, 40 * day}; }

const Prepared today(kRequestCurrdayUseID, [](BuffPacket&) {
    const Spending spent = spentOn(sizeOf(offers.rebates) + 1);
    return Reply(kRequestCurrdayUseID).u32(spent.gold).u32(spent.dragonCoins);
});

const Prepared rebate(kReceiveRebateID, [](BuffPacket& request) {
    const int64_t day = request.ReadUInt8();
    auto waiting = offers.rebates.find(day);
    if (waiting == offers.rebates.end() || waiting->second)
        return Replies{};
    waiting->second = true;
    const Spending spent = spentOn(day);
    const int64_t gold = spent.gold * REBATE / 100, coins = spent.dragonCoins * REBATE / 100;
    purse.gold += gold;
    purse.dragonCoins += coins;
    return household.tell(Reply(kReceiveRebateID).u8(day).u32(gold).u32(coins));
});

// --- Flowers

Spending offeringFee() { return {1000 + 500 * offers.offerings, 10 + 5 * offers.offerings}; }

const Prepared fees(KValentinesActivityID, [](BuffPacket&) {
    const Spending fee = offeringFee();
    return Reply(KValentinesActivityID).u8(0).u32(fee.gold).u32(fee.dragonCoins);
});

const Prepared offering(KSacrificeID, [](BuffPacket& request) {
    enum Result : int64_t { Offered = 0, NoGold = 4, NoCoins = 5, BagFull = 9 };
    constexpr int64_t ROSE = 6402, FOR_GOLD = 3, FOR_COINS = 9;
    const bool isGold = request.ReadUInt8() == 0;
    const Spending fee = offeringFee();
    const int64_t flowers = isGold ? FOR_GOLD : FOR_COINS, price = isGold ? fee.gold : fee.dragonCoins;
    int64_t& money = isGold ? purse.gold : purse.dragonCoins;
    if (money < price)
        return Replies(Reply(KSacrificeID).u8(isGold ? NoGold : NoCoins));
    if (!household.give(ROSE, flowers))
        return Replies(Reply(KSacrificeID).u8(BagFull));
    money -= price;
    ++offers.offerings;
    const Spending next = offeringFee();
    return household.tell(Reply(KSacrificeID).u8(Offered).u16(flowers).u32(next.gold).u32(next.dragonCoins));
});

} // namespace

static Offers startingOffers(const std::string& nick, int64_t level) {
    enum Discount : int64_t { None = 0, YoungHeroes = 1, Veterans = 3 };
    constexpr int64_t FAR = 40, DAY = 86400;
    Offers start{.ranking = {"Tok Guru", "Seri Ayu", "Dewi", "Lela"}};
    if (level > 1)
        start.rebates = {{1, true}, {2, false}, {3, false}};
    if (level < FIRST_LEVEL)
        return start;
    start.place = level < FAR ? 3 : 1;
    start.ranking.insert(start.ranking.begin() + start.place - 1, nick);
    start.discount = level < FAR ? YoungHeroes : Veterans;
    start.discountEnd = engine::clock::deviceSeconds() + DAY;
    start.discountWaits = systemsOpenByLevel && level < FAR;
    if (!start.discountWaits)
        start.packDays.assign(PACK_DAYS, Locked);
    return start;
}

static Replies offersToday() {
    Reply bought(kSuperValueBuyListID), ranking(kSuperValueRankListID), rebates(kRequestRebateListID);
    bought.u8(sizeOf(offers.bought));
    for (int64_t id : offers.bought)
        bought.u8(id).u8(1);
    ranking.u8(sizeOf(offers.ranking));
    for (const std::string& name : offers.ranking)
        ranking.text(name);
    ranking.u8(offers.hasPlaceReward);
    rebates.u8(sizeOf(offers.rebates));
    for (const auto& [day, isClaimed] : offers.rebates)
        rebates.u8(day).u8(isClaimed).u32(spentOn(day).gold).u32(spentOn(day).dragonCoins);
    Replies all{bought, ranking, rebates, packToday()};
    if (offers.discount != 0 && !offers.discountWaits)
        all.push_back(discountToday());
    return all;
}

static const EachLogin afresh([](const PlayerData& player) { offers = startingOffers(player.nick, player.level); },
                              offersToday);

} // namespace localserver
