// The features that are unlocked one by one, which are also the entries of the menu. The server opens those up to 115;
// those from 10001 to 10031 are always open, and any other number stands for nothing (newFunction.cpp).
// Numbers "chosen here" are not known from a server yet (base/net/NetPacketID.h).
#pragma once

#include <cstdint>

namespace GEnum {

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
    HenchmanWinID = 88, // chosen here
    ZodiacID = 89,
    TreasureID = 91, // chosen here
    GambleGoldBetID_94 = 94,
    sysytemopenconfigID_99 = 99,
    SmashEggID = 102, // chosen here
    SlotsID_103 = 103,
    MineWarID = 104,   // chosen here
    Pandemonium = 108, // chosen here
    PetID = 109,       // chosen here
    SystemWinID = 110, // chosen here
    FightingID = 111,
    SignInSysID = 112,          // chosen here
    godWingID = 114,            // chosen here
    groupsCopyID = 115,         // chosen here
    grabGame = 10001,           // chosen here
    ChristmasDayID = 10002,     // chosen here
    MonthcardID = 10003,        // chosen here
    PlayerInfoWinID = 10004,    // chosen here
    PackWinID = 10005,          // chosen here
    TaskWinID = 10006,          // chosen here
    WorldWinID = 10007,         // chosen here
    RuvSubmitQuestion = 10008,  // chosen here
    RJUserCenter = 10009,       // chosen here
    EventNewID = 10010,         // chosen here
    OpenServerWinID = 10011,    // chosen here
    downloadGift = 10012,       // chosen here
    FirstBag = 10013,           // chosen here
    SweepstakeID = 10014,       // chosen here
    RechargeFeedback = 10015,   // chosen here
    WeekendActiveID = 10016,    // chosen here
    PrivilegeID = 10017,        // chosen here
    PreferentiaID = 10018,      // chosen here
    SuperValueID = 10019,       // chosen here
    EarnFreeID = 10020,         // chosen here
    IOSRankID = 10021,          // chosen here
    ValentinesDayID = 10022,    // chosen here
    CrossServerWinID = 10023,   // chosen here
    ChampionshipWinID = 10024,  // chosen here
    ReceiveReward = 10025,      // chosen here
    OnLineTiLiAward = 10026,    // chosen here
    BqmCustomerService = 10027, // chosen here
    VkLoginID = 10028,          // chosen here
    BbsID = 10029,              // chosen here
    GambleWinID = 10030,        // chosen here
    AgainGiftBag = 10031,       // chosen here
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

} // namespace GEnum
