#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kCrossCSPhaseID = 3530;           // chosen here
constexpr int64_t kCrossCSSignID = 3531;            // chosen here
constexpr int64_t kCrossCSListID = 3532;            // chosen here
constexpr int64_t kCrossCSStartGameID = 3533;       // chosen here
constexpr int64_t kCrossCSUpgradeID = 3534;         // chosen here
constexpr int64_t kCrossCSOpenGambleID = 3535;      // chosen here
constexpr int64_t kCrossCSGambleID = 3536;          // chosen here
constexpr int64_t kCrossCSCheckGambleID = 3537;     // chosen here
constexpr int64_t kCrossCSMyRecordID = 3538;        // chosen here
constexpr int64_t kCrossCSRankID = 3539;            // chosen here
constexpr int64_t kCrossCSCheckNodeID = 3540;       // chosen here
constexpr int64_t kCrossCSCheckPlayerInfoID = 3541; // chosen here
constexpr int64_t kCrossCSCheckReportID = 3542;     // chosen here

} // namespace NetPacketID
