#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kPracticeDetailID = 1350;
constexpr int64_t kPracticeStartID = 1351;
constexpr int64_t kPracticeDrawEXPID = 1352;

} // namespace NetPacketID
