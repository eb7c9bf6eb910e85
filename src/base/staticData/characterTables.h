// Heroes, careers, skills and talents, and the people, monsters and cities of the world.
#pragma once

#include "base/staticData/shapes.h"

#include <optional>
#include <string>

namespace commonData {

struct Role { // a hero that can be played or recruited
    int64_t templateId = 0;
    std::optional<int64_t> sex;
    std::string name;
    int64_t zhiYeID = 0; // career
    int64_t liLiang = 0; // strength
    int64_t jueSha = 0;  // deadly strike
    int64_t zhiShi = 0;  // intellect
    std::string hp;
    std::optional<int64_t> type1; // under which condition the tavern shows the hero
    int64_t value1 = 0;
    int64_t shengWang = 0;   // prestige needed to recruit
    int64_t shengWangLv = 0; // prestige level
    int64_t money = 0;
    int64_t isAppear = 0; // 1: offered at all
    int64_t isTuiJian = 0;
    int64_t wuqi = 0; // starting weapon
    int64_t skillId = 0;
    int64_t imageId = 0;
    int64_t headImageId = 0;
    int64_t quality = 0;
    std::string appearRequireItem; // "item,count", or "0"
};

struct Career {
    int64_t id = 0;
    std::string name;
    std::optional<int64_t> distanceType; // GEnum::ECareerAttack
};

struct City {
    int64_t cityID = 0; // also the map of its streets
    int64_t cityIcoID = 0;
    std::string cityName;
    int64_t enterCityMinLevel = 0;
    int64_t enterCityMaxLevel = 0;
    int64_t x = 0, y = 0;   // on the world map
    int64_t instanceID = 0; // whose completion opens the city
    int64_t paizi = 0;      // sign-board
};

struct Npc {
    int64_t id = 0;
    std::string name;
    std::optional<int64_t> type; // GEnum::ENpcType
    std::string talk;
    int64_t npcImage = 0;
    int64_t headIcon = 0;
    int64_t city = 0;
};

struct FighterValues { // what monsters of all kinds bring to a battle
    int64_t anger = 0;
    int64_t hp = 0;
    int64_t atk = 0, def = 0;
    int64_t killAtk = 0, killDef = 0;
    int64_t magicAtk = 0, magicDef = 0;
    int64_t miss = 0;
    int64_t critProbability = 0, critDamage = 0;
    int64_t hit = 0;
    int64_t blockProbability = 0;
    int64_t resilience = 0;
    int64_t wreck = 0;       // breaks a block
    int64_t strikeValue = 0; // who begins
    int64_t imageId = 0;
    std::optional<int64_t> atkPos;
    int64_t skill = 0;
};
struct Monster : FighterValues {
    int64_t id = 0;
    std::string name;
    std::optional<int64_t> type;
    int64_t level = 0;
};

struct Skill {
    int64_t id = 0;
    int64_t ResourceID = 0; // animation of its effect
    std::string Name;
    std::string BuffRecource;
    std::optional<int64_t> Energy;
    std::optional<int64_t> Val;
    std::string Description;
};

struct SkillSchool {
    int64_t id = 0;
    std::string name;
    int64_t order = 0;
    int64_t ExpLevel = 0; // at which the school opens
};

struct SchoolLevel {
    int64_t level = 0;
    int64_t Val = 0; // what it adds to the property
    int64_t Cost = 0;
    int64_t Property = 0; // of the player properties
};

struct UniqueSkill {
    int64_t classID = 0;
    int64_t skillID = 0;
};

struct Talent {
    int64_t talentId = 0;
    int64_t talentProperty = 0; // of the player properties
    std::string talentName;
    int64_t requiredLevel = 0;
    double Initial = 0, GrowthPerLevel = 0, GrowthPerStage = 0, CostFactor = 0;
};

struct Figure { // what all who can stand on a stage have in common
    std::string name;
    int64_t imageId = 0;
    std::string hp;
    int64_t quality = 0;
};

struct CityName {
    int64_t cityID = 0; // 0: none
    std::string cityName;
};

const Role* getRoleInfo(int64_t templateId);
const ById<Role>& getAllRoleInfo();
int64_t getRoleImageID(int64_t templateId);
bool isRemote(int64_t templateId); // whether the hero fights from a distance
const Career* getCarrerInfo(int64_t careerId);

const City* getMapInfo(int64_t cityId);
const ById<City>& mapData();
CityName getPerCityIDAndName(int64_t cityId);
CityName getNextCityIDAndName(int64_t cityId); // none while the way there is closed

const Npc* getNpcInfoByID(int64_t npcId);
const Npc* getNpcInfoByName(const std::string& name);
std::string getNpcName(int64_t npcId);
int64_t getNpcCity(int64_t npcId);

const Monster* getMonsterInfoByID(int64_t id);
const Monster* getMonsterInfoByName(const std::string& name);
const ById<Monster>& getAllmonsterDataArr();

std::optional<Figure> getAnimateTempInfo(int64_t id); // an NPC, else a hero, else a monster

const Skill* getSkillInfo(int64_t skillId);
const ById<Skill>& getSkillXML();
const SkillSchool* getSchoolSkill(int64_t schoolId);
const ById<SkillSchool>& getSchoolSkillArr();
const ById<SchoolLevel>* getSpecialSkill(int64_t schoolId); // its levels
const UniqueSkill* getUniqueSkill(int64_t schoolId, int64_t classId);

const Talent* getTalentInfo(int64_t talentId);
const ById<Talent>& getTalentArr();

} // namespace commonData
