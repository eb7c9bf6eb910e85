#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kZodiacToCheckpointID = 1320;
constexpr int64_t kZodiacPlayID = 1321;
constexpr int64_t kZodiacEarningsID = 1322;

} // namespace NetPacketID
