#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kUpdateNpc = 1300;
constexpr int64_t kHuntOnce = 1301;
constexpr int64_t kCallEnvoy = 1302;
constexpr int64_t kPickHoroscope = 1303;
constexpr int64_t kSellHoroscope = 1304;
constexpr int64_t kUpdatePacket = 1305;
constexpr int64_t kExpandHoroPacket = 1306;
constexpr int64_t kAppendOrUpdateHoro = 1308;
constexpr int64_t kMoveHoroscope = 1309;
constexpr int64_t kEatHoroscope = 1310;
constexpr int64_t kDropHoroscope = 1311;
constexpr int64_t kExchangeNebula = 1312;
constexpr int64_t kExchangeHoroscope = 1313;
constexpr int64_t kAstrologyGoldID = 1314;

} // namespace NetPacketID
