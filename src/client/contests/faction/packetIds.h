#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_FACTION_PLAYER_LIST_ID = 2300;          // chosen here
constexpr int64_t PID_FACTION_TOGGLE_FACTION_STATE_ID = 2301; // chosen here
constexpr int64_t PID_FACTION_JOIN_BATTLE_ID = 2302;          // chosen here
constexpr int64_t PID_FACTION_PLAYER_FIGHT_INFO_ID = 2303;    // chosen here
constexpr int64_t PID_FACTION_STREAK_LIST_ID = 2304;          // chosen here
constexpr int64_t PID_FACTION_REPORT_ID = 2305;               // chosen here
constexpr int64_t PID_FACTION_END_ID = 2306;                  // chosen here

} // namespace NetPacketID
