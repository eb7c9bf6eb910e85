#include "localserver/unasked.h"

#include "base/net/NetPacketID.h"
#include "client/battle/fight/packetIds.h"
#include "client/contests/altar/packetIds.h"
#include "client/contests/arena/packetIds.h"
#include "client/contests/dragonLair/packetIds.h"
#include "client/contests/faction/packetIds.h"
#include "client/contests/pandemonium/packetIds.h"
#include "client/guilds/guild/packetIds.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/hero/godWing/packetIds.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/beset/packetIds.h"
#include "client/journeys/groupsCopy/packetIds.h"
#include "client/journeys/instance/packetIds.h"
#include "client/luck/gamble/packetIds.h"
#include "client/luck/sweepstake/packetIds.h"
#include "client/people/email/packetIds.h"
#include "client/world/escort/packetIds.h"
#include "client/world/worldBoss/packetIds.h"

#include <algorithm>
#include <cstdlib>
#include <set>
#include <string_view>

namespace localserver {

using namespace NetPacketID;

namespace {

// Whenever they change, whatever has changed them.
const std::set<int64_t> ALWAYS{
    // The player: level, purses, points, the day's counts, what he is famous for.
    kUpdatePlayerLevelID, kPlayerAbilityID, kUpdatePlayerGoldID, kUpdatePlayerStrengthID, kUpdatePlayerDragonCoinID,
    kUpdatePlayerPrestigeID, kUpdatePlayerExpID, kUpdateEnterPointID, kUpdateEnterExpID, kUpdateEnterLevelID,
    kUpdatePlayerFragonCrystalID, kLookPlayerVIPInfoID, kOpenedNewSysID,
    // What he owns.
    kItemsInventoryChangeID, kEquipmentChangeID, KBesetCrystalChangeID, kAppendOrUpdateHoro, kGodWingUpdateImageID,
    // A battle, and who walks where he is.
    kFightDataID, kFightResultID, kAddOtherPlayerOnMapID, kLeaveMapID, kSCPlayerMoveID,
    // What many do together: a team, and the fight against a boss.
    KTeammessageID, KTeamFullID, KTUpdatetimeID, PID_WORLDBOSS_BOSSHP, PID_WORLDBOSS_BOSSRANKING,
    PID_WORLDBOSS_PLAYERINFO, PID_GUILD_1454, PID_WORLDBOSS_END};

struct Company {
    int64_t request;
    std::set<int64_t> unasked;
};
const Company COMPANY[] = {
    {kReceiveRewoardID, {kRewoardListID, kArenaGiftBagID, PID_DRAGON_DAILY_CRYSTAL}}, // what is left, what it gave
    {kAltarSummonID, {kAltarGetQualityID}}, // or the old grade is offered for the next one
    {kAltarRefreshStatusID, {kAltarGetQualityID}},
    {kAltarRefreshQualityID, {kAltarGetQualityID}},
    {KFightingID, {kFightgroupID, kInstanceSettlement, kOpenCopyChestID}}, // all that the team sees of its battle
    {kRefreshHeroicInstanceID, {kEliteCopyRecordID}},                      // which are open again
    {kPandemoniumInfoID,
     {kPandemoniumBuffID, kPandemoniumBattleID, kPandemoniumRewardInfoID}}, // of these, the open one
    {PID_FACTION_TOGGLE_FACTION_STATE_ID,
     {PID_FACTION_PLAYER_LIST_ID, PID_FACTION_PLAYER_FIGHT_INFO_ID, PID_FACTION_STREAK_LIST_ID}},
    {PID_WORLDBOSS_ENTERMAP, {PID_WORLDBOSS_BOSSINFO}},
    {PID_GUILD_1450, {PID_WORLDBOSS_BOSSINFO}},
    {kEscortLanjieID, {kEscortLanjieLogID}}, // what was won
    {PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS, {PID_GAMBLE_MY_BET_INFO}},
    {PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS, {PID_GAMBLE_MY_BET_INFO}}, // after each draw
    {kArenaChallengeID, {kArenaPersonalInfoID}}, // the history, because of which the client asks for new rivals
    {kSweepstakeBeginID, {kSweepstakeEnterID}},
    {kSweepstakeRefulshID, {kSweepstakeEnterID}},
    {PID_SEALFIEND_2242, {PID_SEALFIEND_2241}},
    {PID_SEALFIEND_2243, {PID_SEALFIEND_2241}},
    {kReadEmailID, {kEmailSummaryID}}, // or pages and reminder keep the old number
    {kDeleteEmailID, {kEmailSummaryID}},
    {kDeleteAllEmailID, {kEmailSummaryID}},
    {kGetAllEnclosureID, {kDeleteEnclosureID}}, // before the answer, for each that was taken
    {kEmailOneKeyLingQuID, {kDeleteEnclosureID}},
};

} // namespace

bool isUnasked(int64_t packetId, int64_t afterRequest) {
    return ALWAYS.contains(packetId) || std::ranges::any_of(COMPANY, [&](const Company& one) {
               return one.request == afterRequest && one.unasked.contains(packetId);
           });
}

bool goesFirst(int64_t packetId) {
    static const std::set<int64_t> FIRST{
        kItemsInventoryChangeID, kEquipmentChangeID, KBesetCrystalChangeID,    kItemsListID,
        kCommodityListID,        KBesetEquipInfoID,  PID_WORLDBOSS_ENTERFIGHT, PID_GUILD_1456};
    return FIRST.contains(packetId);
}

Strictness Strictness::wanted() {
    constexpr double SLOW_LINE = 0.4;
    const char* set = std::getenv("SERVER");
    const std::string_view ways = set ? set : "";
    auto is = [&](std::string_view way) { return ways.find(way) != ways.npos; };
    return {.reversed = is("reversed"), .alone = is("alone"), .gap = is("late") ? SLOW_LINE : 0};
}

Replies Strictness::apply(int64_t request, Replies answer) const {
    auto id = [](const Reply& reply) { return reply.packet().GetPacketID(); };
    const bool isLogin = request <= kPlayerDataID;
    if (isLogin)
        return answer;
    if (alone && std::ranges::count(answer, request, id) > 0)
        std::erase_if(answer,
                      [&](const Reply& reply) { return id(reply) != request && !isUnasked(id(reply), request); });
    if (reversed) {
        std::ranges::reverse(answer);
        std::ranges::stable_partition(answer, goesFirst, id);
    }
    return answer;
}

} // namespace localserver
