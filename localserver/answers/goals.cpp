#include "localserver/answers/goals.h"

#include "base/net/NetPacketID.h"
#include "localserver/answers/player.h"

#include "base/staticData/challengeTables.h"
#include "base/staticData/configTables.h"
#include "localserver/answers/household.h"
#include "localserver/answers/purchases.h"

#include <algorithm>
#include <ranges>

namespace localserver {

using namespace NetPacketID;

namespace {

enum Condition : int64_t { Level = 0, Instance = 2 }; // the others open by a VIP level

// Those that open by the player's level, or by the last instance that he has passed; the lowest first.
std::vector<std::pair<int64_t, int64_t>> openingBy(Condition condition) {
    std::vector<std::pair<int64_t, int64_t>> all;
    for (const auto& [id, system] : commonData::guideConfigData())
        if (system->condition == condition)
            all.emplace_back(system->value, id);
    std::ranges::sort(all);
    return all;
}

bool hasAward(int64_t system) {
    return std::ranges::any_of(commonData::getOpenSystemWardData(),
                               [system](const auto& goal) { return goal.second->systemID == system; });
}

bool awardWaits() {
    return std::ranges::any_of(commonData::getOpenSystemWardData(), [](const auto& goal) {
        const int64_t system = goal.second->systemID;
        return !goals.closed.contains(system) && !goals.accepted.contains(system);
    });
}

// The next system with an award. Those before it open at their level.
Replies openNext() {
    for (auto [level, system] : openingBy(Level))
        if (hasAward(system) && goals.closed.erase(system) > 0)
            return Reply(kOpenedNewSysID).u8(system);
    return {};
}

// Who has come far enough for one hears of it. Of several the lowest comes last: the client guides only through the
// newest one, and it is the early ones that have a guide.
const Happening growing([]() -> Replies {
    for (auto [condition, reached] : {std::pair{Level, playerLevel()}, {Instance, progress.normal}})
        for (const auto all = openingBy(condition); auto [value, system] : std::views::reverse(all))
            if (value <= reached && goals.closed.erase(system) > 0)
                return Reply(kOpenedNewSysID).u8(system);
    return {};
});

// Once no award is left, more opens: nobody has to wait for a level but a novice. His levels come quickly, and guides
// would lead him to what he can't use yet. A claim that is in vain gets no answer.
const Prepared claiming(kAchievePrizeID, [](BuffPacket& request) {
    constexpr int64_t GROWN = 24;
    const int64_t system = request.ReadUInt8();
    const auto& all = commonData::getOpenSystemWardData();
    auto goal = std::find_if(all.begin(), all.end(), [&](auto& entry) { return entry.second->systemID == system; });
    if (goal == all.end() || goals.closed.contains(system) || !goals.accepted.insert(system).second)
        return Replies{};
    purse.gold += goal->second->gold;
    purse.experience += goal->second->honor;
    purse.dragonCoins += goal->second->longbi;
    if (goal->second->vipExp > 0)
        household.news.add(gainVip(goal->second->vipExp));
    Replies told = household.tell(Reply(kAchievePrizeID).u8(system));
    if (playerLevel() >= GROWN && !awardWaits())
        told.add(openNext());
    return told;
});

} // namespace

static Goals startingGoals(const PlayerData& player) {
    constexpr int64_t FIRST = 2, FAR = 70;
    const size_t taken = player.level < FIRST ? 0 : player.level < FAR ? 3 : 12;
    Goals mine;
    for (const auto& [place, goal] : commonData::getOpenSystemWardData())
        if (mine.accepted.size() < taken)
            mine.accepted.insert(goal->systemID);
    if (systemsOpenByLevel)
        for (auto [condition, reached] : {std::pair{Level, player.level}, {Instance, player.instances}})
            for (auto [value, system] : openingBy(condition))
                if (reached < value)
                    mine.closed.insert(system);
    return mine;
}

Reply openedSystems() {
    constexpr int64_t LAST = 115; // those above are always open
    Reply opened(kOpenedSysListID);
    opened.u8(LAST - static_cast<int64_t>(goals.closed.size()));
    for (int64_t id = 1; id <= LAST; ++id)
        if (!goals.closed.contains(id))
            opened.u8(id).u8(goals.accepted.contains(id));
    return opened;
}

static const EachLogin afresh([](const PlayerData& player) { goals = startingGoals(player); }, openedSystems);

} // namespace localserver
