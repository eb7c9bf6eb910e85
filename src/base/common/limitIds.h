// What has a daily count, a cooldown or a price that grows: ids of the server and of the static tables.
// Numbers "chosen here" are not known from a server yet (base/net/NetPacketID.h).
#pragma once

#include <cstdint>

namespace GEnum {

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
    BuyTiLi = 1,                // chosen here
    RefeshEscort = 2,           // chosen here
    AreanBattleCount = 3,       // chosen here
    AltarRefresh = 4,           // chosen here
    MysteriousShopRefresh = 5,  // chosen here
    AltarBuyDragonCrystal = 6,  // chosen here
    HeroicInstanceFresh = 7,    // chosen here
    DragonLairRefresh = 8,      // chosen here
    LifeTreeSummonPrice = 9,    // chosen here
    ColosseumResetPrice = 10,   // chosen here
    ReLive = 11,                // chosen here
    EXPSpeedAdd = 12,           // chosen here
    ImpartVIPCost_Less60 = 13,  // chosen here
    ImpartVIPCost_Less80 = 14,  // chosen here
    ImpartVIPCost_More80 = 15,  // chosen here
    MinePlunderPrice = 40,      // chosen here
    MineOccupationPrice = 41,   // chosen here
    MineOpenPlacePrice = 42,    // chosen here
    PandemoniumResurgence = 44, // chosen here
    PetTalenReset = 51,         // chosen here
    PetTalentLock = 52,         // chosen here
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

} // namespace GEnum
