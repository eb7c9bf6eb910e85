#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kArenaPersonalInfoID = 710;       // chosen here
constexpr int64_t kArenaChallengeID = 711;          // chosen here
constexpr int64_t kPlusArenaChallengeTimesID = 712; // chosen here
constexpr int64_t kLookArmoryID = 713;              // chosen here
constexpr int64_t kArenaNotifyID = 714;             // chosen here
constexpr int64_t kArenaGiftBagID = 715;            // chosen here

} // namespace NetPacketID
