// Stages, rewards and bets of the challenges and contests, mines, achievements and team instances.
#pragma once

#include "base/staticData/characterTables.h"
#include "base/staticData/shapes.h"

#include <array>
#include <optional>
#include <string>

namespace commonData {

struct DragonLair { // stages run from 1 without a gap, 25 to a layer
    int64_t id = 0;
    std::string name;
    int64_t warScene = 0;
    std::optional<int64_t> kaiqitiaojian; // opens the layer, told by its first stage
    int64_t value = 0;
    int64_t jianglijingyan = 0;
    std::string zhandouzhanwei;
    int64_t warMonster = 0;
    std::string dropid; // items at the odd places
    std::optional<int64_t> seg;
    std::optional<int64_t> x, y;
    int64_t direction = 0; // 1: its monster looks the other way
};

struct ColosseumStage {
    int64_t id = 0;
    std::string name;
    int64_t lvl = 0;
    int64_t bossImage = 0;
    std::string bossDesc;
    std::string zhanDouZhanWei;
    int64_t backGround = 0;
    int64_t shengWang = 0, rongYu = 0, exp = 0;
};

struct TowerMonster : FighterValues {
    int64_t id = 0;
    std::string name;
    std::optional<int64_t> type;
    std::string level;
    int64_t itemId = 0, probability = 0, quantity = 0; // what it drops
    std::optional<int64_t> mType, gwmbId;
};
struct TowerReward {
    int64_t id = 0;
    int64_t cengShu = 0;         // floor
    std::string baoXiangJiangLi; // "item|count" entries
    std::optional<int64_t> mingCi;
    std::optional<int64_t> dgreward;
};
struct TowerFormation {
    int64_t id = 0;
    std::optional<int64_t> num;
    std::string zhanWei;
};

struct Goal { // a system whose opening earns rewards
    int64_t systemID = 0;
    std::string targetDescription, openingDescription, contentDescription;
    int64_t gold = 0, honor = 0, longbi = 0, vipExp = 0;
    int64_t image = 0;
    int64_t image2 = 0;
    int64_t paixuID = 0; // place in the list
};

using Bets = std::array<std::string, 5>; // of the phases from the last sixteen to the final; "small,middle,large"

struct MineArea { // of four rows the last also tells of the area
    int64_t id = 0;
    int64_t type = 0; // of mine, 1 to 4
    std::optional<int64_t> levelType;
    std::string levelArea; // "lowest,highest"
    int64_t value = 0;
    int64_t image = 0;
    std::string quyu1, quyu2, quyu3;
};

struct Achievement {
    int64_t id = 0;
    int64_t typeId = 0;
    std::string chengJiuId; // its name in the platform's service
    int64_t tiaojian = 0;
};

struct TeamInstance {
    int64_t FubenID = 0;
    int64_t FubenLV = 0;
    std::string FubenName;
    int64_t FubenExp = 0;
    std::string Fubendesc;
    int64_t position_x = 0, position_y = 0; // of its button on the map
    int64_t title_id = 0;
    int64_t fubenchangjing = 0;
};
struct TeamDrop {
    int64_t ID = 0;
    int64_t FubenID = 0;
    int64_t goodID = 0;   // reward code
    int64_t wupingID = 0; // item, for codes above 10
    int64_t count = 0;
};

const ById<DragonLair>& getDragonLairData();
const ById<ColosseumStage>& getColosseumAllData();
const ColosseumStage* getColosseumData(int64_t stageId);
const ById<TowerMonster>& getAllWanmodianMonster();
const ById<TowerReward>& getAllWanmodianReward();
const ById<TowerFormation>& getAllWanmodianZhanWei();
const ById<Goal>& getOpenSystemWardData();

const Bets* getChampionshipGamble(int64_t tier); // a tier for every ten levels of the player
const Bets* getCrossServerGamble(int64_t tier);
const ById<MineArea>& getMineWarData();
const ById<Achievement>& getAchievement();
const ById<TeamInstance>& getgroupsCopyCsvData();
const ById<TeamDrop>& getgroupsdropCsvData();
List<TeamDrop> getFubendropdata(int64_t teamInstanceId);

} // namespace commonData
