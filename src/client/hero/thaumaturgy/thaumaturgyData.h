// The talents of the main role: their levels, what each adds and costs, and whether one can be raised.
#pragma once

#include "base/staticData/characterTables.h"

namespace thaumaturgyData {

struct TalentRecord : commonData::Talent {
    int64_t level = 0; // 0: never raised
};
const std::map<int64_t, TalentRecord>& getUpdateTalentData(); // all that there are, by id
void setLevel(int64_t talentId, int64_t level);               // nothing for an unknown one
void clearLevels();

double tEffectVal(const TalentRecord& talent);   // what it adds
double tConsumption(const TalentRecord& talent); // the experience points that its level has cost
double tCostLevel(const TalentRecord& talent);   // and that the next one costs
double nextGain(const TalentRecord& talent);     // what the next level adds
bool isOpen(const TalentRecord& talent);         // the player has the level for it
bool canRaise(const TalentRecord& talent);

// Whether the city reminds of talents.
bool getTalentCanUpgradeStatus();
void setTalentCanUpgradeStatus(bool can);
void checkAffordable(); // raises the status when the player's experience points pay for a talent
void updateStatus();    // by what he can raise now

} // namespace thaumaturgyData
