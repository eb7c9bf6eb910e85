#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_SLOTS_ENTER_ID = 4830;            // chosen here
constexpr int64_t PID_SLOTS_START_ID = 4831;            // chosen here
constexpr int64_t PID_SLOTS_RECEIVE_REWARD_ID = 4832;   // chosen here
constexpr int64_t PID_SLOTS_USE_MULTI_PROFIT_ID = 4833; // chosen here

} // namespace NetPacketID
