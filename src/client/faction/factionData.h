// State of the faction battle.
#pragma once

#include <cstdint>

namespace factionData {

void setInspireValue(int64_t flag, int64_t value = 0);

} // namespace factionData
