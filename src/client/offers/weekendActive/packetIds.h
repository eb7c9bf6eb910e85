#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kWeekendActiveRequestID = 4910; // chosen here
constexpr int64_t kWeekendActiveDrawID = 4911;    // chosen here

} // namespace NetPacketID
