// Instances: their records, and the walk through the one that the player has entered last.
#pragma once

#include "base/lib/Common.h"
#include "base/staticData/commonData.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

class InstanceButton;

namespace instanceData {

struct InstanceRecord {
    int64_t instanceID = 0;
    std::string subName;
    int64_t StageLevel = 0; // its number within the city
    int64_t cityID = 0;
    int64_t warSceneID = 0;               // the map of the walk and the ground of its battles
    std::optional<int64_t> type;          // GEnum::EInstanceType
    int64_t isBoss = 0;                   // 0: a boss alone; else how many groups of monsters wait
    std::optional<int64_t> openCondition; // GEnum::EOpenType
    int64_t conditionValue = 0;
    int64_t getExp = 0, getSee = 0, getMoney = 0;
    int64_t war1_image = 0, war2_image = 0, war3_image = 0;  // the monsters that stand for its groups
    std::string positionInfo1, positionInfo2, positionInfo3; // who fights in them: "<place,monster><place,monster>"
    int64_t bossImage = 0;
    std::string dropid;

    // What is known of the player
    mutable int64_t score = 0;   // stars of the last pass
    mutable bool pass = false;   // passed with stars: it can be swept
    mutable bool enable = false; // it can be entered
    mutable bool isFind = false; // a quest or an item leads here
};
using Instances = List<InstanceRecord>;

const InstanceRecord* getInstanceInfo(int64_t id);
const ById<InstanceRecord>& getInstanceArr();
const std::vector<InstanceRecord>& getInstanceIndexArr(); // in the order of the table
int64_t getCityByInstance(int64_t id);                    // 0 for one that does not exist

// --- What a city offers the player, with pass, enable and isFind brought up to date
Instances getCrrCityInstanceArr(int64_t cityId); // as far as he has come, and the next ones, locked
Instances getCrrCityHeroArr(int64_t cityId);     // all heroic ones
void setFindInstanceID(int64_t id);              // where a quest or an item leads him; 0: nowhere
int64_t getFindInstanceID();
Ref<InstanceButton> getInstanceSprite(int64_t id, std::function<void(int64_t id)> onTap); // its tile, for elsewhere

// --- The walk
void setEnterInstanceID(int64_t id); // begins one: no group is beaten, nothing is won
int64_t getEnterInstanceID();        // 0 before the first
std::optional<int64_t> getInstanceType();
int64_t getInstanceCityID();            // the map of the walk, 0 for none
std::vector<std::string> getFighters(); // the player, then his partners in the lineup

int64_t getInstanceMonsterIndex();           // the groups that are beaten
const commonData::Monster* getMonsterInfo(); // who stands for the next group
void MeetMonster();                          // one more is beaten
bool isLastMonster();                        // all of them are
bool getBossState();                         // a boss alone waits

struct Chest {
    int64_t copper = 0, dragonCoins = 0;
    std::vector<int64_t> items;
};
void setBaoXiang(Chest chest);
const Chest& getBaoXiang();

struct Settlement {
    int64_t exp = 0; // for each hero who fought
    int64_t soul = 0;
    int64_t andergo = 0;                       // insight
    int64_t attackScore = 0, defenceScore = 0; // marks, up to 5
    int64_t allScore = 0;                      // the stars that the instance keeps
};
void setSettlement(const Settlement& settlement);
const Settlement& getSettlement();

// --- Ratings
void setInstanceScore(int64_t id, int64_t score);
void receiveEnterFubenScore(BuffPacket& packet);

} // namespace instanceData
