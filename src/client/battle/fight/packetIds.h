#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kFightDataID = 910;   // chosen here
constexpr int64_t kFightResultID = 911; // chosen here
constexpr int64_t kFightgroupID = 912;  // chosen here

} // namespace NetPacketID
