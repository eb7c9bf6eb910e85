#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_WORLDBOSS_BOSSINFO = 1470;    // chosen here
constexpr int64_t PID_WORLDBOSS_BOSSHP = 1471;      // chosen here
constexpr int64_t PID_WORLDBOSS_BOSSRANKING = 1472; // chosen here
constexpr int64_t PID_WORLDBOSS_WASKILLED = 1473;   // chosen here
constexpr int64_t kBossNoticeID = 1475;             // chosen here
constexpr int64_t PID_WORLDBOSS_ENTERMAP = 1476;    // chosen here
constexpr int64_t PID_WORLDBOSS_PLAYERINFO = 1477;  // chosen here
constexpr int64_t PID_WORLDBOSS_ENTERFIGHT = 1478;  // chosen here
constexpr int64_t PID_WORLDBOSS_REVIVE = 1479;      // chosen here

// Those four are the world's; a guild's boss has his own.
constexpr int64_t ofGuildBoss(int64_t worlds) {
    return worlds == PID_WORLDBOSS_ENTERMAP     ? 1450
           : worlds == PID_WORLDBOSS_PLAYERINFO ? 1454
           : worlds == PID_WORLDBOSS_ENTERFIGHT ? 1456
                                                : 1460;
}

} // namespace NetPacketID
