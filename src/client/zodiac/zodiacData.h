// How far the player has come in the zodiac palaces.
#pragma once

#include <cstdint>

namespace zodiacData {

int64_t getUsedFubenID(); // the last checkpoint that he has passed, 0 before any
void setUsedFubenID(int64_t id);

} // namespace zodiacData
