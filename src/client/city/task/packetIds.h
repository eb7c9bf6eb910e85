#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kAcceptTaskID = 600;
constexpr int64_t kSubmitTaskID = 601;
constexpr int64_t KHasSubmitedNormalTaskID = 603;
constexpr int64_t kSendCurrentTaskID = 604;
constexpr int64_t kGiveupCurrentTaskID = 605;

} // namespace NetPacketID
