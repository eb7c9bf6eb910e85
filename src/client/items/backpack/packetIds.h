#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kTrainingRequestID = 1100;
constexpr int64_t kTrainingRequestData = 1102;
constexpr int64_t kTrainingRequestValue = 1110; // chosen here
constexpr int64_t kTrainingRequestSave = 1111;  // chosen here
constexpr int64_t kTrainingRequestDel = 1112;   // chosen here
constexpr int64_t PID_IMPART_ID = 1114;         // chosen here

} // namespace NetPacketID
