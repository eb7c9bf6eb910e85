/*
 * Holds the tables of what players buy, win and are given: gift packages, recharges, sign-in
 * rewards, events, offers, slots, treasure and goods. Each Table maps CSV columns to fields, and
 * the type of its container decides whether a key leads to one record, to a list or to a further
 * map. Most getters just look up or pass on a table. The lists of activities and new events are
 * derived from table rows at the first call and then kept, so they don't follow later changes of
 * the tables.
 */
#include "base/staticData/economyTables.h"

#include "base/staticData/Table.h"

#include <cctype>

namespace commonData {

namespace {

// One record for each ItemID, with the conditions and the price of the package. What is inside
// stands in giftPackageContentData, which is searched by the same item id.
Table<GiftPackage> giftPackageData{"giftpackage.csv",
                                   {{"ItemID", &GiftPackage::id},
                                    {"GPCondition", &GiftPackage::gpcondition},
                                    {"MinLevel", &GiftPackage::minLevel},
                                    {"MaxLevel", &GiftPackage::maxLevel},
                                    {"ValidFrom", &GiftPackage::validFrom},
                                    {"ValidUntil", &GiftPackage::validUntil},
                                    {"Price", &GiftPackage::price}}};
// A package holds several things, so the rows are gathered into a list under their ItemID instead
// of one record for each key. Three rows with ItemID 10 give getGiftPackageContentData(10) a list
// of three.
Table<GiftContent, ListsById<GiftContent>> giftPackageContentData{"giftpackagecontent.csv",
                                                                  {{"ItemID", &GiftContent::id},
                                                                   {"GiftID", &GiftContent::giftId},
                                                                   {"RangeID", &GiftContent::rangeId},
                                                                   {"LowerItemID", &GiftContent::lowerItemId},
                                                                   {"UpperItemID", &GiftContent::upperItemId},
                                                                   {"ItemCount", &GiftContent::goodCount},
                                                                   {"classID", &GiftContent::classId},
                                                                   {"RefiningLevel", &GiftContent::refiningLevel}}};
// Lists again, as a package may give more than one kind of points. The key is GPID.
Table<GiftPoint, ListsById<GiftPoint>> giftPackagePointData{
    "giftpackagepointcontent.csv",
    {{"GPID", &GiftPoint::id}, {"PointID", &GiftPoint::pointId}, {"Val", &GiftPoint::val}}};

// Keyed by event and then by gift package. getPaymentbonusData() gives only the event and so
// receives the map of its packages.
Table<PaymentBonus, ByTwoIds<PaymentBonus>> paymentbonusData{
    "paymentbonus.csv",
    {{"EventID", &PaymentBonus::id}, {"GiftPackageID", &PaymentBonus::giftPackageId}, {"Val", &PaymentBonus::val}}};
Table<Recharge> rechargeData{"recharge.csv",
                             {{"ID", &Recharge::id}, {"prize", &Recharge::prize}, {"amount", &Recharge::amount}}};
Table<Recharge> zhRechargeData{"zhrecharge.csv",
                               {{"ID", &Recharge::id}, {"prize", &Recharge::prize}, {"amount", &Recharge::amount}}};
// The file has other column names, but rjgold and dragongold go to the same fields, prize and
// amount. Code that shows a Recharge can thus handle the rows of all three files alike.
Table<Recharge> rjRechargeData{
    "rjrecharge.csv", {{"ID", &Recharge::id}, {"rjgold", &Recharge::prize}, {"dragongold", &Recharge::amount}}};

Table<SignInReward> signInRewardData{
    "signInReward.csv", {{"ID", &SignInReward::id}, {"day", &SignInReward::day}, {"reward", &SignInReward::reward}}};
Table<LoginReward> lianxudengluData{
    "lianxudenglu.csv",
    {{"ID", &LoginReward::id}, {"reward", &LoginReward::reward}, {"rewarddev", &LoginReward::rewarddev}}};

Table<TimedEvent> eventData{"event.csv",
                            {{"ID", &TimedEvent::id},
                             {"Name", &TimedEvent::name},
                             {"DateFrom", &TimedEvent::dateFrom},
                             {"DateTo", &TimedEvent::dateTo},
                             {"Period", &TimedEvent::period},
                             {"NPCID", &TimedEvent::npcID}}};

// One event has many rows, one for each of its rewards, so they are gathered into lists by
// eventID. The columns about the event itself are read with every row, and getActivityList() takes
// them from the first.
Table<ActivityRow, ListsById<ActivityRow>> activities{"openserver.csv",
                                                      {{"eventID", &ActivityRow::eventID},
                                                       {"ID", &ActivityRow::ID},
                                                       {"tiaojian", &ActivityRow::condition},
                                                       {"reward", &ActivityRow::reward},
                                                       {"eventname", &ActivityRow::eventname},
                                                       {"biaoti1", &ActivityRow::title1},
                                                       {"biaoti1miaoshu", &ActivityRow::title1detail},
                                                       {"biaoti2", &ActivityRow::title2},
                                                       {"anniuleixing", &ActivityRow::buttype},
                                                       {"shuoming", &ActivityRow::description},
                                                       {"beizhu", &ActivityRow::rewardID},
                                                       {"end_judge_type", &ActivityRow::endTimeType},
                                                       {"biaoqian_type", &ActivityRow::completeType}}};

// Each row of the new events tells of an event and of one of its rewards, so both are read from it.
Table<EventNew, ByTwoIds<EventNew>> newEvents{"eventnew.csv",
                                              {{"eventID", &EventNew::eventID},
                                               {"ID", &EventNew::ID},
                                               {"type", &EventNew::type},
                                               {"shuoming", &EventNew::description},
                                               {"eventname", &EventNew::eventname},
                                               {"biaoti1", &EventNew::title1},
                                               {"biaoti2", &EventNew::title2}}};
// Reads the same file as newEvents, with the same two keys but the fields of the reward. A column
// that one of the two records needs has to be added to that table, and type is read by both.
Table<EventNewReward, ByTwoIds<EventNewReward>> newEventRewards{"eventnew.csv",
                                                                {{"eventID", &EventNewReward::eventID},
                                                                 {"ID", &EventNewReward::ID},
                                                                 {"beizhu", &EventNewReward::rewardID},
                                                                 {"reward", &EventNewReward::reward},
                                                                 {"anniuleixing", &EventNewReward::buttype},
                                                                 {"biaoti1miaoshu", &EventNewReward::title1detail},
                                                                 {"tiaojian", &EventNewReward::condition},
                                                                 {"type", &EventNewReward::type}}};

Table<PrivilegeOffer> privilegeData{"tequanhuodong.csv",
                                    {{"id", &PrivilegeOffer::id},
                                     {"name", &PrivilegeOffer::name},
                                     {"level_open", &PrivilegeOffer::openLV},
                                     {"vip", &PrivilegeOffer::vip},
                                     {"cost", &PrivilegeOffer::cost},
                                     {"repay_day", &PrivilegeOffer::day}}};
// closed_condition and closed_time go to closeCondition and closeValue, and the price before the
// discount to costOringin.
Table<DiscountOffer> preferentiaData{"tehuihuodong.csv",
                                     {{"id", &DiscountOffer::id},
                                      {"name", &DiscountOffer::name},
                                      {"level_open", &DiscountOffer::openLV},
                                      {"closed_condition", &DiscountOffer::closeCondition},
                                      {"closed_time", &DiscountOffer::closeValue},
                                      {"cost", &DiscountOffer::cost},
                                      {"cost_oringin", &DiscountOffer::costOringin},
                                      {"reward_type", &DiscountOffer::rewardType},
                                      {"reward_num", &DiscountOffer::rewardNum}}};
Table<TimedOffer> timedOffers{"xianshitehui.csv",
                              {{"ID", &TimedOffer::id},
                               {"eventname", &TimedOffer::name},
                               {"startime", &TimedOffer::startime},
                               {"overtime", &TimedOffer::endtime},
                               {"reward", &TimedOffer::reward},
                               {"yuanjia", &TimedOffer::oldPrice},
                               {"xianjia", &TimedOffer::nowPrice}}};
// Shares TimedOffer with the offers above but reads fewer columns. The name and both prices are
// not filled from this file, so they keep the values that the record starts with.
Table<TimedOffer> rechargeRanking{"chongzhipaihang.csv",
                                  {{"ID", &TimedOffer::id},
                                   {"startime", &TimedOffer::startime},
                                   {"overtime", &TimedOffer::endtime},
                                   {"reward", &TimedOffer::reward}}};
// Also a TimedOffer, this time with a name but without prices.
Table<TimedOffer> rechargeAgain{"zaichonglibao.csv",
                                {{"ID", &TimedOffer::id},
                                 {"name", &TimedOffer::name},
                                 {"startime", &TimedOffer::startime},
                                 {"overtime", &TimedOffer::endtime},
                                 {"reward", &TimedOffer::reward}}};
Table<ShareReward> shareRewards{"facebookreward.csv",
                                {{"ID", &ShareReward::id},
                                 {"name", &ShareReward::name},
                                 {"des", &ShareReward::des},
                                 {"type", &ShareReward::type},
                                 {"val", &ShareReward::val},
                                 {"probability", &ShareReward::probability}}};

// Of all the numbers in a text the first, the third and every further odd one: the items of "item,count" pairs.
std::vector<int64_t> oddNumbers(std::string_view text) {
    // The parameter is an unsigned char because std::isdigit is undefined for negative values,
    // which a plain char can have for bytes outside ASCII.
    auto isDigit = [](unsigned char c) { return std::isdigit(c) != 0; };
    std::vector<int64_t> numbers;
    // Flips after each number, whether it was kept or not, so that it tells items from counts by
    // position alone.
    bool wanted = true;
    // Goes from one run of digits to the next. For "101,2,102,5" it keeps 101, skips 2, keeps 102
    // and skips 5, which gives {101, 102}. Text without digits starts at the end and gives an
    // empty list.
    for (auto at = std::find_if(text.begin(), text.end(), isDigit); at != text.end(); wanted = !wanted) {
        // Whatever isn't a digit separates numbers, so the kind of separator doesn't matter. A
        // value like "1.5" would count as two numbers and shift the places of those behind it.
        auto end = std::find_if_not(at, text.end(), isDigit);
        // A kept run that tables::whole can't turn into a number is entered as 0 and not left out.
        if (wanted)
            numbers.push_back(tables::whole({&*at, static_cast<size_t>(end - at)}).value_or(0));
        // Searches on from the end of this run. If no digit follows, it yields text.end(), which
        // ends the loop.
        at = std::find_if(end, text.end(), isDigit);
    }
    return numbers;
}

// The function at the end derives goodIDList from itemWin and itemLose, so it depends on both
// being filled already. The comma between them keeps their numbers apart: "11,2" and "12,1" give
// 11 and 12, whereas joined directly they would read 11, 212, 1. itemWin must consist of full
// pairs, or the counts of itemLose would be taken for items.
Table<SlotsRow> slotsData{"laba.csv",
                          {{"id", &SlotsRow::id},
                           {"item_win", &SlotsRow::itemWin},
                           {"item_lose", &SlotsRow::itemLose},
                           {"double_cost", &SlotsRow::doubleCost},
                           {"trible_cost", &SlotsRow::tripleCost}},
                          [](SlotsRow& row) { row.goodIDList = oddNumbers(row.itemWin + "," + row.itemLose); }};
Table<Treasure> treasureCsvData{"baoku.csv",
                                {{"id", &Treasure::id},
                                 {"draw_item", &Treasure::itemID},
                                 {"count", &Treasure::count},
                                 {"type", &Treasure::type},
                                 {"cost1", &Treasure::cost1},
                                 {"cost10", &Treasure::cost10},
                                 {"cost50", &Treasure::cost50}}};
// The key is the row's own id, while sell_id, kept as goodId, names what is sold.
// getCommodityInfo() therefore takes the id of the offer and not that of the good.
Table<Commodity> commodityData{"commodity.csv",
                               {{"id", &Commodity::id},
                                {"sell_id", &Commodity::goodId},
                                {"money_type", &Commodity::moneyType},
                                {"sell_price", &Commodity::price}}};

// The stores that don't sell by a table never read it.
const ById<Recharge>* ofThisStore(Table<Recharge>& table) { return table.isLoaded() ? &table.all() : nullptr; }

} // namespace

const GiftPackage* getGiftPackageData(int64_t itemId) { return giftPackageData.find(itemId); }
const List<GiftContent>* getGiftPackageContentData(int64_t itemId) { return giftPackageContentData.find(itemId); }
const List<GiftPoint>* getGiftPackagePointData(int64_t packageId) { return giftPackagePointData.find(packageId); }

const ById<PaymentBonus>* getPaymentbonusData(int64_t eventId) { return paymentbonusData.find(eventId); }
// Returns a reference without asking whether the table is loaded, unlike the three getters below,
// whose pointer is null if their table isn't.
const ById<Recharge>& getRechargeInfo() { return rechargeData.all(); }
const ById<Recharge>* getRJRechargeInfo() { return ofThisStore(rjRechargeData); }
// This getter and the next one share zhRechargeData, so a change to that table shows in both.
const ById<Recharge>* getQNRechargeInfo() { return ofThisStore(zhRechargeData); }
const ById<Recharge>* getLUPRechargeInfo() { return ofThisStore(zhRechargeData); }

const ById<SignInReward>& getSignInRewardData() { return signInRewardData.all(); }
const LoginReward* getLianxudengluInfo(int64_t id) { return lianxudengluData.find(id); }

const TimedEvent* getEventInfo(int64_t eventId) { return eventData.find(eventId); }
// Gives one row for each event, the first in its list. If event 3 has the rows 31, 32 and 33, the
// entry for 3 is row 31, and the other two are reached through rewardList() or
// getRewardListByID().
const ById<ActivityRow>& getActivityList() {
    // The lambda runs at the first call only, and its result is kept. The activities therefore
    // have to be available by then, since an event that is missing at that moment stays missing
    // here.
    static const ById<ActivityRow> activityList = [] {
        ById<ActivityRow> first;
        // front() requires a list with at least one row, so an event must not be entered with an
        // empty list.
        for (const auto& [eventId, rows] : rewardList())
            first[eventId] = rows.front();
        return first;
    }();
    return activityList;
}
// Searches the derived list, so it gives the event's first row. getRewardListByID() gives the
// whole list for the same id.
const ActivityRow* getActivityByID(int64_t eventId) { return recordOf(getActivityList(), eventId); }
const ListsById<ActivityRow>& rewardList() { return activities.all(); }
const List<ActivityRow>* getRewardListByID(int64_t eventId) { return activities.find(eventId); }

// Merges the rows of each event into one EventNew. The map holds copies and not pointers into the
// table, because rewardList is filled here and the table's rows are const.
const std::map<int64_t, EventNew>& eventNewList() {
    static const std::map<int64_t, EventNew> events = [] {
        std::map<int64_t, EventNew> byId;
        // try_emplace copies the row in if its event is new and otherwise leaves the entry alone,
        // but returns the entry in both cases, so each row can add its ID. Rows (5, 51), (5, 52)
        // and (6, 61) give event 5 the texts of its first row and the rewards 51 and 52, and event
        // 6 the reward 61. These IDs are the keys of eventNewRewardList().
        for (const EventNew& row : newEvents.rows())
            if (newEvents.find(row.eventID, row.ID)) // a row without its numbers tells of nothing
                byId.try_emplace(row.eventID, row).first->second.rewardList.push_back(row.ID);
        return byId;
    }();
    return events;
}
const EventNew* getEventNewByID(int64_t eventId) { return recordOf(eventNewList(), eventId); }
// Goes by the reward's ID alone, without the event. IDs therefore have to be unique over all
// events: if events 5 and 6 both had a reward 51, try_emplace would keep the row read first and
// ignore the other.
const ById<EventNewReward>& eventNewRewardList() {
    static const ById<EventNewReward> rewards = [] {
        ById<EventNewReward> byId;
        // row has to be a reference, because its address is stored in the map. With a copy, the
        // pointers would dangle as soon as the loop moved on.
        for (const EventNewReward& row : newEventRewards.rows())
            if (newEventRewards.find(row.eventID, row.ID))
                byId.try_emplace(row.ID, &row);
        return byId;
    }();
    return rewards;
}

const PrivilegeOffer* getPrivilegeDataById(int64_t id) { return privilegeData.find(id); }
const DiscountOffer* getPreferentiaById(int64_t id) { return preferentiaData.find(id); }
const ById<TimedOffer>& superValue() { return timedOffers.all(); }
// Finds a single offer in the table that superValue() returns whole, and gives a pointer because
// the id may be unknown.
const TimedOffer* getSuperValue(int64_t id) { return timedOffers.find(id); }
// The entries are TimedOffer records without a name or prices, so only the times and the reward
// carry data from the file.
const ById<TimedOffer>& rechargEveList() { return rechargeRanking.all(); }
const ById<TimedOffer>& zaiChongLiBaoData() { return rechargeAgain.all(); }
const ById<ShareReward>& fbShareRewardData() { return shareRewards.all(); }

const ById<SlotsRow>& getSlotsData() { return slotsData.all(); }
const ById<Treasure>& getTreasureData() { return treasureCsvData.all(); }
const Commodity* getCommodityInfo(int64_t id) { return commodityData.find(id); }
const ById<Commodity>& getCommodityData() { return commodityData.all(); }

} // namespace commonData
