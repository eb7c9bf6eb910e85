#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kZodiacToCheckpointID = 1320; // chosen here
constexpr int64_t kZodiacPlayID = 1321;         // chosen here
constexpr int64_t kZodiacEarningsID = 1322;     // chosen here

} // namespace NetPacketID
