// Egg smashing: what the eggs hold, for the player and for others.
#include "localserver/answers/eggs.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/staticData/commonData.h"
#include "client/luck/smashEgg/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"

namespace localserver {

using namespace NetPacketID;
namespace limits = GEnum::EFunctionConfig;

namespace {

constexpr int64_t GOLD = 1, ITEM = 2, HAMMER = 6150;
constexpr size_t TOLD = 2; // of the prizes
using Prize = std::pair<int64_t, int64_t>;
constexpr Prize PRIZES[] = {{GOLD, 8000}, {ITEM, 4202}, {GOLD, 20000}, {ITEM, 6311}, {ITEM, 6530}, {GOLD, 50000}};

struct Winner {
    int64_t player;
    const char* name;
    int64_t item;
};
constexpr Winner WINNERS[] = {
    {201, "Seri Ayu", 6530}, {204, "Awang", 4206}, {202, "Tok Guru", 6550}, {203, "Lela", 6560}, {205, "Dewi", 6335}};

Reply& writeWinner(Reply& reply, const Winner& winner) {
    return reply.u64(7, winner.player).text(winner.name).u32(winner.item);
}

const Prepared panel(KsmashEggPanelID, [](BuffPacket&) {
    Reply reply(KsmashEggPanelID);
    reply.u8(std::size(WINNERS));
    for (const Winner& winner : WINNERS)
        writeWinner(reply, winner);
    reply.u8(static_cast<int64_t>(eggs.prizes.size()));
    for (auto [type, value] : eggs.prizes)
        reply.u8(type).u32(value);
    reply.u8(static_cast<int64_t>(eggs.cooling.size()));
    for (auto [egg, end] : eggs.cooling)
        reply.u8(egg).u32(end);
    return reply;
});

bool payForSmash() {
    if (eggs.freeSmashes > 0) {
        --eggs.freeSmashes;
        return true;
    }
    return household.take(HAMMER) ||
           pay(purse.dragonCoins, FunctionConfig::getCostPrice(GEnum::ESystemPrice::SmashEgg));
}

const Prepared smashing(KsmashEggID, [](BuffPacket& request) {
    enum Result : int64_t { Done, NoCoins, Cooling, BagFull };
    static size_t smashed = 0;
    const int64_t egg = request.ReadUInt8(), now = engine::clock::deviceSeconds();
    const auto refused = [](Result result) { return Replies(Reply(KsmashEggID).u8(result)); };
    if (eggs.cooling[egg] > now)
        return refused(Cooling);
    if (household.freeSlot(household.bag) < 0)
        return refused(BagFull);
    if (!payForSmash())
        return refused(NoCoins);
    const auto [type, value] = PRIZES[smashed++ % std::size(PRIZES)];
    if (type == GOLD)
        purse.gold += value;
    else
        household.give(value);
    eggs.prizes.emplace_back(type, value);
    if (eggs.prizes.size() > TOLD)
        eggs.prizes.erase(eggs.prizes.begin());
    ++eggs.smashes;
    eggs.cooling[egg] = now + commonData::getFunConfigInfo().at(limits::SmashEggCD)->cd;
    Replies all{eggsToday()};
    all.add(household.tell(Reply(KsmashEggID).u8(Done).u8(type).u32(value)));
    return all;
});

const Prepared hurrying(KsmashEggCancelTimeID, [](BuffPacket& request) {
    constexpr int64_t MINUTE = 60; // costs a coin
    const auto egg = eggs.cooling.find(request.ReadUInt8());
    const int64_t left = egg == eggs.cooling.end() ? 0 : egg->second - engine::clock::deviceSeconds();
    if (left <= 0)
        return Replies(Reply(KsmashEggCancelTimeID).u8(2));
    if (!pay(purse.dragonCoins, (left + MINUTE - 1) / MINUTE))
        return Replies(Reply(KsmashEggCancelTimeID).u8(1));
    eggs.cooling.erase(egg);
    return household.tell(Reply(KsmashEggCancelTimeID).u8(0));
});

const Happening winners([]() -> Replies {
    constexpr size_t PAUSE = 7;
    static size_t moments = 0;
    if (++moments % PAUSE != 0)
        return {};
    Reply reply(KsmashEggRadioAwardInfoID);
    return writeWinner(reply, WINNERS[moments / PAUSE % std::size(WINNERS)]);
});

} // namespace

Reply eggsToday() { return dailyLimit(limits::SmashEggTimes, eggs.freeSmashes, eggs.smashes); }

static const EachLogin afresh([](const PlayerData&) { eggs = {}; }, eggsToday);

} // namespace localserver
