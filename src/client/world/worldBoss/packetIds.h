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

// A guild's boss has numbers of his own for the last four.
constexpr int64_t PID_GUILD_1450 = 1450;
constexpr int64_t PID_GUILD_1454 = 1454;
constexpr int64_t PID_GUILD_1456 = 1456;
constexpr int64_t PID_GUILD_1460 = 1460;
constexpr int64_t ofGuildBoss(int64_t worlds) {
    return worlds == PID_WORLDBOSS_ENTERMAP     ? PID_GUILD_1450
           : worlds == PID_WORLDBOSS_PLAYERINFO ? PID_GUILD_1454
           : worlds == PID_WORLDBOSS_ENTERFIGHT ? PID_GUILD_1456
                                                : PID_GUILD_1460;
}

} // namespace NetPacketID
