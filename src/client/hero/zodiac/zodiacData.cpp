#include "client/hero/zodiac/zodiacData.h"

#include "base/kit/forgetPlayer.h"
#include "client/items/equip/enchantExchange.h"

namespace zodiacData {

namespace {

std::optional<int64_t> lastPassed;
std::optional<RewardInfo> lastReward;
const ForgetsPlayer forgets([] {
    lastPassed.reset();
    lastReward.reset();
});

} // namespace

int64_t getUsedFubenID() { return lastPassed.value_or(0); }
void setUsedFubenID(int64_t id) {
    lastPassed = id;
    enchantExchange::setSegments(id / CHECKPOINTS);
}
std::optional<int64_t> nextCheckpoint() { return lastPassed ? std::optional(*lastPassed + 1) : std::nullopt; }

const std::optional<RewardInfo>& getRewardInfo() { return lastReward; }
void setRewardInfo(const std::optional<RewardInfo>& reward) { lastReward = reward; }

} // namespace zodiacData
