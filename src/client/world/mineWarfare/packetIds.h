#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kMineAreaInfoID = 5701;
constexpr int64_t kMinePlayerInfoID = 5702;
constexpr int64_t kMineAbandonID = 5703;
constexpr int64_t kMineBuyPlunderID = 5704;
constexpr int64_t kMineBuyOccupyID = 5705;
constexpr int64_t kMineFightInfoID = 5706;
constexpr int64_t kMineTheGrandID = 5707;
constexpr int64_t kMineOccupyInfoID = 5708;
constexpr int64_t kMineExecPlunderID = 5709;
constexpr int64_t kMineExecOccupyID = 5710;
constexpr int64_t kMineOpenID = 5711;
constexpr int64_t kMineAttackNoticeID = 5712;
constexpr int64_t kMineNullID = 5713;

} // namespace NetPacketID
