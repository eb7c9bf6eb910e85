#include "localserver/unasked.h"

#include "base/net/NetPacketID.h"
#include "client/battle/embattle/packetIds.h"
#include "client/battle/fight/packetIds.h"
#include "client/city/task/packetIds.h"
#include "client/contests/abattoir/packetIds.h"
#include "client/contests/altar/packetIds.h"
#include "client/contests/arena/packetIds.h"
#include "client/contests/dragonLair/packetIds.h"
#include "client/contests/faction/packetIds.h"
#include "client/contests/pandemonium/packetIds.h"
#include "client/guilds/guild/packetIds.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/hero/godWing/packetIds.h"
#include "client/hero/lifeTree/packetIds.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/practice/packetIds.h"
#include "client/hero/stunt/packetIds.h"
#include "client/hero/zodiac/packetIds.h"
#include "client/items/beset/packetIds.h"
#include "client/items/gem/packetIds.h"
#include "client/journeys/groupsCopy/packetIds.h"
#include "client/journeys/instance/packetIds.h"
#include "client/luck/gamble/packetIds.h"
#include "client/luck/sweepstake/packetIds.h"
#include "client/offers/vip/packetIds.h"
#include "client/people/chat/packetIds.h"
#include "client/people/email/packetIds.h"
#include "client/people/flower/packetIds.h"
#include "client/world/escort/packetIds.h"
#include "client/world/worldBoss/packetIds.h"
#include "client/world/worldFindDragon/packetIds.h"

#include <algorithm>
#include <cstdlib>
#include <set>
#include <string_view>

namespace localserver {

using namespace NetPacketID;

namespace {

// Told as soon as they change, whatever has changed them: a request of the player's, somebody else, or the time.
const std::set<int64_t> CHANGES{
    // The player: levels, purses, the day's counts, power, what has opened for him, the awards that wait, and what a
    // card has turned him into, also somebody else's.
    kUpdatePlayerLevelID, kPlayerAbilityID, kUpdatePlayerGoldID, kUpdatePlayerStrengthID, kUpdatePlayerDragonCoinID,
    kUpdatePlayerPrestigeID, kUpdatePlayerExpID, kUpdatePlayerSoulID, kUpdateEnterPointID, kUpdateEnterExpID,
    kUpdateEnterLevelID, kUpdatePlayerFragonCrystalID, kUpdateCrystalID, kAstrologyFragmentID, kLookPlayerVIPInfoID,
    PID_UPDATE_COMBATEFFECTIVENESS, kOpenedNewSysID, kRewoardListID, kShapesShiftChangeID,
    // His heroes: the whole list when one comes, leaves or is taught by another, with the line-up that he joins, then
    // what has become of one.
    kPartnerListID, kMatrixMethodID, kUpdatePlayerHPID, kUpdatePlayerBodyID, kUpdateAdvanceAttriID,
    // What he owns: items, worn equipment, crystals, gems and their grooves, horoscopes, pets and their bag.
    kItemsInventoryChangeID, kEquipmentChangeID, KBesetCrystalChangeID, Gem_LookBackpackID, Gem_RefreshEquipItemID,
    kAppendOrUpdateHoro, kDropHoroscope, KPetInfoUpdateID, KPetBeiBaoUpdateID,
    // How far he has come: quests, instances, colosseum, lairs, palaces, martial soul, meditation, life tree, altar.
    kSendCurrentTaskID, kUpdateClientCopyProgressID, kEliteCopyRecordID, kAbattoirFightOverID, kAbattoirFightOverNumID,
    kUpdateTodayCaveID, kUpdateCaveMaxID, kZodiacToCheckpointID, kStuntCurInfoPacket, kPracticeDetailID,
    kLifeTreeLifeTreeLvID, kAltarRefreshStatusID, kAltarGetQualityID,
    // What his recharges have opened.
    kFirstGiftPackageID, kRFeedbackInfoChangeID, KagainGiftBagID,
    // Whose member he is: taken in, thrown out, or gone.
    PID_GUILD_2204,
    // Who is on the map with him, and what walks behind them.
    kAddOtherPlayerOnMapID, kLeaveMapID, kSCPlayerMoveID, kPlayerDirectJumpID, kUpdatePetsID, kGodWingUpdateImageID,
    // The convoys on the road, the queen, and who has robbed whom.
    kEscortUpdataHusongID, kEscortDeleteHusongID, kEscortSuccessHusongID, kEscortLanjieLogID, kEscortBeBuddhaID,
    // A team, the faction battle and the fight against a boss, to all who take part.
    KTeammessageID, KTeamFullID, KTUpdatetimeID, PID_FACTION_PLAYER_LIST_ID, PID_FACTION_PLAYER_FIGHT_INFO_ID,
    PID_FACTION_STREAK_LIST_ID, PID_WORLDBOSS_BOSSHP, PID_WORLDBOSS_BOSSRANKING, PID_WORLDBOSS_PLAYERINFO,
    PID_GUILD_1454, PID_WORLDBOSS_END,
    // A battle and what it has brought.
    kFightDataID, kFightResultID, kFightgroupID, kInstanceSettlement, kOpenCopyChestID,
    // What everybody hears of: talk, somebody's luck, gifts and summons.
    kTalkID, kBossNoticeID, kAstrologyGoldID, kStuntActivationPacket, PID_FLOWER_NOTICE, kEscortQueenNoticeID,
    kEscortQueenSuccessNoticeID, kEscortSummonPellamNoticeID};

// What else comes of single requests. Some have no answer of their own, but this one.
struct Company {
    std::set<int64_t> requests, unasked;
};
const Company COMPANY[] = {
    {{kResetConnectionID}, {kPlayerAbilityID}}, // all counts of the day, as some may have been lost with the connection
    {{kReceiveRewoardID}, {kArenaGiftBagID, PID_DRAGON_DAILY_CRYSTAL}}, // what arena and lairs gave
    {{kUseItemID}, {kRandomBoxID}},                                     // what a chest held
    {{kArrangeInventoryID}, {kItemsListID}},
    {{kReadEmailID, kDeleteEmailID, kDeleteAllEmailID}, {kEmailSummaryID}}, // or pages and reminder keep the old number
    {{kEmailSummaryRequstID}, {kEmailSummaryID}},
    {{kGetAllEnclosureID, kEmailOneKeyLingQuID}, {kDeleteEnclosureID}}, // for each attachment that was taken
    {{kArenaChallengeID}, {kArenaPersonalInfoID}}, // the history, because of which the client asks for new rivals
    {{kAbattoirFightID}, {kAbattoirRewardID}},
    {{kZodiacPlayID}, {kZodiacEarningsID}},
    {{PID_DRAGON_CLIMBINGTOWER, PID_DRAGON_SWEEP}, {PID_DRAGON_EARNINGS}},
    {{kPandemoniumInfoID}, // what the open screen shows: one of these
     {kPandemoniumBuffID, kPandemoniumBattleID, kPandemoniumRewardInfoID}},
    {{PID_WORLDBOSS_ENTERMAP, PID_GUILD_1450}, {PID_WORLDBOSS_BOSSINFO}},
    {{kEscortZhaoHuanPellamID}, {kEscortRefreshID}}, // the grade of the next convoy
    {{PID_GUILD_2282}, {PID_GUILD_2283}},            // the first page of what was found
    {{PID_SEALFIEND_2242, PID_SEALFIEND_2243}, {PID_SEALFIEND_2241, PID_SEALFIEND_2244}}, // who is there, what it gave
    {{kLookCardStatusID, kFlipOneTimesID, kResetOneTimesID}, {kChangeLuckUseTimesID, kUpdateCardID}},
    {{PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS, PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS}, // also after each draw
     {PID_GAMBLE_MY_BET_INFO, PID_GAMBLE_OTHER_PLAYER_BET_INFO}},
    {{kSweepstakeBeginID, kSweepstakeRefulshID}, {kSweepstakeEnterID}}, // the wheel as it hangs now
    {{kFriendNotOnlineTalkID}, {PID_GUILD_2266}},
    {{kRechargeServerVerify1}, {kRechargeServerVerify3}}, // once the receipt has been checked
};

} // namespace

bool isUnasked(int64_t packetId, int64_t afterRequest) {
    return CHANGES.contains(packetId) || std::ranges::any_of(COMPANY, [&](const Company& one) {
               return one.requests.contains(afterRequest) && one.unasked.contains(packetId);
           });
}

bool goesFirst(int64_t packetId) {
    static const std::set<int64_t> FIRST{
        kEnterSceneID,    kItemsInventoryChangeID, kEquipmentChangeID,       KBesetCrystalChangeID, kItemsListID,
        kCommodityListID, KBesetEquipInfoID,       PID_WORLDBOSS_ENTERFIGHT, PID_GUILD_1456};
    return FIRST.contains(packetId);
}

Strictness Strictness::wanted() {
    constexpr double SLOW_LINE = 0.4;
    const char* set = std::getenv("SERVER");
    const std::string_view ways = set ? set : "";
    auto is = [&](std::string_view way) { return ways.find(way) != ways.npos; };
    return {.reversed = is("reversed"), .alone = is("alone"), .delay = is("late") ? SLOW_LINE : 0};
}

Replies Strictness::apply(int64_t request, Replies answer) const {
    auto id = [](const Reply& reply) { return reply.packet().GetPacketID(); };
    const bool isLogin = request <= kPlayerDataID;
    if (isLogin)
        return answer;
    if (alone)
        std::erase_if(answer,
                      [&](const Reply& reply) { return id(reply) != request && !isUnasked(id(reply), request); });
    if (!reversed)
        return answer;
    Replies turned(answer.rbegin(), answer.rend());
    for (Reply& place : turned) { // two packets of a kind are two states of one thing: they keep their order
        const auto next = std::ranges::find(answer, id(place), id);
        place = *next;
        answer.erase(next);
    }
    std::ranges::stable_partition(turned, goesFirst, id);
    return turned;
}

} // namespace localserver
