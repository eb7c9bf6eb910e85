// The sweep of a city's heroic instances: all that were passed before and not yet today, one after the other.
#pragma once

#include <cstdint>
#include <vector>

namespace HeroicInstanceSweepDialogBoxLayer {

void showSweepDialog(int64_t instanceId, int64_t cityId); // that one; or with 0 all of the city
std::vector<int64_t> getHeroicInstanceIDList(int64_t cityId);

} // namespace HeroicInstanceSweepDialogBoxLayer
