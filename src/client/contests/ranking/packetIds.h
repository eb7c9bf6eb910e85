#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_RANKING_QUERY_ACTIVE_RANKINGS_ID = 2340; // chosen here
constexpr int64_t PID_RANKING_QUERY_RANKING_INFO_ID = 2341;    // chosen here

} // namespace NetPacketID
