#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kPracticeDetailID = 1350;  // chosen here
constexpr int64_t kPracticeStartID = 1351;   // chosen here
constexpr int64_t kPracticeDrawEXPID = 1352; // chosen here

} // namespace NetPacketID
