#include "localserver/answers/treasure.h"

#include "base/staticData/economyTables.h"
#include "client/luck/treasureHouse/packetIds.h"
#include "client/luck/treasureHouse/treasureData.h"
#include "localserver/answers/player.h"

#include <optional>
#include <random>
#include <utility>

namespace localserver {

using namespace NetPacketID;
using Stack = TreasureHouse::Stack;

namespace {

std::mt19937 luck{std::random_device{}()};

int64_t sizeOf(const auto& all) { return static_cast<int64_t>(all.size()); }

// --- What the client is told

Reply& write(Reply& reply, const std::vector<Stack>& draw) {
    reply.u8(sizeOf(draw));
    for (const Stack& prize : draw)
        reply.u32(prize.templeId).u16(prize.count);
    return reply;
}

Reply& write(Reply& reply, const std::map<int64_t, Stack>& ware) {
    reply.u8(sizeOf(ware));
    for (const auto& [slot, stack] : ware)
        reply.u8(slot).u32(stack.templeId).u8(stack.count);
    return reply;
}

const Prepared opening(Treasure_OpenID, [](BuffPacket& request) {
    struct Find {
        const char* name;
        Stack prize;
    };
    static const Find FINDS[] = {
        {"Lela", {6057, 1}}, {"Jebat", {6283, 1}}, {"Puspa", {6336, 5}}, {"Kesuma", {6283, 1}}};
    static const Stack SHOWCASE[] = {{6335, 20}, {6376, 2}, {6150, 3}};
    const bool isWhole = request.ReadUInt8() == 1;
    Reply reply(Treasure_OpenID);
    reply.u8(std::size(FINDS));
    for (const Find& find : FINDS)
        reply.u64(7, 0).text(find.name).u32(find.prize.templeId).u16(find.prize.count);
    if (isWhole) {
        constexpr int64_t TOLD = 20;
        const auto& draws = treasureHouse.draws;
        const int64_t told = std::min(TOLD, sizeOf(draws));
        reply.u8(told);
        for (auto draw = draws.end() - told; draw != draws.end(); ++draw)
            write(reply, *draw);
        reply.u8(std::size(SHOWCASE));
        for (const Stack& prize : SHOWCASE)
            reply.u32(prize.templeId).u8(prize.count);
        write(reply, treasureHouse.ware);
    }
    return reply.u8(treasureHouse.hasDrawnFifty);
});

// --- Drawing

constexpr int64_t BEST = 3; // the type of prizes that everybody hears of

const commonData::Treasure& drawOne() {
    std::vector<double> chances;
    std::vector<const commonData::Treasure*> prizes;
    for (const auto& [id, prize] : commonData::getTreasureData()) {
        prizes.push_back(&*prize);
        chances.push_back(prize->type == BEST ? 1 : 20);
    }
    return *prizes[std::discrete_distribution<size_t>(chances.begin(), chances.end())(luck)];
}

// One byte tells how many lie there.
int64_t mostInSlot(int64_t templeId) { return std::min<int64_t>(stackOf(templeId), 255); }

// The slot it went to; none when every one is taken.
std::optional<int64_t> store(std::map<int64_t, Stack>& ware, const Stack& prize) {
    const int64_t most = mostInSlot(prize.templeId);
    for (auto& [slot, stack] : ware)
        if (stack.templeId == prize.templeId && stack.count + prize.count <= most) {
            stack.count += prize.count;
            return slot;
        }
    for (int64_t slot = 0; slot < treasureData::WARE_SLOTS; ++slot)
        if (ware.try_emplace(slot, prize).second)
            return slot;
    return std::nullopt;
}

const Prepared exploring(Treasure_ExploreID, [](BuffPacket& request) {
    enum Result : int64_t { Drawn = 0, NoCoins = 1, NoRoom = 2 };
    constexpr int64_t TIMES[] = {1, 10, 50}, BONUS = 50'000; // gold
    const auto kind = static_cast<size_t>(request.ReadUInt8());
    if (kind >= std::size(TIMES))
        return Replies{};
    std::vector<Stack> drawn, finds;
    std::map<int64_t, Stack> ware = treasureHouse.ware, changed;
    for (int64_t i = 0; i < TIMES[kind]; ++i) {
        const commonData::Treasure& won = drawOne();
        drawn.push_back({won.itemID, won.count});
        if (won.type == BEST)
            finds.push_back(drawn.back());
        const auto slot = store(ware, drawn.back());
        if (!slot)
            return Replies(Reply(Treasure_ExploreID).u8(NoRoom));
        changed[*slot] = ware[*slot];
    }
    const bool hasKey = kind == 0 && household.use(treasureData::KEY);
    if (!hasKey && !pay(purse.dragonCoins, treasureData::getCost(static_cast<treasureData::DrawKind>(kind))))
        return Replies(Reply(Treasure_ExploreID).u8(NoCoins));
    if (TIMES[kind] == 50 && !std::exchange(treasureHouse.hasDrawnFifty, true))
        purse.gold += BONUS;
    treasureHouse.ware = std::move(ware);
    treasureHouse.draws.push_back(drawn);
    Reply reply(Treasure_ExploreID);
    write(write(write(reply.u8(Drawn), drawn), finds), changed);
    return household.tell(reply);
});

// --- The warehouse

const Prepared picking(Treasure_PickID, [](BuffPacket& request) {
    enum Result : int64_t { Taken = 0, BagFull = 1, Nothing = 2 };
    const bool takesAll = request.ReadUInt8() == 1;
    const int64_t slot = request.ReadUInt8();
    auto& ware = treasureHouse.ware;
    if (!takesAll && !ware.contains(slot))
        return Replies(Reply(Treasure_PickID).u8(Nothing));
    const Slots before = household.bag;
    for (const auto& [place, stack] : ware)
        if ((takesAll || place == slot) && !household.give(stack.templeId, stack.count)) {
            household.bag = before;
            return Replies(Reply(Treasure_PickID).u8(BagFull));
        }
    takesAll ? ware.clear() : void(ware.erase(slot));
    return household.tell(Reply(Treasure_PickID).u8(Taken));
});

const Prepared exchanging(Treasure_ExchangeID, [](BuffPacket& request) {
    auto& ware = treasureHouse.ware;
    const int64_t from = request.ReadUInt8();
    request.ReadUInt32();
    const int64_t to = request.ReadUInt8();
    if (!ware.contains(from) || to >= treasureData::WARE_SLOTS)
        return Reply(Treasure_ExchangeID).u8(1);
    std::swap(ware[from], ware[to]);
    std::erase_if(ware, [](const auto& slot) { return slot.second.count == 0; });
    return Reply(Treasure_ExchangeID).u8(0);
});

const Prepared ordering(Treasure_OrderID, [](BuffPacket&) {
    std::map<int64_t, int64_t> counts; // by template
    for (const auto& [slot, stack] : treasureHouse.ware)
        counts[stack.templeId] += stack.count;
    treasureHouse.ware.clear();
    for (auto [templeId, left] : counts)
        for (const int64_t most = mostInSlot(templeId); left > 0; left -= most)
            treasureHouse.ware.emplace(sizeOf(treasureHouse.ware), Stack{templeId, std::min(left, most)});
    Reply reply(Treasure_OrderID);
    return write(reply.u8(0), treasureHouse.ware);
});

} // namespace

static const EachLogin afresh([](const PlayerData& player) {
    treasureHouse = {};
    if (player.level == 1)
        treasureHouse = {.ware = {}, .draws = {}};
});

} // namespace localserver
