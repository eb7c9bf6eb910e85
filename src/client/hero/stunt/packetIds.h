#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kStuntCurInfoPacket = 1340;
constexpr int64_t kStuntUpgradePacket = 1341;
constexpr int64_t kStuntActivationPacket = 1342;

} // namespace NetPacketID
