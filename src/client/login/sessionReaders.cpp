#include "client/login/sessionReaders.h"

#include "base/common/ServerTime.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "client/abattoir/abattoirData.h"
#include "client/activity/ChristmasActivity.h"
#include "client/activity/PreferentiaActivity.h"
#include "client/activity/PrivilegeActivity.h"
#include "client/altar/altarData.h"
#include "client/arena/arenaData.h"
#include "client/backpack/packReceive.h"
#include "client/beset/besetData.h"
#include "client/championship/championship.h"
#include "client/chat/chatScene.h"
#include "client/continuousLogin/continuousData.h"
#include "client/crossServerCS/crossServerCS.h"
#include "client/crossServerGVG/guildGVGWarDataPack.h"
#include "client/downloadGift/DownloadGiftPackData.h"
#include "client/email/emailData.h"
#include "client/escort/escortScene.h"
#include "client/eventNew/EventNewData.h"
#include "client/fight/FightScene.h"
#include "client/fighting/fightingData.h"
#include "client/gameAccess/gameCircle.h"
#include "client/gameNotice/noticePackData.h"
#include "client/goals/goalsPackData.h"
#include "client/instance/HeroicInstanceRecord.h"
#include "client/instance/instanceData.h"
#include "client/lifeTree/lifeTreeData.h"
#include "client/login/loginLayer.h"
#include "client/mainui/MainScene.h"
#include "client/mineWarfare/mineWarPackData.h"
#include "client/monthCard/monthCardDlg.h"
#include "client/navigation/MenuAgainGiftBag.h"
#include "client/navigation/MenuFeedback.h"
#include "client/navigation/MenuFirstBag.h"
#include "client/openServer/OpenServerData.h"
#include "client/pandemonium/pandemoniumData.h"
#include "client/pet/petData.h"
#include "client/practice/practiceDetail.h"
#include "client/ranking/rankingData.h"
#include "client/stunt/sPackData.h"
#include "client/superValue/superValueData.h"
#include "client/task/taskData.h"
#include "client/thaumaturgy/tPackData.h"
#include "client/vip/rechargeOrderVerify.h"
#include "client/worldBoss/dailyDlg.h"
#include "client/zodiac/zodiacPackData.h"

namespace {

using namespace NetPacketID;

const std::vector<std::pair<int64_t, NetEventListeners::Reader>> readers{
    {kServerListPacketID, loginLayer::showServerListLayer},
    {kKickPlayerID, loginLayer::onKicked},
    {kMatrixMethodID, loginLayer::receiveEmbattle},
    {kLoginPacketID, loginLayer::receiveLoginInfo},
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
    {kFightgroupID, FightScene::groupfightDataCallback},
    {kHeartbeatID, ServerTime::receiveHeartPacket},
    {kPartnerListID, packReceive::receivePartnerInfo},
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
    {kActivityTimeID, dailyDlg::dailyActPacket},
    {kStartActivityID, dailyDlg::dailyActStart},
    {kEscortBeBuddhaID, escortScene::receiveBeBuddha},
    {kMineNullID, mineWarPackData::receiveNullPlacePack},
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
    {KagainGiftBagID, MenuAgainGiftBag::receiveAgainGiftBagInfo},
    {kFirstGiftPackageID, MenuFirstBag::receiveFistBag},
    {kRechargeFeedbackListID, MenuFeedback::receiveRechargeFeedbackList},
    {KMonthcardEnterSystemID, monthCardDlg::receiveEnterPacket},
    {kFriendListID, chatScene::receiveFriendList},
};

} // namespace

void registerSessionReaders() {
    NetEventListeners::addReaders(readers);
    MainScene::receiveInspireStatu();
    arenaData::regNetHandler();
}
