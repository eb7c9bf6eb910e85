#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kLifeTreeLifeTreeLvID = 1360;
constexpr int64_t kLifeTreePickID = 1361;
constexpr int64_t kLifeTreeSummonID = 1362;

} // namespace NetPacketID
