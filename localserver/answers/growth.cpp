#include "localserver/answers/growth.h"

#include "client/hero/stunt/packetIds.h"
#include "client/hero/stunt/stuntData.h"
#include "client/hero/thaumaturgy/TalentRequestHandler.h"
#include "client/hero/thaumaturgy/packetIds.h"
#include "client/hero/thaumaturgy/thaumaturgyData.h"
#include "localserver/answers/player.h"

#include <cmath>

namespace localserver {

using namespace NetPacketID;
using stuntData::LAST_SCHOOL, stuntData::POINTS;

namespace {

// --- Talents

bool raise(int64_t id) {
    constexpr int64_t POWER_OF_A_LEVEL = 12;
    const auto* row = commonData::getTalentInfo(id);
    int64_t& level = growth.talents[id];
    if (!row || row->requiredLevel > playerLevel() || level >= playerLevel())
        return false;
    const double price = thaumaturgyData::tCostLevel({*row, level});
    if (!pay(purse.experience, static_cast<int64_t>(std::ceil(price))))
        return false;
    ++level;
    household.learnt += POWER_OF_A_LEVEL;
    return true;
}

const Prepared raising(kAddTalentPacket, [](BuffPacket& request) {
    enum Result : int64_t { Done = 0, Refused = 1 };
    const int64_t id = request.ReadUInt16();
    const bool isOneKey = request.ReadUInt16() == static_cast<int64_t>(TalentRequestHandler::Raise::OneKey);
    const bool isRaised = raise(id);
    while (isRaised && isOneKey && raise(id))
        ;
    return household.tell(Reply(kAddTalentPacket).u16(id).u8(isRaised ? Done : Refused).u16(growth.talents[id]));
});

// --- The martial soul

// Everybody who looks at his own martial soul hears of it.
Reply awakened() {
    for (auto& [id, hero] : household.heroes)
        if (const auto* role = hero.isMain ? commonData::getRoleInfo(id) : nullptr)
            return Reply(kStuntActivationPacket).u64(7, OWN_PLAYER).text(hero.name).u32(soulSkill(*role));
    return Reply(kStuntActivationPacket).u64(0).text("").u32(0);
}

const Prepared awakening(kStuntUpgradePacket, [](BuffPacket& request) {
    enum Result : int64_t { Done = 0, Refused = 1, Maximum = 3 };
    constexpr int64_t POWER_OF_A_POINT = 35;
    const int64_t school = growth.school;
    if (school == LAST_SCHOOL && growth.points == POINTS)
        return Replies(Reply(kStuntUpgradePacket).u8(Maximum));
    const auto* point = stuntData::pointOf(school, growth.points + 1);
    if (request.ReadUInt16() != growth.points + 1 || commonData::getSchoolSkill(school)->ExpLevel > playerLevel() ||
        !pay(purse.soul, point->Cost))
        return Replies(Reply(kStuntUpgradePacket).u8(Refused));
    ++growth.points;
    household.learnt += POWER_OF_A_POINT;
    const bool isComplete = growth.points == POINTS;
    if (isComplete && school < LAST_SCHOOL) {
        ++growth.school;
        growth.points = 0;
    }
    Replies all = household.tell();
    all.push_back(martialSoul());
    all.push_back(Reply(kStuntUpgradePacket).u8(Done));
    if (isComplete)
        all.push_back(awakened());
    return all;
});

} // namespace

// --- What a login finds

Growth startingGrowth(int64_t playerLevel) {
    Growth start;
    for (const auto& [id, talent] : commonData::getTalentArr())
        if (playerLevel > talent->requiredLevel)
            start.talents[id] = (playerLevel - talent->requiredLevel) / 2;
    for (const auto& [school, row] : commonData::getSchoolSkillArr())
        if (playerLevel >= row->ExpLevel) {
            start.school = school;
            start.points = 3;
        }
    return start;
}

int64_t startingSoul(int64_t playerLevel) {
    constexpr int64_t NEWCOMER = 10, OF_A_LEVEL = 150;
    return playerLevel < NEWCOMER ? 0 : playerLevel * OF_A_LEVEL;
}

Reply talentLevels() {
    Reply list(kTalentListPacket);
    list.u16(static_cast<int64_t>(growth.talents.size()));
    for (auto [id, level] : growth.talents)
        list.u16(id).u16(level);
    return list;
}

int64_t soulSkill(const commonData::Role& main) {
    const int64_t complete = growth.points == POINTS ? growth.school : growth.school - 1;
    const auto* skill = commonData::getUniqueSkill(complete, main.zhiYeID);
    return skill ? skill->skillID : 0;
}

Reply martialSoul() { return Reply(kStuntCurInfoPacket).u8(growth.school).u8(growth.points).u32(purse.soul); }

} // namespace localserver
