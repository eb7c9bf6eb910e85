// The features that are unlocked one by one, which are also the entries of the menu. The server opens those up to 115;
// those from 10001 to 10031 are always open, and any other number stands for nothing (newFunction.cpp).
// Numbers "chosen here" are not known from a server yet (base/net/NetPacketID.h).
#pragma once

#include <array>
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

struct Function {
    const char* name;
    int64_t id;
};

constexpr std::array<Function, 94> allFunctions{{ // by which the tests look for each in the tables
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

} // namespace GEnum
