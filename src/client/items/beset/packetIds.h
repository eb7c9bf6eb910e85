#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t KBesetPackContentID = 1240;
constexpr int64_t KBesetEquipInfoID = 1241;
constexpr int64_t KBesetCrystalMoveID = 1242;
constexpr int64_t KBesetCrystalChangeID = 1243;
constexpr int64_t KBesetCrystalSellID = 1244;
constexpr int64_t KBesetCrystalShowID = 1245;
constexpr int64_t KBesetBaptizeID = 1246;
constexpr int64_t KBesetBatchBaptizeID = 1247;
constexpr int64_t KBesetBatchBaptizeSaveID = 1248;
constexpr int64_t KBesetPropertyBarOpenID = 1249;
constexpr int64_t KBesetPropertyLockID = 1250;
constexpr int64_t KBesetShopContentID = 1251;
constexpr int64_t KBesetBuyCrystalID = 1252;

} // namespace NetPacketID
