#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kGodWingBeginID = 1370;
constexpr int64_t kGodWingActivateID = 1371;
constexpr int64_t kGodWingStrengthenID = 1372;
constexpr int64_t kGodWingLevelUpID = 1373;
constexpr int64_t kGodWingBuyFragmentID = 1374;
constexpr int64_t kGodWingUpdateID = 1375;
constexpr int64_t kGodWingUpdateImageID = 1376;

} // namespace NetPacketID
