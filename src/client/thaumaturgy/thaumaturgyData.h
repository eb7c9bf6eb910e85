// State of the talents.
#pragma once

namespace thaumaturgyData {

bool getTalentCanUpgradeStatus();
void setTalentCanUpgradeStatus(bool can);
void checkAffordable(); // raises the status when the player's experience points pay for a talent

} // namespace thaumaturgyData
