#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kPandemoniumInfoID = 5801;
constexpr int64_t kPandemoniumBuffID = 5802;
constexpr int64_t kPandemoniumBattleID = 5803;
constexpr int64_t kPandemoniumRewardInfoID = 5804;
constexpr int64_t kPandemoniumAddBuffID = 5805;
constexpr int64_t kPandemoniumFightID = 5806;
constexpr int64_t kPandemoniumGetRewardID = 5807;
constexpr int64_t kPandemoniumLookRankID = 5808;
constexpr int64_t kPandemoniumBuyChallengeCountID = 5809;
constexpr int64_t kPandemoniumEnterBattleID = 5810;
constexpr int64_t kPandemoniumBackID = 5811;
constexpr int64_t kPandemoniumResurgenceID = 5812;
constexpr int64_t kPandemoniumAddStarID = 5813;

} // namespace NetPacketID
