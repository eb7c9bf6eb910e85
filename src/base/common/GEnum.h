// The numbers that the client shares with the server and the static tables.
#pragma once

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

} // namespace GEnum
