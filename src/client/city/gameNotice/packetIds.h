#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t mNoticeExplain = 2703;
constexpr int64_t mNoticeForthwithPublish = 2710; // chosen here
constexpr int64_t mNoticeLoopUpdate = 2711;       // chosen here
constexpr int64_t mNoticeLoopDel = 2712;          // chosen here
constexpr int64_t kSigninSysID = 5602;
constexpr int64_t kSignSupplementID = 5603;
constexpr int64_t kSigninRewardID = 5604;
constexpr int64_t kSigninCurMonthID = 5610; // chosen here

} // namespace NetPacketID
