// Gift packages, recharges, daily rewards, timed events and offers, and the prices of games and merchants.
//
// A reward text lists entries "code|amount|id|count", separated by commas; features split it.
#pragma once

#include "base/staticData/shapes.h"

#include <optional>
#include <string>

namespace commonData {

struct GiftPackage {
    int64_t id = 0; // its item
    std::optional<int64_t> gpcondition;
    int64_t minLevel = 0;
    std::optional<int64_t> maxLevel;
    std::optional<int64_t> validFrom, validUntil;
    int64_t price = 0;
};
struct GiftContent {
    int64_t id = 0; // of the package
    std::optional<int64_t> giftId;
    std::optional<int64_t> rangeId;
    int64_t lowerItemId = 0; // the item granted
    std::optional<int64_t> upperItemId;
    int64_t goodCount = 0;
    std::optional<int64_t> classId; // for this career only
    std::optional<int64_t> refiningLevel;
};
struct GiftPoint {
    int64_t id = 0;      // of the package
    int64_t pointId = 0; // kind of points
    int64_t val = 0;
};

struct PaymentBonus {
    int64_t id = 0;  // of the event
    int64_t val = 0; // the recharge total that earns the package
    int64_t giftPackageId = 0;
};
struct Recharge { // a product of the storefront
    int64_t id = 0;
    double prize = 0;   // what the player pays
    int64_t amount = 0; // dragon coins
};

struct SignInReward {
    int64_t id = 0;
    int64_t day = 0; // how many sign-ins earn it
    std::string reward;
};
struct LoginReward { // for logging in day after day
    int64_t id = 0;
    std::string reward;
    std::string rewarddev; // as it is shown
};

struct TimedEvent {
    std::string id, name;
    std::string dateFrom, dateTo; // mostly month, day, hour and minute
    std::string period;
    std::string npcID;
};

struct ActivityRow { // a reward of a server-opening activity, and the activity's texts
    int64_t ID = 0;
    int64_t eventID = 0;
    std::string condition;
    std::string reward;
    std::string eventname, title1, title1detail, title2;
    std::optional<int64_t> buttype;
    std::string description;
    int64_t rewardID = 0;
    std::optional<int64_t> endTimeType;
    std::optional<int64_t> completeType;
};

struct EventNew {
    int64_t ID = 0;
    std::optional<int64_t> type;
    int64_t eventID = 0;
    std::string description, eventname, title1, title2;
    std::vector<int64_t> rewardList; // the ids of all its rewards, in file order
};
struct EventNewReward {
    int64_t ID = 0;
    int64_t rewardID = 0;
    std::string reward;
    std::optional<int64_t> buttype;
    std::string title1detail, condition;
    std::optional<int64_t> type;
    int64_t eventID = 0;
};

struct PrivilegeOffer {
    int64_t id = 0;
    std::string name;
    int64_t openLV = 0; // shown as the condition
    int64_t vip = 0;    // needed to buy
    int64_t cost = 0;
    int64_t day = 0; // over which it is repaid
};
struct DiscountOffer {
    int64_t id = 0;
    std::string name;
    int64_t openLV = 0;
    std::optional<int64_t> closeCondition; // 0: closes at level closeValue, 1: after a time that the server tells
    int64_t closeValue = 0;
    int64_t cost = 0, costOringin = 0;
    std::optional<int64_t> rewardType; // 0: rewardNum is a VIP level, 1: a gift package, others: an item
    int64_t rewardNum = 0;
};
struct TimedOffer { // its times read as year, month, day, hour and minute
    int64_t id = 0;
    std::string name;
    int64_t startime = 0, endtime = 0;
    std::string reward; // "0": the row tells the period of the whole offer
    int64_t oldPrice = 0, nowPrice = 0;
};
struct ShareReward { // for sharing a battle
    int64_t id = 0;
    std::string name, des;
    int64_t type = 0; // kind of points, and its icon
    int64_t val = 0;
    int64_t probability = 0;
};

struct SlotsRow {
    int64_t id = 0;
    std::vector<int64_t> goodIDList; // the items that win, then those that lose
    int64_t doubleCost = 0, tripleCost = 0;
    std::string itemWin, itemLose; // pairs of numbers, an item first
};
struct Treasure {
    int64_t id = 0;
    int64_t itemID = 0;
    int64_t count = 0;
    std::optional<int64_t> type;               // 1: shown among the prizes, 2: not shown, 3: the two best
    int64_t cost1 = 0, cost10 = 0, cost50 = 0; // of so many draws
};
struct Commodity {
    int64_t id = 0;
    int64_t goodId = 0;
    std::optional<int64_t> moneyType; // 0 dragon coins, 1 gold
    int64_t price = 0;
};

const GiftPackage* getGiftPackageData(int64_t itemId);
const List<GiftContent>* getGiftPackageContentData(int64_t itemId);
const List<GiftPoint>* getGiftPackagePointData(int64_t packageId);

const ById<PaymentBonus>* getPaymentbonusData(int64_t eventId); // by gift package
const ById<Recharge>& getRechargeInfo();
const ById<Recharge>* getRJRechargeInfo(); // these only for the stores that sell by them
const ById<Recharge>* getQNRechargeInfo();
const ById<Recharge>* getLUPRechargeInfo();

const ById<SignInReward>& getSignInRewardData();
const LoginReward* getLianxudengluInfo(int64_t id);

const TimedEvent* getEventInfo(int64_t eventId);
const ById<ActivityRow>& getActivityList(); // the first row of each activity
const ActivityRow* getActivityByID(int64_t eventId);
const ListsById<ActivityRow>& rewardList();
const List<ActivityRow>* getRewardListByID(int64_t eventId);
const std::map<int64_t, EventNew>& eventNewList();
const EventNew* getEventNewByID(int64_t eventId);
const ById<EventNewReward>& eventNewRewardList();

const PrivilegeOffer* getPrivilegeDataById(int64_t id);
const DiscountOffer* getPreferentiaById(int64_t id);
const ById<TimedOffer>& superValue();
const TimedOffer* getSuperValue(int64_t id);
const ById<TimedOffer>& rechargEveList();    // ranking of recharges, without names and prices
const ById<TimedOffer>& zaiChongLiBaoData(); // gift for another recharge, without prices
const ById<ShareReward>& fbShareRewardData();

const ById<SlotsRow>& getSlotsData();
const ById<Treasure>& getTreasureData();
const Commodity* getCommodityInfo(int64_t id);
const ById<Commodity>& getCommodityData();

} // namespace commonData
