// The player's martial soul.
#pragma once

#include <cstdint>

namespace stuntData {

int64_t getRoleStuntID(); // the skill that the main role has chosen, 0 for his first one

} // namespace stuntData
