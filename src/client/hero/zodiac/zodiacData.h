// How far the player has come in the zodiac palaces, and what his last fight there has brought. The checkpoints count
// from 1 and are fought in their order, five to a palace.
#pragma once

#include <cstdint>
#include <optional>

namespace zodiacData {

constexpr int64_t CHECKPOINTS = 5; // in a palace

int64_t getUsedFubenID(); // the last checkpoint that he has passed, 0 before any
void setUsedFubenID(int64_t id);
std::optional<int64_t> nextCheckpoint(); // none before the server has told

struct RewardInfo {
    int64_t soul = 0;
    int64_t goodsId = 0;
};
const std::optional<RewardInfo>& getRewardInfo();
void setRewardInfo(const std::optional<RewardInfo>& reward);

} // namespace zodiacData
