#include "localserver/answers/slots.h"

#include "base/common/limitIds.h"
#include "base/lib/Common.h"
#include "base/staticData/economyTables.h"
#include "client/luck/slots/packetIds.h"
#include "localserver/answers/player.h"

#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

const commonData::SlotsRow& bandOfPlayer() {
    const int64_t level = playerLevel();
    return *commonData::getSlotsData().at(level < 50 ? 1 : level < 70 ? 2 : level < 100 ? 3 : 4);
}

SlotMachine::Stack oneOf(const std::string& prizes) { // pairs of an item and how many
    const auto numbers = Split(prizes, ",");
    const auto first = static_cast<size_t>(2 * randomBetween(0, static_cast<int64_t>(numbers.size()) / 2 - 1));
    return {std::stoll(numbers[first]), std::stoll(numbers[first + 1])};
}

const Prepared entering(PID_SLOTS_ENTER_ID, [](BuffPacket&) {
    Reply reply(PID_SLOTS_ENTER_ID);
    reply.u8(slotMachine.multiple).u8(static_cast<int64_t>(slotMachine.waiting.size()));
    for (const auto& stack : slotMachine.waiting)
        reply.u32(stack.templeId).u8(stack.count);
    return reply;
});

const Prepared spinning(PID_SLOTS_START_ID, [](BuffPacket&) {
    enum Result : int64_t { Spun = 0, NoneLeft = 1, PackFull = 2 };
    constexpr size_t ROOM = 14;
    constexpr int64_t TICKET = 6180;
    if (slotMachine.waiting.size() == ROOM)
        return Replies(Reply(PID_SLOTS_START_ID).u8(PackFull));
    const bool isFree = slotMachine.freeSpins > 0;
    if (!isFree && !household.use(TICKET))
        return Replies(Reply(PID_SLOTS_START_ID).u8(NoneLeft));
    if (isFree) {
        --slotMachine.freeSpins;
        ++slotMachine.spun;
    }
    const bool isMatch = randomBetween(1, 3) == 1;
    SlotMachine::Stack reward = oneOf(isMatch ? bandOfPlayer().itemWin : bandOfPlayer().itemLose);
    reward.count *= std::max<int64_t>(1, std::exchange(slotMachine.multiple, 0));
    slotMachine.waiting.push_back(reward);
    Replies all{spinsToday()};
    all.add(
        household.tell(Reply(PID_SLOTS_START_ID).u8(Spun).u8(isMatch ? 0 : 1).u32(reward.templeId).u8(reward.count)));
    return all;
});

const Prepared multiplying(PID_SLOTS_USE_MULTI_PROFIT_ID, [](BuffPacket& request) {
    enum Result : int64_t { Set = 0, NoCoins = 1, SetBefore = 2 };
    const int64_t multiple = request.ReadUInt8();
    if (multiple != 2 && multiple != 3)
        return Replies{};
    if (slotMachine.multiple != 0)
        return Replies(Reply(PID_SLOTS_USE_MULTI_PROFIT_ID).u8(SetBefore));
    if (!pay(purse.dragonCoins, multiple == 2 ? bandOfPlayer().doubleCost : bandOfPlayer().tripleCost))
        return Replies(Reply(PID_SLOTS_USE_MULTI_PROFIT_ID).u8(NoCoins));
    slotMachine.multiple = multiple;
    return household.tell(Reply(PID_SLOTS_USE_MULTI_PROFIT_ID).u8(Set));
});

const Prepared receiving(PID_SLOTS_RECEIVE_REWARD_ID, [](BuffPacket&) {
    enum Result : int64_t { Received = 0, NoRoom = 1 };
    const Slots before = household.bag;
    for (const auto& stack : slotMachine.waiting)
        if (!household.give(stack.templeId, stack.count)) {
            household.bag = before;
            return Replies(Reply(PID_SLOTS_RECEIVE_REWARD_ID).u8(NoRoom));
        }
    slotMachine.waiting.clear();
    return household.tell(Reply(PID_SLOTS_RECEIVE_REWARD_ID).u8(Received));
});

} // namespace

Reply spinsToday() { return dailyLimit(GEnum::EFunctionConfig::SlotsTimes, slotMachine.freeSpins, slotMachine.spun); }

static const EachLogin afresh([](const PlayerData&) { slotMachine = {}; }, spinsToday);

} // namespace localserver
