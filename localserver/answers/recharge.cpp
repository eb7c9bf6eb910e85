// What else recharges bring: the gifts of the first three days, and the month and the week card.
#include "client/offers/monthCard/packetIds.h"
#include "client/offers/vip/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"
#include "localserver/answers/purchases.h"

#include <algorithm>
#include <array>

namespace localserver {

using namespace NetPacketID;

namespace {

enum Error : int64_t { Refused = 1, BagFull = 3 };

// --- The first recharge

enum Day : int64_t { Locked = 0, Ready = 2, Received = 3 };
std::vector<int64_t> days; // none before the first recharge
int64_t nextDay = 0;       // when it begins; here they are short

Replies giftsToday() {
    Reply reply(kFirstGiftPackageID);
    reply.u8(!days.empty());
    if (!days.empty())
        reply.u8(static_cast<int64_t>(days.size()));
    for (int64_t day : days)
        reply.u8(day);
    return reply;
}

const Prepared takingGift(kReceiveFirstGiftPackageID, [](BuffPacket& request) {
    constexpr std::array<int64_t, 3> PACKAGES{4367, 6349, 6350};
    constexpr int64_t PARTNER = 1549;
    auto answer = [](int64_t result) { return household.tell(Reply(kReceiveFirstGiftPackageID).u8(result)); };
    const int64_t day = request.ReadUInt8();
    if (day < 1 || day > std::ssize(days) || days[static_cast<size_t>(day - 1)] != Ready)
        return answer(Refused);
    if (!household.give(PACKAGES[static_cast<size_t>(day - 1)]))
        return answer(BagFull);
    constexpr int64_t LENGTH_OF_A_DAY = 120;
    days[static_cast<size_t>(day - 1)] = Received;
    nextDay = engine::clock::deviceSeconds() + LENGTH_OF_A_DAY;
    Replies all = giftsToday();
    if (day == 1 && !household.heroes.contains(PARTNER))
        household.enlist(PARTNER);
    all.add(answer(0));
    return all;
});

const Happening dawn([]() -> Replies {
    const auto next = std::ranges::find(days, int64_t{Locked});
    if (next == days.begin() || next == days.end() || *std::prev(next) != Received ||
        engine::clock::deviceSeconds() < nextDay)
        return {};
    *next = Ready;
    return giftsToday();
});

// --- The cards: the week card runs, the month card can be bought

constexpr int64_t WEEK = 1;
bool rewardWaits = true;

Reply cardsToday() {
    constexpr int64_t CAN_BE_BOUGHT = 1, RUNS = 0, DAYS_LEFT = 5;
    return Reply(KMonthcardEnterSystemID)
        .u8(0)
        .u8(CAN_BE_BOUGHT)
        .u8(RUNS)
        .u16(DAYS_LEFT)
        .u8(rewardWaits)
        .u8(0)
        .u8(rewardWaits);
}

const Prepared cards(KMonthcardEnterSystemID, [](BuffPacket&) { return cardsToday(); });

const Prepared takingReward(KMonthcardReceiverewardID, [](BuffPacket& request) {
    constexpr int64_t WEEK_GIFT = 6363, COINS = 100;
    auto answer = [](int64_t result) { return household.tell(Reply(KMonthcardReceiverewardID).u8(result)); };
    if (request.ReadUInt8() != WEEK || !rewardWaits)
        return answer(Refused);
    if (!household.give(WEEK_GIFT))
        return answer(BagFull);
    purse.dragonCoins += COINS;
    rewardWaits = false;
    Replies all = answer(0);
    all.push_back(cardsToday());
    return all;
});

const EachLogin afresh(
    [](const PlayerData& player) {
        constexpr int64_t NEW_HERO = 1;
        days = player.level > NEW_HERO ? std::vector<int64_t>{Ready, Locked, Locked} : std::vector<int64_t>{};
        rewardWaits = true;
    },
    giftsToday);

} // namespace

Replies firstRecharge() {
    if (!days.empty())
        return {};
    days = {Ready, Locked, Locked};
    return giftsToday();
}

} // namespace localserver
