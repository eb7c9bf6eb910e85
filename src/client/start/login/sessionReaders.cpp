#include "client/start/login/sessionReaders.h"

#include "base/common/ServerTime.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "base/net/ReceiveNoticePack.h"
#include "client/battle/embattle/packetIds.h"
#include "client/battle/fight/packetIds.h"
#include "client/channels/gameAccess/gameCircle.h"
#include "client/city/gameNotice/noticePackData.h"
#include "client/city/gameNotice/packetIds.h"
#include "client/city/goals/goalsPackData.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/task/packetIds.h"
#include "client/city/task/taskReaders.h"
#include "client/contests/abattoir/abattoirData.h"
#include "client/contests/abattoir/packetIds.h"
#include "client/contests/altar/altarData.h"
#include "client/contests/altar/packetIds.h"
#include "client/contests/arena/arenaData.h"
#include "client/contests/arena/packetIds.h"
#include "client/contests/championship/championship.h"
#include "client/contests/championship/packetIds.h"
#include "client/contests/crossServerCS/crossServerCS.h"
#include "client/contests/crossServerCS/packetIds.h"
#include "client/contests/pandemonium/packetIds.h"
#include "client/contests/pandemonium/pandemoniumData.h"
#include "client/contests/ranking/packetIds.h"
#include "client/contests/ranking/rankingData.h"
#include "client/guilds/crossServerGVG/guildGVGWarDataPack.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/guildScene.h"
#include "client/hero/fighting/fightingData.h"
#include "client/hero/godWing/packetIds.h"
#include "client/hero/lifeTree/lifeTreeData.h"
#include "client/hero/lifeTree/packetIds.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/pet/petData.h"
#include "client/hero/practice/packetIds.h"
#include "client/hero/practice/practiceDetail.h"
#include "client/hero/stunt/packetIds.h"
#include "client/hero/stunt/sPackData.h"
#include "client/hero/thaumaturgy/packetIds.h"
#include "client/hero/thaumaturgy/tPackData.h"
#include "client/hero/zodiac/packetIds.h"
#include "client/hero/zodiac/zodiacPackData.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/beset/besetData.h"
#include "client/items/beset/packetIds.h"
#include "client/journeys/groupsCopy/Groupshouse.h"
#include "client/journeys/instance/HeroicInstanceRecord.h"
#include "client/journeys/instance/instanceData.h"
#include "client/journeys/instance/packetIds.h"
#include "client/offers/activity/ChristmasActivity.h"
#include "client/offers/activity/PreferentiaActivity.h"
#include "client/offers/activity/PrivilegeActivity.h"
#include "client/offers/activity/packetIds.h"
#include "client/offers/continuousLogin/continuousData.h"
#include "client/offers/downloadGift/DownloadGiftPackData.h"
#include "client/offers/downloadGift/packetIds.h"
#include "client/offers/eventNew/EventNewData.h"
#include "client/offers/eventNew/packetIds.h"
#include "client/offers/monthCard/monthCardDlg.h"
#include "client/offers/monthCard/packetIds.h"
#include "client/offers/openServer/OpenServerData.h"
#include "client/offers/openServer/packetIds.h"
#include "client/offers/storefronts/rechargeOrderVerify.h"
#include "client/offers/superValue/packetIds.h"
#include "client/offers/superValue/superValueData.h"
#include "client/offers/vip/MenuAgainGiftBag.h"
#include "client/offers/vip/MenuFeedback.h"
#include "client/offers/vip/MenuFirstBag.h"
#include "client/offers/vip/packetIds.h"
#include "client/people/chat/chatScene.h"
#include "client/people/chat/packetIds.h"
#include "client/people/email/emailData.h"
#include "client/people/email/packetIds.h"
#include "client/start/login/cityEntry.h"
#include "client/start/login/loginLayer.h"
#include "client/world/escort/escortScene.h"
#include "client/world/escort/packetIds.h"
#include "client/world/mineWarfare/mineWarPackData.h"
#include "client/world/mineWarfare/packetIds.h"
#include "client/world/worldBoss/BossInspiration.h"
#include "client/world/worldBoss/dailyDlg.h"

namespace {

using namespace NetPacketID;

const std::vector<std::pair<int64_t, NetEventListeners::Reader>> readers{
    {kServerListPacketID, loginLayer::showServerListLayer},
    {kKickPlayerID, loginLayer::onKicked},
    {kMatrixMethodID, loginLayer::receiveEmbattle},
    {kLoginPacketID, loginLayer::receiveLoginInfo},
    {kResetConnectionID, MainScene::receiveReconnection},
    {kPlayerDataID, loginLayer::receiveUserDataInfo},
    {kUpdatePlayerFragonCrystalID, loginLayer::receivePlayerHeroCrystalNum},
    {KfbShareCountID, loginLayer::facebookShareCount},
    {kExtraMobilityID, playerInfo::receivedExtActionPoint},
    {kUpdateCrystalID, besetData::BesetUpdateCrystalReceive},
    {KBesetEquipInfoID, besetData::BesetEquipInfoReceive},
    {kLookPlayerVIPInfoID, newFunction::receivePlayerVIP},
    {kOpenedSysListID, newFunction::receivePlayerFun},
    {kOpenedNewSysID, newFunction::receiveNewFun},
    {kAchievePrizeID, goalsPackData::achievePrizePack},
    {PID_UPDATE_COMBATEFFECTIVENESS, MainScene::updateCombatEffectiveness},
    {kUpdatePetsID, MainScene::receivePetUpdate},
    {kGodWingUpdateImageID, MainScene::receiveWingUpdate},
    {kIssueRewardNotice, continuousData::receiveLoginRewardNotice},
    {kFightgroupID, Groupshouse::groupfightDataCallback},
    {kHeartbeatID, ServerTime::receiveHeartPacket},
    {kPartnerListID, cityEntry::receivePartnerInfo},
    {kItemsListID, packReceive::receiveRoleGoodInfo},
    {kRoleEquipmentListID, packReceive::receiveRoleEquipmentInfo},
    {kMedicateRecordID, packReceive::receiveUsePotionRecord},
    {kRewoardListID, packReceive::receiveAwardList},
    {kOnlineStrengthRewordID, packReceive::receiveOnlineStrengthReword},
    {kShapesShiftChangeID, packReceive::receiveShapesShiftChange},
    {kShapesShiftUseID, packReceive::receiveShapesShiftUse},
    {kShapesShiftActiveID, packReceive::receiveShapesShiftActive},
    {kShapesShiftNoticeID, packReceive::receiveShapesShiftNotice},
    {kUpdateAdvanceAttriID, packReceive::receiveAdvancePacket},
    {kAcceptTaskID, taskData::acceptTaskInfo},
    {kSubmitTaskID, taskData::submitTaskInfo},
    {KHasSubmitedNormalTaskID, taskData::hasSubmitedNormalTaskInfo},
    {kSendCurrentTaskID, taskData::updateCurrentTaskInfo},
    {kGiveupCurrentTaskID, taskData::giveupCurrentTaskInfo},
    {kCopySceneScoreID, instanceData::receiveEnterFubenScore},
    {kEliteCopyRecordID, HeroicInstanceRecord::receiveHeroicInstanceRecord},
    {kRefreshHeroicInstanceID, HeroicInstanceRecord::receiveCityRefreshRecord},
    {KPetChuZhanOrXiuXiID, petData::receiveChuZhanOrXiuXi},
    {kTalentListPacket, tPackData::receivingInfo},
    {kStuntCurInfoPacket, sPackData::playerStuntInfo},
    {kPracticeDetailID, practiceDetail::receivePracticeDetail},
    {kLifeTreeLifeTreeLvID, lifeTreeData::receiveLifeTreeLv},
    {kZodiacToCheckpointID, zodiacPackData::receivePassCheckPoint},
    {kTrainingRequestData, fightingData::receiveTrainingData},
    {kRoleHoroscope, fightingData::receiveHoroscopData},
    {PID_GUILD_2200, guildScene::receiveList},
    {kGVGactivityNoticeID, guildGVGWarDataPack::receiveGVGOpenPack},
    {kCSPhaseID, readBy<championship, &ContestData::receiveOnGamePacket>},
    {kCSSignID, readBy<championship, &ContestData::receiveSignPacket>},
    {kCSStartGameID, readBy<championship, &ContestData::receiveStartPacket>},
    {kCSGambleID, readBy<championship, &ContestData::receiveGamblePacket>},
    {kCSMyRecordID, readBy<championship, &ContestData::receiveMyRecordPacket>},
    {kCSUpgradeID, readBy<championship, &ContestData::receiveUpgradePacket>},
    {kCSRewardTipID, readBy<championship, &ContestData::receivePickRewardPacket>},
    {PID_RANKING_QUERY_ACTIVE_RANKINGS_ID, rankingData::receiveActiveRankings},
    {kCrossCSPhaseID, readBy<crossServerCS, &ContestData::receiveOnGamePacket>},
    {kCrossCSSignID, readBy<crossServerCS, &ContestData::receiveSignPacket>},
    {kCrossCSStartGameID, readBy<crossServerCS, &ContestData::receiveStartPacket>},
    {kCrossCSGambleID, readBy<crossServerCS, &ContestData::receiveGamblePacket>},
    {kCrossCSMyRecordID, readBy<crossServerCS, &ContestData::receiveMyRecordPacket>},
    {kCrossCSUpgradeID, readBy<crossServerCS, &ContestData::receiveUpgradePacket>},
    {kInspireID, receiveInspire},
    {PID_WORLDBOSS_END, receiveInspireEnd},
    {kActivityTimeID, dailyDlg::dailyActPacket},
    {kStartActivityID, dailyDlg::dailyActStart},
    {kEscortBeBuddhaID, escortScene::receiveBeBuddha},
    {kMineNullID, mineWarPackData::receiveNullPlacePack},
    {kRefreshArenaListID, arenaData::receiveArenaList},
    {kArenaPersonalInfoID, arenaData::receivePersonArenaInfo},
    {kArenaChallengeID, arenaData::receiveChallengeResult},
    {kArenaNotifyID, ReceiveNoticePack::receiveArenaNotice},
    {kAbattoirFightOverID, abattoirData::AbattoirFightOverReceive},
    {kAbattoirFightOverNumID, abattoirData::AbattoirFightOverNumReceive},
    {kPandemoniumBuffID, pandemoniumData::receiveBuffInfo},
    {kPandemoniumBattleID, pandemoniumData::receiveBattleInfo},
    {kPandemoniumRewardInfoID, pandemoniumData::receiveRewardInfo},
    {kAltarRefreshStatusID, altarData::receiveAltarData},
    {kAltarGetQualityID, altarData::receiveQuality},
    {kEmailSummaryID, emailData::receiveEmailSummary},
    {kSigninCurMonthID, noticePackData::reciveCurrentMonthSignPack},
    {kFriendFocuseToID, chatScene::receiveFollowAnswer},
    {mNoticeExplain, noticePackData::reciveNewExplainPack},
    {mNoticeForthwithPublish, noticePackData::reciveForthwithPack},
    {mNoticeLoopUpdate, noticePackData::updateLoopPack},
    {mNoticeLoopDel, noticePackData::deleteLoopPack},
    {kEventNewListID, EventNewData::receiveEventList},
    {kEventNewPickID, EventNewData::receivePick},
    {kOpenServerTimeID, OpenServerData::receiveOpenTime},
    {kOpenServerValueID, OpenServerData::receiveRechargeValue},
    {kOpenServerListID, OpenServerData::receiveEventList},
    {Privilege_AllInfoID, PrivilegeActivity::receiveInfoPacket},
    {Preferentia_AllInfoID, PreferentiaActivity::receiveInfoPacket},
    {kRequestRebateListID, ChristmasActivity::receiveRebateList},
    {kDownloadListID, DownloadGiftPackData::downloadGiftListPack},
    {kSuperValueBuyListID, superValueData::recieveLimitInit},
    {kSuperValueBuyID, superValueData::recieveBuy},
    {kSuperValueRankListID, superValueData::recieveRechargeInit},
    {kSuperValueRankPickID, superValueData::recievePick},
    {kAchievementReachedID, gameCircle::receiveAchievementReached},
    {kAchievementValChangeID, gameCircle::receiveAchievementValChange},
    {kRechargeServerVerify1, rechargeOrderVerify::receiveServerVerify1},
    {kRechargeServerVerify3, rechargeOrderVerify::receiveServerVerify3},
    {KagainGiftBagID, MenuAgainGiftBag::receiveAgainGiftBagInfo},
    {kFirstGiftPackageID, MenuFirstBag::receiveFistBag},
    {kRechargeFeedbackListID, MenuFeedback::receiveRechargeFeedbackList},
    {KMonthcardEnterSystemID, monthCardDlg::receiveEnterPacket},
    {kFriendListID, chatScene::receiveFriendList},
};

} // namespace

void registerSessionReaders() { NetEventListeners::addReaders(readers); }
