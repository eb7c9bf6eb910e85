#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kLookCardStatusID = 4810;     // chosen here
constexpr int64_t kFlipOneTimesID = 4811;       // chosen here
constexpr int64_t kResetOneTimesID = 4812;      // chosen here
constexpr int64_t kConfirmCardID = 4813;        // chosen here
constexpr int64_t kUpdateCardID = 4814;         // chosen here
constexpr int64_t kChangeLuckUseTimesID = 4815; // chosen here
constexpr int64_t kFindDragonNoticeID = 4816;   // chosen here

} // namespace NetPacketID
