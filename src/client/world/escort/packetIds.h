#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kEscortZhaoHuanBuddhaID = 2107;
constexpr int64_t kEscortBeBuddhaID = 2121;
constexpr int64_t kEscortContributionID = 2124;
constexpr int64_t kEscortListID = 2130;
constexpr int64_t kEscortRefreshID = 2131;
constexpr int64_t kEscortBeginHusongID = 2132;
constexpr int64_t kEscortRgisterHusongID = 2133;
constexpr int64_t kEscortUpdataHusongID = 2134;
constexpr int64_t kEscortDeleteHusongID = 2135;
constexpr int64_t kEscortResetHusongID = 2136;
constexpr int64_t kEscortOverHusongID = 2137;
constexpr int64_t kEscortExitHusongID = 2138;
constexpr int64_t kEscortSuccessHusongID = 2139;
constexpr int64_t kEscortHusongFailureID = 2140;
constexpr int64_t kEscortLanjieID = 2141;
constexpr int64_t kEscortBeLanjieID = 2142;
constexpr int64_t kEscortRepelLanjieID = 2143;
constexpr int64_t kEscortLanjieLogID = 2144;
constexpr int64_t kEscortFriendShouhuID = 2145;
constexpr int64_t kEscortFriendStateHusongID = 2146;
constexpr int64_t kEscortFriendSuccessHusongID = 2147;
constexpr int64_t kEscortQueryShiZheID = 2148;
constexpr int64_t kEscortZhaoHuanPellamID = 2149;
constexpr int64_t kEscortSummonPellamNoticeID = 2150;
constexpr int64_t kEscortQueenNoticeID = 2151;
constexpr int64_t kEscortQueenSuccessNoticeID = 2152;

} // namespace NetPacketID
