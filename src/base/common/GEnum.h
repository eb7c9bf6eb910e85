// The numbers that the client shares with the server and the static tables, and the colours of qualities.
#pragma once

#include "engine/geometry.h"

#include <array>
#include <cstddef>
#include <cstdint>

namespace GEnum {

namespace EScene { // tags of the scene objects; screens test the running scene's tag
enum : int64_t {
    eLogin = 0,
    eMainScene = 1,
    eInstance = 2,
    eFight = 3,
    eSociaty = 4,
    eCreateRole = 5,
    eSweep = 6,
    eBossScene = 7,
};
}

namespace EMissionType { // quest kinds (main line, side, guild)
enum : int64_t {
    eTrunk = 0,
    eBranch = 1,
    eGuildTask = 2,
};
}

namespace ETaskTargetType { // quest target kinds
enum : int64_t {
    eKillMonster = 1,
    eCollectItem = 2,
    eDialogize = 3,
};
}

namespace ETaskStatus { // quest states
enum : int64_t {
    eNoStart = 0,
    eUnComplete = 1,
    eComplete = 2,
    eClose = 3,
};
}

namespace ENPCTaskStatus { // the quest mark above an NPC
enum : int64_t {
    eNULL = -1,
    eCanGet = 0,
    eCanAsk = 1,
    CanSubmit = 2,
};
}

namespace ENpcType { // NPC kinds (the dialog that talking to the NPC opens)
enum : int64_t {
    eMysteriousBusinessman = 0,
    eTavern = 1,
    ePropsMerchant = 2,
    eEquipmentMerchant = 3,
    eStorekeeper = 4,
    eDiviner = 5,
    eCurrencyMerchant = 6,
    eTask = 7,
    ePortal = 9,
    eClanHoder = 10,
    eRewarder = 15,
};
}

namespace EInstanceType { // ordinary and heroic instances
enum : int64_t {
    Instance = 0,
    HoreIndstance = 1,
};
}

namespace EOpenType { // kinds of open condition of an instance
enum : int64_t {
    Level = 0,
    Task = 1,
    Instance = 2,
};
}

namespace EPlayerAction { // avatar actions (animation choice)
enum : int64_t {
    BattleStand = 1,
    BatlleAttack = 2,
    BattleInjured = 3,
    NoBattleRun = 4,
    NoBattleStand = 5,
    NoBattleMuse = 6,
};
}

namespace EDirType { // facing of an avatar
enum : int64_t {
    West = 4,
    East = 8,
};
}

namespace EActionState { // walker state of a map avatar
enum : int64_t {
    eRunning = 1,
    eMoveTo = 2,
};
}

namespace ECareerAttack { // attack range of a career
enum : int64_t {
    Nest = 0,
    Remote = 1,
};
}

namespace EnumCareer { // career ids
enum : int64_t {
    eUnknown = 0,
    eWuZun = 1,
    eDouHun = 2,
    eJinLing = 3,
    eWuShi = 4,
    eDaoShi = 5,
    eShuShi = 6,
};
}

namespace EroleId { // role template ids of the six main roles offered at role creation
enum : int64_t {
    eWuZun = 1501,
    eDouHun = 1502,
    eJinLing = 1503,
    eWuShi = 1504,
    eDaoShi = 1505,
    eShuShi = 1506,
};
}

namespace ESex { // the sex of each of the six role-creation choices
enum : int64_t {
    eFemale = 0,
    eMale = 1,
};
}

namespace EnumSex { // a second sex numbering, kept beside `ESex`
enum : int64_t {
    eMale = 1,
    eFemale = 2,
};
}

namespace EGuideList { // novice-guide steps of the bag and the main menu
enum : int64_t {
    OpenGiftbag = 10000,
    UsePotion = 10001,
    Flower = 10002,
    PropStore = 10003,
};
}

namespace EAwardList { // kinds of pending award in the pending-awards menu of the main city
enum : int64_t {
    DailySalary = 0,
    WorldBoss = 1,
    GuildBoss = 2,
    GuildWar = 3,
    ArenaRanking = 4,
    XunLongDuoBaoRanking = 5,
    XunLongDuoBaoAllPoint = 6,
    XunLongDuoBaoPlayCount = 7,
    Dragonshard = 8,
    RankReward = 9,
    ChamptionGoldReward = 10,
    ChamptionSilverReward = 11,
    GuildWarRank = 12,
    GuildWarGift = 13,
};
}

constexpr double PricePercent = 0.3;  // of the template price, shown in an item's tip
constexpr int64_t NPCPortalID = 1211; // the portal among the people of the city

namespace EFunctionConfig { // functions with a daily count or a cooldown: rows of functionconfig.csv
enum : int64_t {
    ArenaChallenge = 1,
    Intercept = 2,
    Escort = 3,
    CallFairyQueen = 4,
    GuardFriend = 5,
    PlayerRefeshEscort = 6,
    DuoBaoQiBing = 7,
    XianJi = 8,
    FengYin = 9,
    BossBattleCD = 10,
    GuildBattleDeadCD = 11,
    GuildCallEat = 12,
    GuildEat = 13,
    RefeshBlackMarket = 14,
    BuyTiLi = 15,
    CampBattleWin = 16,
    CampBattleLose = 17,
    EatchDayxinshui = 18,
    ArenaAddChallengeCount = 19,
    DianJinShou = 22,
    FreeXingXiang = 23,
    XunLongDuoBaoWorld = 24,
    XunLongDuoBaoWorld_ZhuanYun = 25,
    XunLongDuoBaoWorld_NiTian = 26,
    AssistantAward = 27,
    CallBishop = 28,
    Test = 29,
    FreshPlant = 30,
    UpdateDragonCrystal = 31,
    BuyDragonCrystal = 32,
    GiveFlower = 33,
    ApplayFriendGuard = 34,
    RefreshCave = 35,
    CrystalReforgeFree = 36,
    RefeshHeroInstance = 37,
    WorldXianJi = 38,
    LifeTree = 39,
    ColosseumReset = 40,
    ChristmasGameTimes = 41,
    TransfigurationCard = 42,
    EXPSpeed = 43,
    QuitFight = 44,
    HenchmanCaptureTimes = 50,
    HenchmanRescueTimes = 51,
    SlotsTimes = 54,
    SmashEggTimes = 55,
    SmashEggCD = 56,
    MinePlunder = 57,
    MineOccupation = 58,
    MineProtectTime = 59,
    MineCanBuyPlunder = 60,
    MineCanBuyOccupation = 61,
    PandemoniumBuyCount = 62,
    PandemoniumCount = 63,
    PandemoniumResurgence = 64,
    DGExchangeTime = 68,
    GoldExchangeTime = 69,
    APExchangeTime = 70,
    PetXunLianFuPayCount = 72,
    PetJinjieDanPayCount = 73,
    PetFreeXunLianCount = 74,
    godWingPayCount = 75,
};
}

namespace ESystemPrice { // prices that grow: rows of systemprice.csv
enum : int64_t {
    BuyTiLi = 1,
    RefeshEscort = 2,
    AreanBattleCount = 3,
    AltarRefresh = 4,
    MysteriousShopRefresh = 5,
    AltarBuyDragonCrystal = 6,
    HeroicInstanceFresh = 7,
    DragonLairRefresh = 8,
    LifeTreeSummonPrice = 9,
    ColosseumResetPrice = 10,
    ReLive = 11,
    EXPSpeedAdd = 12,
    ImpartVIPCost_Less60 = 13,
    ImpartVIPCost_Less80 = 14,
    ImpartVIPCost_More80 = 15,
    MinePlunderPrice = 40,
    MineOccupationPrice = 41,
    MineOpenPlacePrice = 42,
    PandemoniumResurgence = 44,
    PetTalenReset = 51,
    PetTalentLock = 52,
    PetPerfectInherit = 31,
    HenchmanOpenJail = 34,
    HenchmanBuyCapture = 35,
    HenchmanBuyRescue = 36,
    GemUnlockGroove2 = 37,
    GemUnlockGroove3 = 38,
    SmashEgg = 39,
    PandemoniumBuyChallenge = 43,
    PandemoniumBuyStar = 45,
    StorageOpenCell = 46,
    PetInheritStage2 = 53,
    PetInheritStage3 = 54,
    GodWingBuyFragment = 55,
    PetBuyPill = 57,
    SweepstakeSpin = 59,
};
}

namespace EFunctionId { // features that are unlocked, and entries of the menu
enum : int64_t {
    IntensifyID_3 = 3,
    InviteFriendID_4 = 4,
    FosterID_5 = 5,
    DowerID_6 = 6,
    PropID_7 = 7,
    MuseID_8 = 8,
    BuyPowerID_9 = 9,
    GoldenTouchID_10 = 10,
    FindFriendID_11 = 11,
    ArenaID_12 = 12,
    SignPicsID_14 = 14,
    AltarID_15 = 15,
    GuildID_16 = 16,
    PayID_17 = 17,
    StorageID_18 = 18,
    BackMarketID_20 = 20,
    CommonMopUpID_21 = 21,
    WorldBossID_22 = 22,
    StarID_24 = 24,
    FlowerID_26 = 26,
    CinderellaID_27 = 27,
    HeroMopUpID_28 = 28,
    SkillID_29 = 29,
    TreasureID_30 = 30,
    AllianceID_32 = 32,
    PanaceaID_34 = 34,
    RefreshMarketID_39_VIP3 = 39,
    RebirthID_40_VIP3 = 40,
    InspireBossID_41_VIP3 = 41,
    AtOnceCombiningID_45_VIP4 = 45,
    AutomaticStarID_48_VIP5 = 48,
    BishopID_49_VIP5 = 49,
    LineupID_55 = 55,
    MagicCircleID_56_VIP4 = 56,
    BatchCallID_57_VIP5 = 57,
    DirectTakePillsID_58_VIP5 = 58,
    InlayID_61 = 61,
    BatchInlayID_62_VIP5 = 62,
    InheritID_63 = 63,
    AdvanceID_64 = 64,
    PerfectInheritID_65_VIP5 = 65,
    AltarRefreshID_67_VIP5 = 67,
    ReseHerotID_68_VIP3 = 68,
    TakeMedicineID_70_VIP7 = 70,
    TreeOfLifeID_76 = 76,
    AbattoirResetID_77_VIP3 = 77,
    AbattoirMopUpID_78_VIP3 = 78,
    StrengthenID_81_VIP1 = 81,
    QuestionID_82_VIP5 = 82,
    AKeyDragonPearID_83_VIP3 = 83,
    HenchmanWinID = 88,
    ZodiacID = 89,
    TreasureID = 91,
    GambleGoldBetID_94 = 94,
    sysytemopenconfigID_99 = 99,
    SmashEggID = 102,
    SlotsID_103 = 103,
    MineWarID = 104,
    Pandemonium = 108,
    PetID = 109,
    SystemWinID = 110,
    FightingID = 111,
    SignInSysID = 112,
    godWingID = 114,
    groupsCopyID = 115,
    grabGame = 10001,
    ChristmasDayID = 10002,
    MonthcardID = 10003,
    PlayerInfoWinID = 10004,
    PackWinID = 10005,
    TaskWinID = 10006,
    WorldWinID = 10007,
    RuvSubmitQuestion = 10008,
    RJUserCenter = 10009,
    EventNewID = 10010,
    OpenServerWinID = 10011,
    downloadGift = 10012,
    FirstBag = 10013,
    SweepstakeID = 10014,
    RechargeFeedback = 10015,
    WeekendActiveID = 10016,
    PrivilegeID = 10017,
    PreferentiaID = 10018,
    SuperValueID = 10019,
    EarnFreeID = 10020,
    IOSRankID = 10021,
    ValentinesDayID = 10022,
    CrossServerWinID = 10023,
    ChampionshipWinID = 10024,
    ReceiveReward = 10025,
    OnLineTiLiAward = 10026,
    BqmCustomerService = 10027,
    VkLoginID = 10028,
    BbsID = 10029,
};
}

using engine::Color3;

constexpr std::array<Color3, 8> QualityColor{{{255, 255, 255},
                                              {53, 248, 0},
                                              {2, 134, 235},
                                              {215, 5, 173},
                                              {226, 125, 6},
                                              {255, 255, 0},
                                              {255, 192, 0},
                                              {0, 176, 80}}};
constexpr std::array<Color3, 9> CommonColor{{{255, 255, 255},
                                             {53, 248, 0},
                                             {2, 134, 235},
                                             {215, 5, 173},
                                             {226, 125, 6},
                                             {255, 255, 0},
                                             {255, 192, 0},
                                             {0, 176, 80},
                                             {255, 0, 0}}};
// The same nine for marked-up text.
constexpr std::array<const char*, 9> CommonColorStr{"#ffffff", "#35f800", "#0286eb", "#d705ad", "#e27d06",
                                                    "#ffff00", "#ffc000", "#00B050", "#ff0000"};
// These three count from 1: entry 0 stands for nothing.
constexpr std::array<Color3, 5> CrystalColor{{{}, {2, 134, 235}, {215, 5, 173}, {226, 125, 6}, {53, 248, 0}}};
constexpr std::array<Color3, 5> EquipmentColor{{{}, {34, 172, 56}, {0, 174, 239}, {255, 0, 255}, {247, 185, 62}}};
constexpr std::array<const char*, 6> BorderColor{"",
                                                 "ui/common/border_1.png",
                                                 "ui/common/border_2.png",
                                                 "ui/common/border_3.png",
                                                 "ui/common/border_4.png",
                                                 "ui/common/border_5.png"};

// A colour of one of these tables by a number that came from outside; the first entry when it lies beyond.
template <typename Color, size_t Count>
constexpr Color colorOf(const std::array<Color, Count>& table, int64_t quality) {
    return table[quality >= 0 && quality < static_cast<int64_t>(Count) ? static_cast<size_t>(quality) : 0];
}

struct Function {
    const char* name;
    int64_t id;
};

constexpr std::array<Function, 94> allFunctions{{
    {"IntensifyID_3", EFunctionId::IntensifyID_3},
    {"InviteFriendID_4", EFunctionId::InviteFriendID_4},
    {"FosterID_5", EFunctionId::FosterID_5},
    {"DowerID_6", EFunctionId::DowerID_6},
    {"PropID_7", EFunctionId::PropID_7},
    {"MuseID_8", EFunctionId::MuseID_8},
    {"BuyPowerID_9", EFunctionId::BuyPowerID_9},
    {"GoldenTouchID_10", EFunctionId::GoldenTouchID_10},
    {"FindFriendID_11", EFunctionId::FindFriendID_11},
    {"ArenaID_12", EFunctionId::ArenaID_12},
    {"SignPicsID_14", EFunctionId::SignPicsID_14},
    {"AltarID_15", EFunctionId::AltarID_15},
    {"GuildID_16", EFunctionId::GuildID_16},
    {"PayID_17", EFunctionId::PayID_17},
    {"StorageID_18", EFunctionId::StorageID_18},
    {"BackMarketID_20", EFunctionId::BackMarketID_20},
    {"CommonMopUpID_21", EFunctionId::CommonMopUpID_21},
    {"WorldBossID_22", EFunctionId::WorldBossID_22},
    {"StarID_24", EFunctionId::StarID_24},
    {"FlowerID_26", EFunctionId::FlowerID_26},
    {"CinderellaID_27", EFunctionId::CinderellaID_27},
    {"HeroMopUpID_28", EFunctionId::HeroMopUpID_28},
    {"SkillID_29", EFunctionId::SkillID_29},
    {"TreasureID_30", EFunctionId::TreasureID_30},
    {"AllianceID_32", EFunctionId::AllianceID_32},
    {"PanaceaID_34", EFunctionId::PanaceaID_34},
    {"RefreshMarketID_39_VIP3", EFunctionId::RefreshMarketID_39_VIP3},
    {"RebirthID_40_VIP3", EFunctionId::RebirthID_40_VIP3},
    {"InspireBossID_41_VIP3", EFunctionId::InspireBossID_41_VIP3},
    {"AtOnceCombiningID_45_VIP4", EFunctionId::AtOnceCombiningID_45_VIP4},
    {"AutomaticStarID_48_VIP5", EFunctionId::AutomaticStarID_48_VIP5},
    {"BishopID_49_VIP5", EFunctionId::BishopID_49_VIP5},
    {"LineupID_55", EFunctionId::LineupID_55},
    {"MagicCircleID_56_VIP4", EFunctionId::MagicCircleID_56_VIP4},
    {"BatchCallID_57_VIP5", EFunctionId::BatchCallID_57_VIP5},
    {"DirectTakePillsID_58_VIP5", EFunctionId::DirectTakePillsID_58_VIP5},
    {"InlayID_61", EFunctionId::InlayID_61},
    {"BatchInlayID_62_VIP5", EFunctionId::BatchInlayID_62_VIP5},
    {"InheritID_63", EFunctionId::InheritID_63},
    {"AdvanceID_64", EFunctionId::AdvanceID_64},
    {"PerfectInheritID_65_VIP5", EFunctionId::PerfectInheritID_65_VIP5},
    {"AltarRefreshID_67_VIP5", EFunctionId::AltarRefreshID_67_VIP5},
    {"ReseHerotID_68_VIP3", EFunctionId::ReseHerotID_68_VIP3},
    {"TakeMedicineID_70_VIP7", EFunctionId::TakeMedicineID_70_VIP7},
    {"TreeOfLifeID_76", EFunctionId::TreeOfLifeID_76},
    {"AbattoirResetID_77_VIP3", EFunctionId::AbattoirResetID_77_VIP3},
    {"AbattoirMopUpID_78_VIP3", EFunctionId::AbattoirMopUpID_78_VIP3},
    {"StrengthenID_81_VIP1", EFunctionId::StrengthenID_81_VIP1},
    {"QuestionID_82_VIP5", EFunctionId::QuestionID_82_VIP5},
    {"AKeyDragonPearID_83_VIP3", EFunctionId::AKeyDragonPearID_83_VIP3},
    {"HenchmanWinID", EFunctionId::HenchmanWinID},
    {"ZodiacID", EFunctionId::ZodiacID},
    {"TreasureID", EFunctionId::TreasureID},
    {"GambleGoldBetID_94", EFunctionId::GambleGoldBetID_94},
    {"sysytemopenconfigID_99", EFunctionId::sysytemopenconfigID_99},
    {"SmashEggID", EFunctionId::SmashEggID},
    {"SlotsID_103", EFunctionId::SlotsID_103},
    {"MineWarID", EFunctionId::MineWarID},
    {"Pandemonium", EFunctionId::Pandemonium},
    {"PetID", EFunctionId::PetID},
    {"SystemWinID", EFunctionId::SystemWinID},
    {"FightingID", EFunctionId::FightingID},
    {"SignInSysID", EFunctionId::SignInSysID},
    {"godWingID", EFunctionId::godWingID},
    {"groupsCopyID", EFunctionId::groupsCopyID},
    {"grabGame", EFunctionId::grabGame},
    {"ChristmasDayID", EFunctionId::ChristmasDayID},
    {"MonthcardID", EFunctionId::MonthcardID},
    {"PlayerInfoWinID", EFunctionId::PlayerInfoWinID},
    {"PackWinID", EFunctionId::PackWinID},
    {"TaskWinID", EFunctionId::TaskWinID},
    {"WorldWinID", EFunctionId::WorldWinID},
    {"RuvSubmitQuestion", EFunctionId::RuvSubmitQuestion},
    {"RJUserCenter", EFunctionId::RJUserCenter},
    {"EventNewID", EFunctionId::EventNewID},
    {"OpenServerWinID", EFunctionId::OpenServerWinID},
    {"downloadGift", EFunctionId::downloadGift},
    {"FirstBag", EFunctionId::FirstBag},
    {"SweepstakeID", EFunctionId::SweepstakeID},
    {"RechargeFeedback", EFunctionId::RechargeFeedback},
    {"WeekendActiveID", EFunctionId::WeekendActiveID},
    {"PrivilegeID", EFunctionId::PrivilegeID},
    {"PreferentiaID", EFunctionId::PreferentiaID},
    {"SuperValueID", EFunctionId::SuperValueID},
    {"EarnFreeID", EFunctionId::EarnFreeID},
    {"IOSRankID", EFunctionId::IOSRankID},
    {"ValentinesDayID", EFunctionId::ValentinesDayID},
    {"CrossServerWinID", EFunctionId::CrossServerWinID},
    {"ChampionshipWinID", EFunctionId::ChampionshipWinID},
    {"ReceiveReward", EFunctionId::ReceiveReward},
    {"OnLineTiLiAward", EFunctionId::OnLineTiLiAward},
    {"BqmCustomerService", EFunctionId::BqmCustomerService},
    {"VkLoginID", EFunctionId::VkLoginID},
    {"BbsID", EFunctionId::BbsID},
}};
constexpr const auto& getAllFunList() { return allFunctions; }

} // namespace GEnum
