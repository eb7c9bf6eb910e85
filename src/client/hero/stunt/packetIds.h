#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kStuntCurInfoPacket = 1340;    // chosen here
constexpr int64_t kStuntUpgradePacket = 1341;    // chosen here
constexpr int64_t kStuntActivationPacket = 1342; // chosen here

} // namespace NetPacketID
