#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kAltarRefreshStatusID = 4700;
constexpr int64_t kAltarGetQualityID = 4701;
constexpr int64_t kAltarRefreshQualityID = 4702;
constexpr int64_t kAltarPickID = 4703;
constexpr int64_t kAltarSummonID = 4704;
constexpr int64_t kAltarBatchSummonID = 4705;
constexpr int64_t kAltarOpenPillarID = 4706;
constexpr int64_t kAltarUpgradePillarID = 4707;
constexpr int64_t kAltarReduceCoolDownTimeID = 4708;
constexpr int64_t kAltarBuyDragonCrystalID = 4709;

} // namespace NetPacketID
