#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_DRAGON_CLIMBINGTOWER = 4720; // chosen here
constexpr int64_t PID_DRAGON_SWEEP = 4721;         // chosen here
constexpr int64_t PID_DRAGON_REFRESH = 4722;       // chosen here
constexpr int64_t PID_DRAGON_EARNINGS = 4723;      // chosen here
constexpr int64_t PID_DRAGON_RANKINMG = 4724;      // chosen here
constexpr int64_t PID_DRAGON_DAILY_CRYSTAL = 4725; // chosen here
constexpr int64_t PID_DRAGON_RECEVIE = 4726;       // chosen here
constexpr int64_t PID_DRAGON_NOTICE = 4727;        // chosen here

} // namespace NetPacketID
