// State of the talents.
#pragma once

namespace thaumaturgyData {

bool getTalentCanUpgradeStatus();
void setTalentCanUpgradeStatus(bool can);

} // namespace thaumaturgyData
