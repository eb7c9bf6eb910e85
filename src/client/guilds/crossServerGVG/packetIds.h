#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kGVGWeedOutListID = 5903;
constexpr int64_t kGVGWeedOutCheckID = 5904;
constexpr int64_t kGVGChallengeListID = 5908;
constexpr int64_t kGVGChallengeID = 5910;
constexpr int64_t kGVGactivityNoticeID = 5912;
constexpr int64_t kGVGReportNoticeID = 5913;
constexpr int64_t kGVGConditionID = 5920;       // chosen here
constexpr int64_t kGVGSignUpID = 5921;          // chosen here
constexpr int64_t kGVGPushNoticeID = 5922;      // chosen here
constexpr int64_t kGVGMemberCountListID = 5924; // chosen here
constexpr int64_t kGVGXDuelListID = 5925;       // chosen here
constexpr int64_t kGVGXDuelInfoID = 5926;       // chosen here
constexpr int64_t kGVGCheckReportID = 5927;     // chosen here
constexpr int64_t kGVGCheckRankID = 5928;       // chosen here

} // namespace NetPacketID
