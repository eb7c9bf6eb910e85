#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS = 4820;  // chosen here
constexpr int64_t PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS = 4821; // chosen here
constexpr int64_t PID_GAMBLE_BET = 4822;                         // chosen here
constexpr int64_t PID_GAMBLE_MY_BET_INFO = 4823;                 // chosen here
constexpr int64_t PID_GAMBLE_OTHER_PLAYER_BET_INFO = 4824;       // chosen here

} // namespace NetPacketID
