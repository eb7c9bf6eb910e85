#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kTrainingRequestID = 1100;
constexpr int64_t kTrainingRequestData = 1102;
constexpr int64_t kTrainingRequestValue = 1110;
constexpr int64_t kTrainingRequestSave = 1111;
constexpr int64_t kTrainingRequestDel = 1112;
constexpr int64_t PID_IMPART_ID = 1114;

} // namespace NetPacketID
