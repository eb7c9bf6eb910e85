#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kLifeTreeLifeTreeLvID = 1360; // chosen here
constexpr int64_t kLifeTreePickID = 1361;       // chosen here
constexpr int64_t kLifeTreeSummonID = 1362;     // chosen here

} // namespace NetPacketID
