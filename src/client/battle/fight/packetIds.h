#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kFightDataID = 910;
constexpr int64_t kFightResultID = 911;
constexpr int64_t kFightgroupID = 912;

} // namespace NetPacketID
