#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_HENCHMAN_QUERY_MY_HENCHMAN_DATA_ID = 2320;       // chosen here
constexpr int64_t PID_HENCHMAN_QUERY_RESCUE_HENCHMAN_DATA_ID = 2321;   // chosen here
constexpr int64_t PID_HENCHMAN_QUERY_SEIZE_HENCHMAN_DATA_ID = 2322;    // chosen here
constexpr int64_t PID_HENCHMAN_QUERY_FORMER_MASTER_DATA_ID = 2323;     // chosen here
constexpr int64_t PID_HENCHMAN_QUERY_DEFEATED_OPPONENT_DATA_ID = 2324; // chosen here
constexpr int64_t PID_HENCHMAN_QUERY_LOG_ID = 2325;                    // chosen here
constexpr int64_t PID_HENCHMAN_CAPTURE_ID = 2326;                      // chosen here
constexpr int64_t PID_HENCHMAN_RESCUE_ID = 2327;                       // chosen here
constexpr int64_t PID_HENCHMAN_INTERACTIVE_ID = 2328;                  // chosen here
constexpr int64_t PID_HENCHMAN_FREE_ID = 2329;                         // chosen here
constexpr int64_t PID_HENCHMAN_BUY_ID = 2330;                          // chosen here
constexpr int64_t PID_HENCHMAN_OPEN_JAIL_ID = 2331;                    // chosen here

} // namespace NetPacketID
