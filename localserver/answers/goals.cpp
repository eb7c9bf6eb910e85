#include "localserver/answers/goals.h"

#include "localserver/answers/player.h"

#include "base/net/NetPacketID.h"
#include "base/staticData/challengeTables.h"
#include "localserver/answers/household.h"

namespace localserver {

using namespace NetPacketID;

namespace {

// The last system opens with the last award before it. A claim that is in vain gets no answer.
const Prepared claiming(kAchievePrizeID, [](BuffPacket& request) {
    const int64_t system = request.ReadUInt8();
    const auto& all = commonData::getOpenSystemWardData();
    auto goal = std::find_if(all.begin(), all.end(), [&](auto& entry) { return entry.second->systemID == system; });
    if (goal == all.end() || goals.closed.contains(system) || !goals.accepted.insert(system).second)
        return Replies{};
    purse.gold += goal->second->gold;
    purse.experience += goal->second->honor;
    purse.dragonCoins += goal->second->longbi;
    Replies told = household.tell(Reply(kAchievePrizeID).u8(system));
    if (goals.accepted.size() + 1 == all.size() && goals.closed.erase(GOLD_BETS) > 0)
        told.push_back(Reply(kOpenedNewSysID).u8(GOLD_BETS));
    return told;
});

} // namespace

static Goals startingGoals(int64_t playerLevel) {
    constexpr int64_t FIRST = 2, FAR = 70;
    const size_t taken = playerLevel < FIRST ? 0 : playerLevel < FAR ? 3 : 12;
    Goals mine;
    for (const auto& [place, goal] : commonData::getOpenSystemWardData())
        if (mine.accepted.size() < taken)
            mine.accepted.insert(goal->systemID);
    return mine;
}

static Reply openedSystems() {
    constexpr int64_t LAST = 115; // those above are always open
    Reply opened(kOpenedSysListID);
    opened.u8(LAST - static_cast<int64_t>(goals.closed.size()));
    for (int64_t id = 1; id <= LAST; ++id)
        if (!goals.closed.contains(id))
            opened.u8(id).u8(goals.accepted.contains(id));
    return opened;
}

static const EachLogin afresh([](const PlayerData& player) { goals = startingGoals(player.level); }, openedSystems);

} // namespace localserver
