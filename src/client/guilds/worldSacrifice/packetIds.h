#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_SACRIFICE_2232 = 2232;
constexpr int64_t PID_SACRIFICE_2233 = 2233;

} // namespace NetPacketID
