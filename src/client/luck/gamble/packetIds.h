#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS = 4820;
constexpr int64_t PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS = 4821;
constexpr int64_t PID_GAMBLE_BET = 4822;
constexpr int64_t PID_GAMBLE_MY_BET_INFO = 4823;
constexpr int64_t PID_GAMBLE_OTHER_PLAYER_BET_INFO = 4824;

} // namespace NetPacketID
