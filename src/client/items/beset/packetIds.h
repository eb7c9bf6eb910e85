#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t KBesetPackContentID = 1240;      // chosen here
constexpr int64_t KBesetEquipInfoID = 1241;        // chosen here
constexpr int64_t KBesetCrystalMoveID = 1242;      // chosen here
constexpr int64_t KBesetCrystalChangeID = 1243;    // chosen here
constexpr int64_t KBesetCrystalSellID = 1244;      // chosen here
constexpr int64_t KBesetCrystalShowID = 1245;      // chosen here
constexpr int64_t KBesetBaptizeID = 1246;          // chosen here
constexpr int64_t KBesetBatchBaptizeID = 1247;     // chosen here
constexpr int64_t KBesetBatchBaptizeSaveID = 1248; // chosen here
constexpr int64_t KBesetPropertyBarOpenID = 1249;  // chosen here
constexpr int64_t KBesetPropertyLockID = 1250;     // chosen here
constexpr int64_t KBesetShopContentID = 1251;      // chosen here
constexpr int64_t KBesetBuyCrystalID = 1252;       // chosen here

} // namespace NetPacketID
