#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kEnterCopySceneID = 400;
constexpr int64_t kIntoBattleID = 401;
constexpr int64_t kOpenCopyChestID = 402;
constexpr int64_t kUpdateClientCopyProgressID = 403;
constexpr int64_t kSweepCopySceneID = 404;
constexpr int64_t kCopySceneScoreID = 405;
constexpr int64_t kGetEliteCopyRaidersListID = 406;
constexpr int64_t kLookRaidersID = 407;
constexpr int64_t kEliteCopyRecordID = 408;
constexpr int64_t kPickChestGoodsID = 409;
constexpr int64_t kRefreshHeroicInstanceID = 410;
constexpr int64_t kInstanceSettlement = 902;
constexpr int64_t kCreateRoleFightReport = 914; // chosen here

} // namespace NetPacketID
