#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_FACTION_PLAYER_LIST_ID = 2300;
constexpr int64_t PID_FACTION_TOGGLE_FACTION_STATE_ID = 2301;
constexpr int64_t PID_FACTION_JOIN_BATTLE_ID = 2302;
constexpr int64_t PID_FACTION_PLAYER_FIGHT_INFO_ID = 2303;
constexpr int64_t PID_FACTION_STREAK_LIST_ID = 2304;
constexpr int64_t PID_FACTION_REPORT_ID = 2305;
constexpr int64_t PID_FACTION_END_ID = 2306;

} // namespace NetPacketID
