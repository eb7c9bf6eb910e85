#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kCSOpenGambleID = 3506;
constexpr int64_t kCSPhaseID = 3510;
constexpr int64_t kCSSignID = 3511;
constexpr int64_t kCSListID = 3512;
constexpr int64_t kCSStartGameID = 3513;
constexpr int64_t kCSUpgradeID = 3514;
constexpr int64_t kCSGambleID = 3515;
constexpr int64_t kCSCheckGambleID = 3516;
constexpr int64_t kCSMyRecordID = 3517;
constexpr int64_t kCSRankID = 3518;
constexpr int64_t kCSCheckNodeID = 3519;
constexpr int64_t kCSCheckPlayerInfoID = 3520;
constexpr int64_t kCSCheckReportID = 3521;
constexpr int64_t kCSRewardTipID = 3522;

} // namespace NetPacketID
