#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_WORLDBOSS_ENTERMAP = 1450;
constexpr int64_t PID_WORLDBOSS_PLAYERINFO = 1454;
constexpr int64_t PID_WORLDBOSS_ENTERFIGHT = 1456;
constexpr int64_t PID_WORLDBOSS_REVIVE = 1460;
constexpr int64_t PID_WORLDBOSS_BOSSINFO = 1470;
constexpr int64_t PID_WORLDBOSS_BOSSHP = 1471;
constexpr int64_t PID_WORLDBOSS_BOSSRANKING = 1472;
constexpr int64_t PID_WORLDBOSS_WASKILLED = 1473;
constexpr int64_t kBossNoticeID = 1475;

} // namespace NetPacketID
