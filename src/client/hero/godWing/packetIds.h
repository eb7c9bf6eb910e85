#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kGodWingBeginID = 1370;       // chosen here
constexpr int64_t kGodWingActivateID = 1371;    // chosen here
constexpr int64_t kGodWingStrengthenID = 1372;  // chosen here
constexpr int64_t kGodWingLevelUpID = 1373;     // chosen here
constexpr int64_t kGodWingBuyFragmentID = 1374; // chosen here
constexpr int64_t kGodWingUpdateID = 1375;      // chosen here
constexpr int64_t kGodWingUpdateImageID = 1376; // chosen here

} // namespace NetPacketID
