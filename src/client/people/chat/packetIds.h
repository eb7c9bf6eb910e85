#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kFriendListID = 1800;
constexpr int64_t kFriendFocuseToID = 1803;
constexpr int64_t kFriendStartTalkID = 1807;
constexpr int64_t kFriendCancelFocuseID = 1810;  // chosen here
constexpr int64_t kFriendByFocusedID = 1811;     // chosen here
constexpr int64_t kFriendTalkToID = 1812;        // chosen here
constexpr int64_t kFriendNotOnlineTalkID = 1813; // chosen here
constexpr int64_t kFriendRecentlyListID = 1814;  // chosen here
constexpr int64_t kFriendAddRecentlyID = 1815;   // chosen here
constexpr int64_t kFriendBlackListID = 1816;     // chosen here
constexpr int64_t kFriendAddBlackListID = 1817;  // chosen here
constexpr int64_t kPlayerLogin = 1818;           // chosen here
constexpr int64_t kPlayerLogout = 1819;          // chosen here
constexpr int64_t kTalkID = 1830;                // chosen here
constexpr int64_t kNoticeID = 1831;              // chosen here
constexpr int64_t kEliteInstanceID = 1832;       // chosen here
constexpr int64_t kDragonCoin = 1833;            // chosen here
constexpr int64_t kChatCommandID = 10000;

} // namespace NetPacketID
