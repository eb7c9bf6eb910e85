#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kLookCardStatusID = 4810;
constexpr int64_t kFlipOneTimesID = 4811;
constexpr int64_t kResetOneTimesID = 4812;
constexpr int64_t kConfirmCardID = 4813;
constexpr int64_t kUpdateCardID = 4814;
constexpr int64_t kChangeLuckUseTimesID = 4815;
constexpr int64_t kFindDragonNoticeID = 4816;

} // namespace NetPacketID
