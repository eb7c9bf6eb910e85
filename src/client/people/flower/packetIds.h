#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_FIND_FLOWER = 4900;   // chosen here
constexpr int64_t PID_GIVE_FLOWER = 4901;   // chosen here
constexpr int64_t PID_FLOWER_NOTICE = 4903; // chosen here

} // namespace NetPacketID
