#include "localserver/unasked.h"

#include "base/net/NetPacketID.h"
#include "client/battle/embattle/packetIds.h"
#include "client/battle/fight/packetIds.h"
#include "client/city/gameNotice/packetIds.h"
#include "client/city/task/packetIds.h"
#include "client/contests/abattoir/packetIds.h"
#include "client/contests/altar/packetIds.h"
#include "client/contests/arena/packetIds.h"
#include "client/contests/championship/packetIds.h"
#include "client/contests/crossServerCS/packetIds.h"
#include "client/contests/dragonLair/packetIds.h"
#include "client/contests/faction/packetIds.h"
#include "client/contests/pandemonium/packetIds.h"
#include "client/contests/ranking/packetIds.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/packetIds.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/hero/godWing/packetIds.h"
#include "client/hero/lifeTree/packetIds.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/practice/packetIds.h"
#include "client/hero/stunt/packetIds.h"
#include "client/hero/thaumaturgy/packetIds.h"
#include "client/hero/zodiac/packetIds.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/beset/packetIds.h"
#include "client/items/gem/packetIds.h"
#include "client/journeys/groupsCopy/packetIds.h"
#include "client/journeys/instance/packetIds.h"
#include "client/luck/gamble/packetIds.h"
#include "client/luck/smashEgg/packetIds.h"
#include "client/luck/sweepstake/packetIds.h"
#include "client/offers/activity/packetIds.h"
#include "client/offers/downloadGift/packetIds.h"
#include "client/offers/superValue/packetIds.h"
#include "client/offers/vip/packetIds.h"
#include "client/people/chat/packetIds.h"
#include "client/people/email/packetIds.h"
#include "client/people/flower/packetIds.h"
#include "client/world/escort/packetIds.h"
#include "client/world/mineWarfare/packetIds.h"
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
    // The player: levels, purses, the day's counts, doubled income, power, what has opened for him, the awards and the
    // mails that wait, and what a card has turned him into, also somebody else's.
    kUpdatePlayerLevelID, kPlayerAbilityID, kUpdatePlayerGoldID, kUpdatePlayerStrengthID, kUpdatePlayerDragonCoinID,
    kUpdatePlayerPrestigeID, kUpdatePlayerExpID, kUpdatePlayerSoulID, kUpdateEnterPointID, kUpdateEnterExpID,
    kUpdateEnterLevelID, kUpdatePlayerFragonCrystalID, kUpdateCrystalID, kAstrologyFragmentID, kLookPlayerVIPInfoID,
    PID_UPDATE_COMBATEFFECTIVENESS, kOpenedNewSysID, kRewoardListID, kShapesShiftChangeID, kExtraMobilityID,
    kUpdateDoubleExpID, kUpdateDoubleGoldID, kOnlineStrengthRewordID, kEmailSummaryID,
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
    // What also a new day or week changes: refreshes of heroic instances, rewarded shares, rebates, the week's ranking,
    // and every six hours what hangs on the prize wheel.
    kRefreshHeroicInstanceID, KfbShareCountID, kRequestRebateListID, PID_RANKING_QUERY_ACTIVE_RANKINGS_ID,
    kSweepstakeEnterID,
    // What his recharges have opened, what else he is offered, and what one store keeps of his achievements.
    kFirstGiftPackageID, kRFeedbackInfoChangeID, KagainGiftBagID, Privilege_AllInfoID, Preferentia_AllInfoID,
    kDownloadListID, kAchievementReachedID, kAchievementValChangeID,
    // The reward for consecutive logins: when it is given, not with his data, which are asked for again and again.
    kIssueRewardNotice,
    // Whose member he is: taken in, thrown out, or gone.
    PID_GUILD_2204,
    // Which events run and how far they are: who hasn't heard that one has begun isn't let in.
    kStartActivityID, PID_GUILD_2261, PID_GUILD_2265, kGVGactivityNoticeID, kGVGPushNoticeID, kCSPhaseID, kCSSignID,
    kCSStartGameID, kCSUpgradeID, kCSRewardTipID, kCrossCSPhaseID, kCrossCSSignID, kCrossCSStartGameID,
    kCrossCSUpgradeID,
    // What others do to him: the arena's history, because of which the client asks for new rivals, an attack on his
    // mine (or that he holds none) or his convoy, a card, a word, a new friend, an applicant, a login in his place.
    kArenaPersonalInfoID, kArenaNotifyID, kMineAttackNoticeID, kMineNullID, kEscortBeLanjieID, kEscortRepelLanjieID,
    kShapesShiftNoticeID, kFriendTalkToID, kFriendByFocusedID, PID_GUILD_2205, kKickPlayerID,
    // Who is on the map with him, and what walks behind them.
    kAddOtherPlayerOnMapID, kLeaveMapID, kSCPlayerMoveID, kPlayerDirectJumpID, kUpdatePetsID, kGodWingUpdateImageID,
    // The convoys on the road, the queen, and who has robbed whom.
    kEscortUpdataHusongID, kEscortDeleteHusongID, kEscortSuccessHusongID, kEscortLanjieLogID, kEscortBeBuddhaID,
    // A team, the faction battle and the fight against a boss, to all who take part.
    KTeammessageID, KTeamFullID, KTUpdatetimeID, PID_FACTION_PLAYER_LIST_ID, PID_FACTION_PLAYER_FIGHT_INFO_ID,
    PID_FACTION_STREAK_LIST_ID, PID_FACTION_REPORT_ID, PID_FACTION_END_ID, PID_WORLDBOSS_BOSSHP,
    PID_WORLDBOSS_BOSSRANKING, PID_WORLDBOSS_PLAYERINFO, PID_GUILD_1454, PID_WORLDBOSS_END,
    // A battle and what it has brought.
    kFightDataID, kFightResultID, kFightgroupID, kInstanceSettlement, kOpenCopyChestID,
    // What everybody hears of: the operator's notices, talk, who looks for company, somebody's luck, gifts and summons.
    mNoticeForthwithPublish, mNoticeLoopUpdate, mNoticeLoopDel, KantiAddictionID, KTeamNoticeID, PID_GUILD_2218,
    PID_GUILD_2260, PID_GUILD_2266, PID_GUILD_2272, kGVGPromotedNoticeID, PID_WORLDBOSS_WASKILLED, kNoticeID,
    kPlayerLogin, kPlayerLogout, PID_HENCHMAN_MASTER_ONLINE_STATUS_ID, PID_HENCHMAN_NOTICE_BIG_LANDLORD_ID,
    kArenaRanking, kEliteInstanceID, kDragonCoin, KBesetCrystalShowID, kFindDragonNoticeID, PID_DRAGON_NOTICE,
    KsmashEggRadioAwardInfoID, kTalkID, kBossNoticeID, kAstrologyGoldID, kStuntActivationPacket, PID_FLOWER_NOTICE,
    kEscortQueenNoticeID, kEscortQueenSuccessNoticeID, kEscortSummonPellamNoticeID};

// What else comes of single requests. Some have no answer of their own, but this one.
struct Company {
    std::set<int64_t> requests, unasked;
};
const Company COMPANY[] = {
    // How he stands at the login, together with all of the above: what has opened, what he owns and has learnt, how far
    // he has come, friends, offers, rankings, and what the day brings.
    {{kPlayerDataID, kCreateCharacterID},
     {kPlayerDataID, kOpenedSysListID, kItemsListID, kRoleEquipmentListID, kMedicateRecordID, kTalentListPacket,
      KHasSubmitedNormalTaskID, kCopySceneScoreID, kFriendListID, kRechargeFeedbackListID, kSuperValueBuyListID,
      kSuperValueRankListID, kSigninCurMonthID, kActivityTimeID}},
    {{kResetConnectionID}, {kPlayerAbilityID}}, // all counts of the day, as some may have been lost with the connection
    {{kReceiveRewoardID}, {kArenaGiftBagID, PID_DRAGON_DAILY_CRYSTAL}}, // what arena and lairs gave
    {{kUseItemID}, {kRandomBoxID}},                                     // what a chest held
    {{kArrangeInventoryID}, {kItemsListID}},
    {{PID_IMPART_ID}, {kMedicateRecordID}}, // or the next potion promises more than it gives
    {{kEmailSummaryRequstID}, {kEmailSummaryID}},
    {{kGetAllEnclosureID, kEmailOneKeyLingQuID}, {kDeleteEnclosureID}}, // for each attachment that was taken
    {{kAbattoirFightID}, {kAbattoirRewardID}},
    {{kZodiacPlayID}, {kZodiacEarningsID}},
    {{kHuntOnce, kCallEnvoy}, {kUpdateNpc}}, // in place of one that is refused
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
    if (alone)
        std::erase_if(answer,
                      [&](const Reply& reply) { return id(reply) != request && !isUnasked(id(reply), request); });
    const bool isLogin = request <= kPlayerDataID;
    if (!reversed || isLogin)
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
