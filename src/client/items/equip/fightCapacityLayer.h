// The notice of a changed combat power.
#pragma once

#include <cstdint>

namespace fightCapacityLayer {

void createLayer(int64_t newValue); // before it is stored

} // namespace fightCapacityLayer
