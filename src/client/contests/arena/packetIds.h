#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kArenaPersonalInfoID = 710;
constexpr int64_t kArenaChallengeID = 711;
constexpr int64_t kPlusArenaChallengeTimesID = 712;
constexpr int64_t kLookArmoryID = 713;
constexpr int64_t kArenaNotifyID = 714;
constexpr int64_t kArenaGiftBagID = 715;

} // namespace NetPacketID
