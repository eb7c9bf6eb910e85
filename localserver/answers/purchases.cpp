// Dragon coins for receipts, and what a recharge brings beside them: VIP experience, the rewards for all of an event's
// recharges, and the gift for another one.
#include "localserver/answers/purchases.h"

#include "base/net/NetPacketID.h"
#include "base/staticData/economyTables.h"
#include "client/offers/vip/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"
#include "localserver/answers/rewards.h"

#include <nlohmann/json.hpp>
#include <set>

namespace localserver {

using namespace NetPacketID;

namespace {

enum Error : int64_t { Refused = 1, BagFull = 3 };
constexpr int64_t DAY = 86400;

std::set<std::string> credited; // the receipts
int64_t boughtBefore = 0;       // dragon coins, by a player who isn't new

// --- The rewards for all recharges

constexpr int64_t FEEDBACK_EVENT = 3;
std::set<int64_t> claimed; // thresholds

int64_t recharged() { return boughtBefore + boughtCoins; }

void addFeedback(Reply& reply) {
    reply.u32(recharged()).u16(static_cast<int64_t>(claimed.size()));
    for (int64_t threshold : claimed)
        reply.u32(threshold);
}

Reply feedbackChanged() {
    Reply reply(kRFeedbackInfoChangeID);
    reply.u16(FEEDBACK_EVENT);
    addFeedback(reply);
    return reply;
}

Reply feedbackToday() {
    const int64_t now = engine::clock::deviceSeconds();
    Reply reply(kRechargeFeedbackListID);
    reply.u16(1).u16(FEEDBACK_EVENT).u32(now - DAY).u32(now + 7 * DAY);
    addFeedback(reply);
    return reply;
}

const Prepared claiming(kReceiveRechargeFeedbackID, [](BuffPacket& request) {
    const int64_t event = request.ReadUInt16(), threshold = request.ReadUInt32();
    auto answer = [=](int64_t result) {
        return household.tell(Reply(kReceiveRechargeFeedbackID).u16(event).u32(threshold).u8(result));
    };
    const auto* ladder = commonData::getPaymentbonusData(event);
    if (!ladder || threshold > recharged() || claimed.contains(threshold))
        return answer(Refused);
    for (const auto& [package, row] : *ladder)
        if (row->val == threshold) {
            if (!household.give(package))
                return answer(BagFull);
            claimed.insert(threshold);
            Replies all{feedbackChanged()};
            all.add(answer(0));
            return all;
        }
    return answer(Refused);
});

// --- The gift for another recharge

enum AgainState : int64_t { None = 0, RechargeNeeded = 1, Claimable = 2 };
int64_t again = None;

Reply againToday() {
    const int64_t now = engine::clock::deviceSeconds();
    return Reply(KagainGiftBagID).u8(again).u32(now - DAY).u32(now + 7 * DAY);
}

const Prepared claimingAgain(KagainGiftBagReceiveID, [](BuffPacket&) {
    enum : int64_t { NotNow = 0, Claimed = 1 };
    if (again != Claimable || !giveRewards(commonData::zaiChongLiBaoData().at(1)->reward))
        return household.tell(Reply(KagainGiftBagReceiveID).u8(NotNow));
    again = None;
    Replies all{againToday()};
    all.add(household.tell(Reply(KagainGiftBagReceiveID).u8(Claimed)));
    return all;
});

// --- Receipts

int64_t coinsFor(const std::string& order, const std::string& receipt) {
    constexpr int64_t OTHERS = 100;
    static const std::map<std::string, int64_t> PRODUCTS{
        {"mv2ru_10001", 30},      {"mv2ru_10002", 100},     {"mv2ru_10003", 350},       {"mv2ru_10004", 630},
        {"mv2ru_10005", 1500},    {"mv2ru_10006", 5300},    {"mv2rumob_30_dg", 30},     {"mv2rumob_100_dg", 100},
        {"mv2rumob_350_dg", 350}, {"mv2rumob_630_dg", 630}, {"mv2rumob_1500_dg", 1500}, {"mv2rumob_5300_dg", 5300}};
    for (const auto& [product, coins] : PRODUCTS)
        if (order.find('"' + product + '"') != order.npos || receipt.find('"' + product + '"') != receipt.npos)
            return coins;
    return OTHERS;
}

Replies credit(int64_t coins) {
    boughtCoins += coins;
    purse.dragonCoins += coins;
    if (again == RechargeNeeded)
        again = Claimable;
    Replies all = firstRecharge();
    all.add(gainVip(coins));
    all.add({feedbackChanged(), againToday()});
    return all;
}

const Prepared receipts(kRechargeServerVerify1, [](BuffPacket& request) {
    constexpr int64_t VERIFIED = 1;
    for (int unused = 0; unused < 3; ++unused) // a mark, nothing, and where it was bought
        request.ReadString();
    const std::string order = request.ReadString(), receipt = request.ReadString();
    request.ReadString();
    request.ReadUInt64();
    Replies all{Reply(kRechargeServerVerify1).u32(request.ReadUInt32())};
    if (credited.insert(receipt).second)
        all.add(credit(coinsFor(order, receipt)));
    all.add(household.tell(Reply(kRechargeServerVerify3).u8(VERIFIED)));
    return all;
});

const Prepared coins(kUpdatePlayerDragonCoinID,
                     [](BuffPacket&) { return Reply(kUpdatePlayerDragonCoinID).u32(purse.dragonCoins); });

const EachLogin afresh(
    [](const PlayerData& player) {
        constexpr int64_t NEW_HERO = 1;
        purse.dragonCoins += boughtCoins;
        vip = {.level = player.vip, .exp = player.vip > 0 ? 250 : 0};
        gainVip(boughtCoins);
        claimed.clear();
        boughtBefore = player.level > NEW_HERO ? 120 : 0;
        again = player.level > NEW_HERO ? RechargeNeeded : None;
    },
    [] {
        return Replies{vipToday(), feedbackToday(), againToday()};
    });

} // namespace

Reply vipToday() { return Reply(kLookPlayerVIPInfoID).u8(vip.level).u32(vip.exp).u32(VIP_STEP); }

Replies gainVip(int64_t experience) {
    constexpr int64_t LAST_VIP = 12;
    const int64_t before = vip.level;
    vip.exp += experience;
    for (; vip.exp >= VIP_STEP && vip.level < LAST_VIP; vip.exp -= VIP_STEP)
        ++vip.level;
    Replies all{vipToday()};
    all.add(moreTimes(before));
    return all;
}

} // namespace localserver
