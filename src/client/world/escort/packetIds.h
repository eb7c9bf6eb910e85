#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kEscortZhaoHuanBuddhaID = 2107;
constexpr int64_t kEscortBeBuddhaID = 2121;
constexpr int64_t kEscortContributionID = 2124;
constexpr int64_t kEscortListID = 2130;                // chosen here
constexpr int64_t kEscortRefreshID = 2131;             // chosen here
constexpr int64_t kEscortBeginHusongID = 2132;         // chosen here
constexpr int64_t kEscortRgisterHusongID = 2133;       // chosen here
constexpr int64_t kEscortUpdataHusongID = 2134;        // chosen here
constexpr int64_t kEscortDeleteHusongID = 2135;        // chosen here
constexpr int64_t kEscortResetHusongID = 2136;         // chosen here
constexpr int64_t kEscortOverHusongID = 2137;          // chosen here
constexpr int64_t kEscortExitHusongID = 2138;          // chosen here
constexpr int64_t kEscortSuccessHusongID = 2139;       // chosen here
constexpr int64_t kEscortHusongFailureID = 2140;       // chosen here
constexpr int64_t kEscortLanjieID = 2141;              // chosen here
constexpr int64_t kEscortBeLanjieID = 2142;            // chosen here
constexpr int64_t kEscortRepelLanjieID = 2143;         // chosen here
constexpr int64_t kEscortLanjieLogID = 2144;           // chosen here
constexpr int64_t kEscortFriendShouhuID = 2145;        // chosen here
constexpr int64_t kEscortFriendStateHusongID = 2146;   // chosen here
constexpr int64_t kEscortFriendSuccessHusongID = 2147; // chosen here
constexpr int64_t kEscortQueryShiZheID = 2148;         // chosen here
constexpr int64_t kEscortZhaoHuanPellamID = 2149;      // chosen here
constexpr int64_t kEscortSummonPellamNoticeID = 2150;  // chosen here
constexpr int64_t kEscortQueenNoticeID = 2151;         // chosen here
constexpr int64_t kEscortQueenSuccessNoticeID = 2152;  // chosen here

} // namespace NetPacketID
