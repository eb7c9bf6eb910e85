/*
 * Each function is one call to unbuilt with its own name; the setter stores nothing that the
 * getter could return.
 */
#include "client/thaumaturgy/thaumaturgyData.h"

#include "base/unbuilt.h"

namespace thaumaturgyData {

bool getTalentCanUpgradeStatus() { return unbuilt<bool>("thaumaturgyData.getTalentCanUpgradeStatus"); }
void setTalentCanUpgradeStatus(bool) { unbuilt("thaumaturgyData.setTalentCanUpgradeStatus"); }
void checkAffordable() { unbuilt("thaumaturgyData.checkAffordable"); }

} // namespace thaumaturgyData
