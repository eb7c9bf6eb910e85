#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kAltarRefreshStatusID = 4700;      // chosen here
constexpr int64_t kAltarGetQualityID = 4701;         // chosen here
constexpr int64_t kAltarRefreshQualityID = 4702;     // chosen here
constexpr int64_t kAltarPickID = 4703;               // chosen here
constexpr int64_t kAltarSummonID = 4704;             // chosen here
constexpr int64_t kAltarBatchSummonID = 4705;        // chosen here
constexpr int64_t kAltarOpenPillarID = 4706;         // chosen here
constexpr int64_t kAltarUpgradePillarID = 4707;      // chosen here
constexpr int64_t kAltarReduceCoolDownTimeID = 4708; // chosen here
constexpr int64_t kAltarBuyDragonCrystalID = 4709;   // chosen here

} // namespace NetPacketID
