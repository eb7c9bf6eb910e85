#include "localserver/answers/prizeWheel.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/lib/format.h"
#include "client/luck/sweepstake/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/household.h"
#include "localserver/answers/player.h"
#include "localserver/answers/rewards.h"

#include <algorithm>
#include <random>

namespace localserver {

using namespace NetPacketID;
using Prize = PrizeWheel::Prize;

namespace {

enum Type : int64_t { Gold = 1, DragonCoins = 2, Stamina = 4, Prestige = 6, Item = 11 };
constexpr size_t SLOTS = 10;
constexpr int64_t NEW_PRIZES = 10; // what they cost, in dragon coins
constexpr Prize KINDS[] = {{Gold, 0, 10'000}, {Gold, 0, 50'000},  {DragonCoins, 0, 20}, {DragonCoins, 0, 100},
                           {Stamina, 0, 20},  {Prestige, 0, 200}, {Item, 6150, 2},      {Item, 6151, 1},
                           {Item, 6180, 2},   {Item, 6287, 1},    {Item, 6335, 10},     {Item, 6530, 1},
                           {Item, 6376, 1},   {Item, 4206, 3},    {Item, 6311, 2}};
std::mt19937 luck{std::random_device{}()};

int64_t span() {
    constexpr int64_t HOUR = 3600, SIX_HOURS = 6 * HOUR;
    return engine::clock::deviceSeconds() / SIX_HOURS;
}

void hangPrizes() {
    prizeWheel.prizes.clear();
    std::ranges::sample(KINDS, std::back_inserter(prizeWheel.prizes), SLOTS, luck);
    std::ranges::shuffle(prizeWheel.prizes, luck);
    prizeWheel.hung = span();
}

Reply wheel() {
    if (prizeWheel.prizes.empty() || prizeWheel.hung != span())
        hangPrizes();
    Reply reply(kSweepstakeEnterID);
    reply.u8(0).u16(prizeWheel.freeTurns).u32(NEW_PRIZES).u16(static_cast<int64_t>(prizeWheel.prizes.size()));
    for (const Prize& prize : prizeWheel.prizes)
        reply.u16(prize.type).u16(1).u16(prize.id).u32(prize.count);
    return reply;
}

const Prepared entering(kSweepstakeEnterID, [](BuffPacket&) { return wheel(); });

const Happening renewal([]() -> Replies {
    if (prizeWheel.prizes.empty() || prizeWheel.hung == span())
        return {};
    return wheel();
});

bool payForTurn() {
    constexpr int64_t TICKET = 6376;
    if (prizeWheel.freeTurns > 0) {
        --prizeWheel.freeTurns;
        return true;
    }
    return household.take(TICKET) ||
           pay(purse.dragonCoins, FunctionConfig::getCostPrice(GEnum::ESystemPrice::SweepstakeSpin));
}

void award(const Prize& prize) {
    giveRewards(prize.type == Item ? format("%d|0|%d|%d", prize.type, prize.id, prize.count)
                                   : format("%d|%d", prize.type, prize.count));
}

const Prepared turning(kSweepstakeBeginID, [](BuffPacket&) {
    constexpr int64_t REFUSED = 1;
    const bool hasRoom = household.freeSlot(household.bag) >= 0;
    if (prizeWheel.prizes.empty() || !hasRoom || !payForTurn())
        return Replies(Reply(kSweepstakeBeginID).u8(REFUSED));
    const Prize prize = prizeWheel.prizes[std::uniform_int_distribution<size_t>(0, SLOTS - 1)(luck)];
    award(prize);
    Replies all = household.tell(Reply(kSweepstakeBeginID).u8(0).u16(prize.type).u16(prize.id).u32(prize.count));
    all.push_back(wheel());
    return all;
});

const Prepared renewing(kSweepstakeRefulshID, [](BuffPacket&) {
    constexpr int64_t NO_COINS = 4;
    if (!pay(purse.dragonCoins, NEW_PRIZES))
        return Replies(Reply(kSweepstakeRefulshID).u8(NO_COINS));
    hangPrizes();
    Replies all = household.tell(Reply(kSweepstakeRefulshID).u8(0));
    all.push_back(wheel());
    return all;
});

const EachLogin afresh([](const PlayerData&) { prizeWheel = {}; });

} // namespace

} // namespace localserver
