#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kCrossCSPhaseID = 3530;
constexpr int64_t kCrossCSSignID = 3531;
constexpr int64_t kCrossCSListID = 3532;
constexpr int64_t kCrossCSStartGameID = 3533;
constexpr int64_t kCrossCSUpgradeID = 3534;
constexpr int64_t kCrossCSOpenGambleID = 3535;
constexpr int64_t kCrossCSGambleID = 3536;
constexpr int64_t kCrossCSCheckGambleID = 3537;
constexpr int64_t kCrossCSMyRecordID = 3538;
constexpr int64_t kCrossCSRankID = 3539;
constexpr int64_t kCrossCSCheckNodeID = 3540;
constexpr int64_t kCrossCSCheckPlayerInfoID = 3541;
constexpr int64_t kCrossCSCheckReportID = 3542;

} // namespace NetPacketID
