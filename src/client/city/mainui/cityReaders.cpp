#include "client/city/mainui/cityReaders.h"

#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "base/net/ReceiveNoticePack.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/navigation/MenuFeedback.h"
#include "client/city/navigation/MenuFirstBag.h"
#include "client/city/task/taskDialogBoxLayer.h"
#include "client/contests/abattoir/abattoirData.h"
#include "client/contests/dragonLair/dragonLairPackData.h"
#include "client/contests/faction/factionWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarDataPack.h"
#include "client/guilds/guild/allGuildsInfo.h"
#include "client/guilds/guild/guildDlg.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "client/hero/birthChart/horoscopeData.h"
#include "client/hero/stunt/sPackData.h"
#include "client/hero/zodiac/zodiacPackData.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/gem/gemPackData.h"
#include "client/journeys/groupsCopy/GroupsCopyData.h"
#include "client/journeys/instance/InstanceScene.h"
#include "client/luck/smashEgg/smashEggData.h"
#include "client/people/flower/FlowerPackData.h"
#include "client/world/escort/escortScene.h"
#include "client/world/mineWarfare/mineWarPackData.h"
#include "client/world/worldFindDragon/wFindDragonData.h"

namespace {

using namespace NetPacketID;

const std::vector<std::pair<int64_t, NetEventListeners::Reader>> readers{
    {kEnterSceneID, MainScene::receiveEnterScene},
    {kAddOtherPlayerOnMapID, MainScene::receiveNewPlayerEnter},
    {kLeaveMapID, MainScene::receivePlayerLeveve},
    {kSCPlayerMoveID, MainScene::receivePlayerMove},
    {kPlayerDirectJumpID, MainScene::receivePlayerJump},
    {kUpdatePlayerLevelID, taskDialogBoxLayer::updateJingYan},
    {kUpdatePlayerStrengthID, taskDialogBoxLayer::updateTiLi},
    {kUpdatePlayerPrestigeID, taskDialogBoxLayer::updateShengWang},
    {kUpdatePlayerExpID, taskDialogBoxLayer::updateYueLi},
    {kUpdatePlayerGoldID, packReceive::receiveUpdatePlayerGold},
    {kUpdatePlayerSoulID, sPackData::updateWuHunInfo},
    {kUpdatePlayerDragonCoinID, packReceive::receiveUpdatePlayerDragonCoin},
    {kUpdatePlayerHPID, packReceive::receiveUpdatePlayerHP},
    {kUpdatePlayerBodyID, packReceive::receiveUpdatePlayerBodyID},
    {kUpdateTodayCaveID, dragonLairPackData::updateTodayDragon},
    {kUpdateCaveMaxID, dragonLairPackData::updateMaxRecord},
    {kItemsListID, packReceive::receiveRoleGoodInfo},
    {kItemsInventoryChangeID, packReceive::receiveGoodInventoryChange},
    {kDestroyItemsID, packReceive::receiveDestroyItems},
    {kEquipmentChangeID, packReceive::receiveEquipmentChange},
    {kCommodityListID, packReceive::receiveCommodityList},
    {kBackBuyListID, packReceive::receiveBackBuyList},
    {kBuyGoodID, packReceive::receiveBuyGood},
    {kInviteRoleID, packReceive::receivePartnerRefused},
    {kReturnRoleID, packReceive::receivePartnerRefused},
    {kLeaveRoleID, packReceive::receivePartnerRefused},
    {kMysticalTraderID, packReceive::receiveMysticalTrader},
    {kMysticalBuyRecordID, packReceive::receiveMysticalBuyRecord},
    {kReceiveRewoardID, packReceive::receiveRewoard},
    {kArenaGiftBagID, packReceive::receiveArenaGiftBag},
    {kRecvOnlineStrengthRewordID, packReceive::receiveGetOnlineStrengthReward},
    {kReceiveFirstGiftPackageID, MenuFirstBag::receiveGetFistBagResult},
    {kReceiveRechargeFeedbackID, MenuFeedback::receiveRechargeFeedback},
    {kRFeedbackInfoChangeID, MenuFeedback::receiveFeedbackInfoChange},
    {kRechargeFeedbackListID, MenuFeedback::receiveRechargeFeedbackList},
    {kLookRoleBattleInfoID, packReceive::receiveRoleFightInfo},
    {kUpdateClientCopyProgressID, InstanceScene::receiveInstancePro},
    {kUpdatePacket, horoscopeData::receiveList},
    {kAppendOrUpdateHoro, horoscopeData::receiveAdded},
    {kDropHoroscope, horoscopeData::receiveGone},
    {PID_WORLDBOSS_WASKILLED, MainScene::receiveBossWasKilled},
    {PID_GUILD_2272, MainScene::receiveGuildBossTime},
    {kAstrologyFragmentID, horoscopeData::receiveFragments},
    {kResetConnectionID, MainScene::receiveReconnection},
    {kAbattoirEncourageID, abattoirData::AbattoirEncourageReceive},
    {kAbattoirRewardID, abattoirData::AbattoirRewardReceive},
    {PID_DRAGON_DAILY_CRYSTAL, dragonLairPackData::receiveDragonDailyCrystal},
    {PID_DRAGON_EARNINGS, dragonLairPackData::receiveDragonEarnings},
    {PID_DRAGON_NOTICE, ReceiveNoticePack::dragonLairNotice},
    {kUpdateCardID, wFindDragonData::receiveUpdateCard},
    {kChangeLuckUseTimesID, wFindDragonData::receiveChangeLuckUseTimes},
    {kUpdateEnterPointID, wFindDragonData::receiveEnterPoint},
    {kUpdateEnterExpID, wFindDragonData::receiveEnterExp},
    {kUpdateEnterLevelID, wFindDragonData::receiveEnterLevel},
    {kZodiacEarningsID, zodiacPackData::receiveEarningsPack},
    {KsmashEggRadioAwardInfoID, smashEggData::receiveSmashEggRadioAwardInfo},
    {Gem_LookBackpackID, gemPackData::receviedPlayerknapsackPack},
    {KTeamFullID, GroupsCopyData::receiveTeamFull},
    {KTeammessageID, GroupsCopyData::receiveTeammessage},
    {kEscortLanjieID, escortScene::receiveLanjie},
    {kEscortLanjieLogID, escortScene::receiveLanjieLog},
    {kEscortSuccessHusongID, escortScene::receiveSuccessHusong},
    {kEscortBeLanjieID, escortScene::receiveBeLanjie},
    {kEscortRepelLanjieID, escortScene::receiveRepelLanjie},
    {kEscortSummonPellamNoticeID, ReceiveNoticePack::pellamNotice},
    {kInspireID, MainScene::receiveInspire},
    {kUpdateDoubleExpID, MainScene::receiveDoubleExp},
    {kUpdateDoubleGoldID, MainScene::receiveDoubleGold},
    {PID_GUILD_2265, MainScene::receiveGuildTop16},
    {PID_GUILD_2204, playerGuildInfo::receivePlayerGuildInfo},
    {PID_GUILD_2203, allGuildsInfo::receiveGuildMemberInfo},
    {PID_GUILD_2205, guildScene::callbackReceivePacket},
    {PID_WORLDBOSS_END, MainScene::cleanInspireBuff},
    {PID_FACTION_END_ID, factionWindow::endFaction},
    {PID_FIND_FLOWER, FlowerPackData::findFlowerPack},
    {kMineAttackNoticeID, mineWarPackData::receiveAttackedNoticePack},
    {kGVGReportNoticeID, guildGVGWarDataPack::receiveGVGReportPack},
    {kGVGPushNoticeID, guildGVGWarDataPack::receiveGVGPushPack},
};

} // namespace

void registerCityReaders() { NetEventListeners::addReaders(readers); }
