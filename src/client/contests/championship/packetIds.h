#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kCSOpenGambleID = 3506;
constexpr int64_t kCSPhaseID = 3510;           // chosen here
constexpr int64_t kCSSignID = 3511;            // chosen here
constexpr int64_t kCSListID = 3512;            // chosen here
constexpr int64_t kCSStartGameID = 3513;       // chosen here
constexpr int64_t kCSUpgradeID = 3514;         // chosen here
constexpr int64_t kCSGambleID = 3515;          // chosen here
constexpr int64_t kCSCheckGambleID = 3516;     // chosen here
constexpr int64_t kCSMyRecordID = 3517;        // chosen here
constexpr int64_t kCSRankID = 3518;            // chosen here
constexpr int64_t kCSCheckNodeID = 3519;       // chosen here
constexpr int64_t kCSCheckPlayerInfoID = 3520; // chosen here
constexpr int64_t kCSCheckReportID = 3521;     // chosen here
constexpr int64_t kCSRewardTipID = 3522;       // chosen here

} // namespace NetPacketID
