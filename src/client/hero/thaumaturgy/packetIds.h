#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kTalentListPacket = 1330; // chosen here
constexpr int64_t kAddTalentPacket = 1331;  // chosen here

} // namespace NetPacketID
