// The ids of the messages that several features read or write. Those of one feature stand beside it, in its
// packetIds.h. A request and its reply share an id.
//
// Numbers "chosen here" are agreed between this client and the local server only, in all files of ids: the first real
// server has to confirm each of them, or to name its own.
#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kRequestServerListID = 97;
constexpr int64_t kServerChoosePacketID = 98;
constexpr int64_t kServerListPacketID = 99;
constexpr int64_t kLoginPacketID = 100;
constexpr int64_t kCreateCharacterID = 101;
constexpr int64_t kHeartbeatID = 102;
constexpr int64_t kActivityTimeID = 103;
constexpr int64_t kStartActivityID = 104;
constexpr int64_t kResetConnectionID = 107;
constexpr int64_t kKickPlayerID = 108;
constexpr int64_t kCrossHeartbeatID = 109;
constexpr int64_t kCrossCSRegister = 110;   // chosen here
constexpr int64_t KrandomName = 111;        // chosen here
constexpr int64_t KantiAddictionID = 112;   // chosen here
constexpr int64_t KfbShareID = 120;         // chosen here
constexpr int64_t KfbShareCountID = 121;    // chosen here
constexpr int64_t KFaceBookShareID = 122;   // chosen here
constexpr int64_t kfbInviteFriendsID = 123; // chosen here
constexpr int64_t kPlayerDataID = 200;
constexpr int64_t kPartnerListID = 201;
constexpr int64_t kUpdatePlayerLevelID = 202;
constexpr int64_t kInviteRoleID = 203;
constexpr int64_t kReturnRoleID = 204;
constexpr int64_t kLeaveRoleID = 205;
constexpr int64_t kPlayerAbilityID = 206;
constexpr int64_t kUpdatePlayerGoldID = 207;
constexpr int64_t kUpdatePlayerStrengthID = 208;
constexpr int64_t kUpdatePlayerDragonCoinID = 209;
constexpr int64_t kUpdatePlayerPrestigeID = 210;
constexpr int64_t kUpdatePlayerExpID = 211;
constexpr int64_t kCancelCDID = 212;
constexpr int64_t kUpdatePlayerHPID = 213;
constexpr int64_t kUpdatePlayerBodyID = 214;
constexpr int64_t kInspireID = 215;
constexpr int64_t kBuyStrengthID = 216;
constexpr int64_t kLookPlayerInfoID = 217;
constexpr int64_t kUpdatePlayerSoulID = 218;
constexpr int64_t kLookRoleBattleInfoID = 219;
constexpr int64_t kLuckyCardID = 220;
constexpr int64_t kRewoardListID = 221;
constexpr int64_t kAstrologyFragmentID = 222;
constexpr int64_t kReceiveRewoardID = 223;
constexpr int64_t kExtraMobilityID = 224;
constexpr int64_t kUpdateDoubleExpID = 225;
constexpr int64_t kUpdateDoubleGoldID = 226;
constexpr int64_t kUpdateBattleIncomeID = 227;
constexpr int64_t kUpdateEnterPointID = 228;
constexpr int64_t kUpdateEnterExpID = 229;
constexpr int64_t kUpdateEnterLevelID = 230;
constexpr int64_t kOpenedSysListID = 231;
constexpr int64_t kOpenedNewSysID = 232;
constexpr int64_t kFindYestTimesID = 233;
constexpr int64_t kReceiveMedal = 234;
constexpr int64_t kUpdatePlayerFragonCrystalID = 235;
constexpr int64_t kLookPlayerVIPInfoID = 236;
constexpr int64_t kOnlineStrengthRewordID = 237;
constexpr int64_t kRecvOnlineStrengthRewordID = 238;
constexpr int64_t kUpdateTodayCaveID = 239;
constexpr int64_t kUpdateCaveMaxID = 240;
constexpr int64_t kRecvDragonCoinID = 241;
constexpr int64_t kUpdateCrystalID = 242;
constexpr int64_t kUpdateAdvanceAttriID = 243;
constexpr int64_t kUpdatePlayerAuthorityID = 244;
constexpr int64_t kUpdatePetsID = 245;
constexpr int64_t kAchievePrizeID = 247;
constexpr int64_t PID_UPDATE_COMBATEFFECTIVENESS = 250; // chosen here
constexpr int64_t kIssueRewardNotice = 251;             // chosen here
constexpr int64_t kEnterSceneID = 300;
constexpr int64_t kAddOtherPlayerOnMapID = 301;
constexpr int64_t kLeaveMapID = 302;
constexpr int64_t kCSPlayerMoveID = 304;
constexpr int64_t kSCPlayerMoveID = 305;
constexpr int64_t kPlayerDirectJumpID = 306;
constexpr int64_t kRefreshArenaListID = 700;
constexpr int64_t kArenaRanking = 716; // chosen here
constexpr int64_t kExpandInventoryID = 806;
constexpr int64_t kShapesShiftChangeID = 818;
constexpr int64_t kShapesShiftUseID = 819;
constexpr int64_t kShapesShiftNoticeID = 820;
constexpr int64_t kRandomBoxID = 823;
constexpr int64_t kShapesShiftActiveID = 825;
constexpr int64_t KSpecialitemsID = 828;
constexpr int64_t kItemsListID = 830;            // chosen here
constexpr int64_t kRoleEquipmentListID = 831;    // chosen here
constexpr int64_t kItemsInventoryChangeID = 832; // chosen here
constexpr int64_t kEquipmentChangeID = 833;      // chosen here
constexpr int64_t kMoveItemsID = 834;            // chosen here
constexpr int64_t kArrangeInventoryID = 835;     // chosen here
constexpr int64_t kDestroyItemsID = 836;         // chosen here
constexpr int64_t kDressEquipmentID = 837;       // chosen here
constexpr int64_t kUndressEquipmentID = 838;     // chosen here
constexpr int64_t kUseItemID = 839;              // chosen here
constexpr int64_t kUseMedinceID = 840;           // chosen here
constexpr int64_t kMedicateRecordID = 841;       // chosen here
constexpr int64_t KbuyEquipmentID = 842;         // chosen here
constexpr int64_t kUseNewhandCardID = 843;       // chosen here
constexpr int64_t kCommodityListID = 850;        // chosen here
constexpr int64_t kBuyGoodID = 851;              // chosen here
constexpr int64_t kSellGoodID = 852;             // chosen here
constexpr int64_t kBackBuyListID = 853;          // chosen here
constexpr int64_t kBackBuyGoodID = 854;          // chosen here
constexpr int64_t kMysticalTraderID = 855;       // chosen here
constexpr int64_t kMysticalBuyRecordID = 856;    // chosen here
constexpr int64_t kFightSkipID = 913;            // chosen here
constexpr int64_t kRefiningID = 1200;            // chosen here
constexpr int64_t kCompoundID = 1201;            // chosen here
constexpr int64_t kRoleHoroscope = 1307;         // chosen here
constexpr int64_t PID_WORLDBOSS_END = 1474;      // chosen here
constexpr int64_t PID_GUILD_2200 = 2200;
constexpr int64_t PID_GUILD_2218 = 2218;
constexpr int64_t PID_GUILD_2260 = 2260;
constexpr int64_t PID_GUILD_2266 = 2266;
constexpr int64_t PID_HENCHMAN_MASTER_ONLINE_STATUS_ID = 2332; // chosen here
constexpr int64_t PID_HENCHMAN_NOTICE_BIG_LANDLORD_ID = 2333;  // chosen here
constexpr int64_t KPetEggHeChengID = 3960;
constexpr int64_t KPetEggUseID = 3961;
constexpr int64_t PID_FLOWER_RANKING = 4902; // chosen here
constexpr int64_t kAchievementReachedID = 5502;
constexpr int64_t kAchievementValChangeID = 5503;
constexpr int64_t kGVGPromotedNoticeID = 5923; // chosen here

} // namespace NetPacketID
