#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kTalentListPacket = 1330;
constexpr int64_t kAddTalentPacket = 1331;

} // namespace NetPacketID
