#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kFriendListID = 1800;
constexpr int64_t kFriendFocuseToID = 1803;
constexpr int64_t kFriendStartTalkID = 1807;
constexpr int64_t kFriendCancelFocuseID = 1810;
constexpr int64_t kFriendByFocusedID = 1811;
constexpr int64_t kFriendTalkToID = 1812;
constexpr int64_t kFriendNotOnlineTalkID = 1813;
constexpr int64_t kFriendRecentlyListID = 1814;
constexpr int64_t kFriendAddRecentlyID = 1815;
constexpr int64_t kFriendBlackListID = 1816;
constexpr int64_t kFriendAddBlackListID = 1817;
constexpr int64_t kPlayerLogin = 1818;
constexpr int64_t kPlayerLogout = 1819;
constexpr int64_t kTalkID = 1830;
constexpr int64_t kNoticeID = 1831;
constexpr int64_t kEliteInstanceID = 1832;
constexpr int64_t kDragonCoin = 1833;
constexpr int64_t kChatCommandID = 10000;

} // namespace NetPacketID
