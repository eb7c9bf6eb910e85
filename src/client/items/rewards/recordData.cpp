/*
 * Keeps the online reward and the kind of award being claimed for the current player, and derives
 * from playerInfo which awards are waiting and what to tell him about one. Both kept values are
 * empty until a setter fills them, and setting an empty one clears them again.
 */
#include "client/items/rewards/recordData.h"

#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"

namespace recordData {

namespace {
std::optional<OnlineStrengthReword> onlineReward;
std::optional<int64_t> claimed;

// Any further state about the player that is added above must be reset here too, or it would
// outlive him.
const ForgetsPlayer forgets([] {
    onlineReward.reset();
    claimed.reset();
});

constexpr int64_t SALARY_PER_LEVEL = 2200;
} // namespace

std::optional<OnlineStrengthReword> getOnlineStrengthReword() { return onlineReward; }
void setOnlineStrengthReword(std::optional<OnlineStrengthReword> reward) { onlineReward = reward; }
std::optional<int64_t> getReceiveRewardOfType() { return claimed; }
void setReceiveRewardOfType(std::optional<int64_t> kind) { claimed = kind; }

// The position in the award list is the kind: a list of 0, 1, 0, 1 gives kinds 1 and 3, in rising
// order.
std::vector<int64_t> getAwardData() {
    std::vector<int64_t> kinds;
    const auto& waiting = playerInfo::getAwardList();
    for (size_t kind = 0; kind < waiting.size(); ++kind)
        if (waiting[kind])
            kinds.push_back(static_cast<int64_t>(kind));
    return kinds;
}

std::string receiveRewardPromptInfo(int64_t kind) {
    using namespace GEnum::EAwardList;
    switch (kind) {
    case DailySalary: {
        // Falls back to the player's own level while there is no main role. Level 10 makes 10 *
        // 2200 = 22000.
        auto* role = playerInfo::getMainRoleInfo();
        int64_t level = role ? role->expLevel : playerInfo::getExpLevel();
        return format(text("AWARD_DAILY_SALARY_TIP"), level, level * SALARY_PER_LEVEL);
    }
    case WorldBoss:
        return text("AWARD_WORLD_BOSS_TIP");
    case GuildBoss:
        return text("AWARD_GUILD_BOSS_TIP");
    case GuildWar:
        return text("AWARD_GUILD_WAR_TIP");
    case XunLongDuoBaoRanking:
        return text("GUILD_XUN_LONG_DUO_BAO_RANKING");
    case XunLongDuoBaoAllPoint:
        return text("GUILD_XUN_LONG_DUO_BAO_ALL_POINT");
    case XunLongDuoBaoPlayCount:
        return text("GUILD_XUN_LONG_DUO_BAO_PLAY_COUNT");
    case Dragonshard:
    case RankReward:
    case ChamptionGoldReward:
    case ChamptionSilverReward:
        return text("AWARD_RECEIVE_SUCCESS");
    case GuildWarRank:
        return text("GUILD_WAR_RECEIVE_RANK_AWARD_SUCCESS_MSG");
    case GuildWarGift:
        return text("GUILD_WAR_RECEIVE_GIFT_AWARD_SUCCESS_MSG");
    // An unknown kind gives an empty text.
    default:
        return "";
    }
}

} // namespace recordData
