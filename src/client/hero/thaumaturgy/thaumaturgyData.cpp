#include "client/hero/thaumaturgy/thaumaturgyData.h"

#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"

#include <algorithm>
#include <cmath>

namespace thaumaturgyData {

namespace {

constexpr int64_t STAGE = 10; // levels

using Talents = std::map<int64_t, TalentRecord>;
Talents talents;
bool canUpgrade = false;
const ForgetsPlayer forgets([] {
    clearLevels();
    canUpgrade = false;
});

Talents& known() {
    if (talents.empty())
        for (const auto& [id, row] : commonData::getTalentArr())
            talents[id] = {*row};
    return talents;
}

TalentRecord atNextLevel(TalentRecord talent) {
    ++talent.level;
    return talent;
}

template <typename Condition>
bool isAny(Condition condition) {
    return std::any_of(known().begin(), known().end(), [&](const auto& entry) { return condition(entry.second); });
}

} // namespace

const Talents& getUpdateTalentData() { return known(); }

void setLevel(int64_t talentId, int64_t level) {
    if (auto talent = known().find(talentId); talent != known().end())
        talent->second.level = level;
}

void clearLevels() {
    for (auto& [id, talent] : talents)
        talent.level = 0;
}

// Each level adds GrowthPerLevel more than the one before, and GrowthPerStage more for every full stage.
double tEffectVal(const TalentRecord& talent) {
    constexpr double TINY = 1e-9; // what tenths lose on the way to a whole number
    const int64_t level = talent.level, stages = level / STAGE, rest = level % STAGE;
    const auto ofStages = static_cast<double>((stages + 1) * (STAGE / 2 * stages + rest));
    const auto ofLevels = static_cast<double>((level - 1) * level / 2);
    return std::floor(talent.GrowthPerStage * ofStages +
                      static_cast<double>(level) * (talent.Initial - talent.GrowthPerStage) +
                      talent.GrowthPerLevel * ofLevels + TINY);
}

// The levels of the first stage cost less.
double tConsumption(const TalentRecord& talent) {
    return tEffectVal(talent) * talent.CostFactor * static_cast<double>(std::min(talent.level, STAGE)) / STAGE;
}

double tCostLevel(const TalentRecord& talent) { return tConsumption(atNextLevel(talent)); }
double nextGain(const TalentRecord& talent) { return tEffectVal(atNextLevel(talent)) - tEffectVal(talent); }
bool isOpen(const TalentRecord& talent) { return talent.requiredLevel <= playerInfo::getExpLevel(); }

bool canRaise(const TalentRecord& talent) {
    return isOpen(talent) && talent.level < playerInfo::getExpLevel() &&
           tCostLevel(talent) <= static_cast<double>(playerInfo::getYueLi());
}

// --- The reminder

bool getTalentCanUpgradeStatus() { return canUpgrade; }
void setTalentCanUpgradeStatus(bool can) { canUpgrade = can; }

void checkAffordable() {
    canUpgrade = canUpgrade || isAny([](const TalentRecord& talent) {
                     return canRaise(talent) && tCostLevel(talent) < static_cast<double>(playerInfo::getYueLi());
                 });
}

void updateStatus() { canUpgrade = isAny(canRaise); }

} // namespace thaumaturgyData
