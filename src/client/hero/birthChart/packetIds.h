#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kUpdateNpc = 1300;          // chosen here
constexpr int64_t kHuntOnce = 1301;           // chosen here
constexpr int64_t kCallEnvoy = 1302;          // chosen here
constexpr int64_t kPickHoroscope = 1303;      // chosen here
constexpr int64_t kSellHoroscope = 1304;      // chosen here
constexpr int64_t kUpdatePacket = 1305;       // chosen here
constexpr int64_t kExpandHoroPacket = 1306;   // chosen here
constexpr int64_t kAppendOrUpdateHoro = 1308; // chosen here
constexpr int64_t kMoveHoroscope = 1309;      // chosen here
constexpr int64_t kEatHoroscope = 1310;       // chosen here
constexpr int64_t kDropHoroscope = 1311;      // chosen here
constexpr int64_t kExchangeNebula = 1312;     // chosen here
constexpr int64_t kExchangeHoroscope = 1313;  // chosen here
constexpr int64_t kAstrologyGoldID = 1314;    // chosen here

} // namespace NetPacketID
