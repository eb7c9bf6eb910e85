/*
 * Holds the tables of heroes, careers, cities, NPCs, monsters, skills and talents and answers
 * lookups in them. Each Table pairs the column headers of one CSV file with the fields they fill,
 * and its leading columns serve as the keys that find() takes. The getters hand out pointers and
 * references into these tables, so a caller doesn't own what it gets and has to check a pointer
 * for null. Some helpers go further: isRemote() follows a hero to the career, and the lookups by
 * name build an index at their first call.
 */
#include "base/staticData/characterTables.h"

#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/staticData/Table.h"
#include "base/staticData/fighterColumns.h"

namespace commonData {

namespace {

// zhiYeID is the link into carrerDataArr that isRemote() follows. hp is kept as text, so
// getAnimateTempInfo() can put it into a Figure unchanged, while a monster's number has to be
// converted first.
Table<Role> roleDataArr{"charactertemplate.csv",
                        {{"mv2_characterTemplateID", &Role::templateId},
                         {"mv2_sex", &Role::sex},
                         {"mv2_characterName", &Role::name},
                         {"mv2_zhiye", &Role::zhiYeID},
                         {"mv2_liliang", &Role::liLiang},
                         {"mv2_juesha", &Role::jueSha},
                         {"mv2_zhishi", &Role::zhiShi},
                         {"mv2_shengming", &Role::hp},
                         {"mv2_appearCondition", &Role::type1},
                         {"mv2_appearValue", &Role::value1},
                         {"mv2_invitePrestige", &Role::shengWang},
                         {"mv2_PrestigeLevel", &Role::shengWangLv},
                         {"mv2_inviteGold", &Role::money},
                         {"mv2_isAppear", &Role::isAppear},
                         {"mv2_isRecommend", &Role::isTuiJian},
                         {"mv2_chushiwuqi", &Role::wuqi},
                         {"mv2_skill", &Role::skillId},
                         {"mv2_image", &Role::imageId},
                         {"mv2_head_image", &Role::headImageId},
                         {"mv2_quality", &Role::quality},
                         {"mv2_appearRequireItem", &Role::appearRequireItem}}};

Table<Career> carrerDataArr{
    "zhiye.csv",
    {{"mv2_ZhiYeID", &Career::id}, {"mv2_ZhiYeMing", &Career::name}, {"mv2_type2", &Career::distanceType}}};

// The column "open" fills instanceID, the threshold that getNextCityIDAndName() compares with the
// player's elite instance. The ids also set the order of the cities, because neighbours are looked
// up at id - 1 and id + 1.
Table<City> cities{"ditu.csv",
                   {{"id", &City::cityID},
                    {"scene_id", &City::cityIcoID},
                    {"name", &City::cityName},
                    {"min_level", &City::enterCityMinLevel},
                    {"max_level", &City::enterCityMaxLevel},
                    {"x", &City::x},
                    {"y", &City::y},
                    {"open", &City::instanceID},
                    {"paiziID", &City::paizi}}};

Table<Npc> npcDataByIDArr{"npc.csv",
                          {{"id", &Npc::id},
                           {"name", &Npc::name},
                           {"type", &Npc::type},
                           {"talk", &Npc::talk},
                           {"npc_image", &Npc::npcImage},
                           {"head_icon", &Npc::headIcon},
                           {"city", &Npc::city}}};

// The four columns listed here fill Monster's own fields, and fighterColumns supplies those of the
// FighterValues base. They are joined behind, so that mv2_id stays the leading column and thereby
// the key.
Table<Monster> monsterDataArr{"monstertemlate.csv", tables::joined({{"mv2_id", &Monster::id},
                                                                    {"mv2_name", &Monster::name},
                                                                    {"mv2_type", &Monster::type},
                                                                    {"lmv2_level", &Monster::level}},
                                                                   fighterColumns<Monster>())};

Table<Skill> skillXML{"skill.csv",
                      {{"SkillID", &Skill::id},
                       {"ResourceID", &Skill::ResourceID},
                       {"Name", &Skill::Name},
                       {"BuffRecource", &Skill::BuffRecource},
                       {"Energy", &Skill::Energy},
                       {"Val", &Skill::Val},
                       {"Description", &Skill::Description}}};

Table<SkillSchool> schoolSkillArr{"uniqueskillschool.csv",
                                  {{"SID", &SkillSchool::id},
                                   {"Name", &SkillSchool::name},
                                   {"SOrder", &SkillSchool::order},
                                   {"RequiredLevel", &SkillSchool::ExpLevel}}};

// SchoolID has no field because it serves as a key alone: the outer map goes by school, the inner
// one by level. With rows (2, 1) and (2, 2), getSpecialSkill(2) gives a map with the entries 1 and
// 2.
Table<SchoolLevel, ByTwoIds<SchoolLevel>> specialSkillArr{"uniqueskilllevel.csv",
                                                          {{"SchoolID"},
                                                           {"Level", &SchoolLevel::level},
                                                           {"Val", &SchoolLevel::Val},
                                                           {"Cost", &SchoolLevel::Cost},
                                                           {"Property", &SchoolLevel::Property}}};

// Keyed by school and then by class, so a school has one skill for each class. The order of the
// two columns must match the arguments of find() in getUniqueSkill().
Table<UniqueSkill, ByTwoIds<UniqueSkill>> uniqueSkillArr{
    "uniqueskill.csv", {{"SchoolID"}, {"ClassID", &UniqueSkill::classID}, {"SkillID", &UniqueSkill::skillID}}};

// The last four columns go into doubles, so growth and cost factors may have fractions, unlike the
// whole numbers above them.
Table<Talent> talentSetInfo{"talent.csv",
                            {{"TID", &Talent::talentId},
                             {"Property", &Talent::talentProperty},
                             {"Name", &Talent::talentName},
                             {"RequiredLevel", &Talent::requiredLevel},
                             {"Initial", &Talent::Initial},
                             {"GrowthPerLevel", &Talent::GrowthPerLevel},
                             {"GrowthPerStage", &Talent::GrowthPerStage},
                             {"CostFactor", &Talent::CostFactor}}};

} // namespace

const Role* getRoleInfo(int64_t templateId) { return roleDataArr.find(templateId); }
const ById<Role>& getAllRoleInfo() { return roleDataArr.all(); }
// An unknown hero gives 0, so callers get a number without having to check for null.
int64_t getRoleImageID(int64_t templateId) {
    const Role* role = getRoleInfo(templateId);
    return role ? role->imageId : 0;
}
// Goes from the hero to the career and compares its distanceType. An unknown hero, an unknown
// career or a career without a distanceType all end in false, since an empty optional never equals
// a value.
bool isRemote(int64_t templateId) {
    const Role* role = getRoleInfo(templateId);
    const Career* career = role ? getCarrerInfo(role->zhiYeID) : nullptr;
    return career && career->distanceType == GEnum::ECareerAttack::Remote;
}
const Career* getCarrerInfo(int64_t careerId) { return carrerDataArr.find(careerId); }

const City* getMapInfo(int64_t cityId) { return cities.find(cityId); }
const ById<City>& mapData() { return cities.all(); }
// Looks up the id just below, so 5 asks for city 4. A gap in the ids ends the search and gives a
// CityName with cityID 0. Unlike the next city, this one isn't checked against the player's
// progress.
CityName getPerCityIDAndName(int64_t cityId) {
    const City* city = getMapInfo(cityId - 1);
    return city ? CityName{city->cityID, city->cityName} : CityName{};
}
// Looks up the id just above and lets it through once the elite instance has reached the city's
// instanceID. If city 6 has instanceID 40, a player in city 5 gets none at 39 and city 6 at 40.
// The null check has to come first, as the comparison reads the city.
CityName getNextCityIDAndName(int64_t cityId) {
    const City* city = getMapInfo(cityId + 1);
    return city && playerInfo::getEliteInstance() >= city->instanceID ? CityName{city->cityID, city->cityName}
                                                                      : CityName{};
}

const Npc* getNpcInfoByID(int64_t npcId) { return npcDataByIDArr.find(npcId); }
const Npc* getNpcInfoByName(const std::string& name) {
    // The index is static, so it is built from the table once, at the first call, and later calls
    // reuse it. Rows that entered the table afterwards would not be found by name.
    static const auto npcDataByNameArr = npcDataByIDArr.by(&Npc::name);
    return recordOf(npcDataByNameArr, name);
}
std::string getNpcName(int64_t npcId) {
    const Npc* npc = getNpcInfoByID(npcId);
    return npc ? npc->name : "";
}
int64_t getNpcCity(int64_t npcId) {
    const Npc* npc = getNpcInfoByID(npcId);
    return npc ? npc->city : 0;
}

const Monster* getMonsterInfoByID(int64_t id) { return monsterDataArr.find(id); }
const Monster* getMonsterInfoByName(const std::string& name) {
    // Built once at the first call, as for the NPCs, and not refreshed after that.
    static const auto monsterDataByName = monsterDataArr.by(&Monster::name);
    return recordOf(monsterDataByName, name);
}
const ById<Monster>& getAllmonsterDataArr() { return monsterDataArr.all(); }

// The three tables are tried in turn, so an id that stands in several of them shows the earliest
// match. An NPC leaves hp and quality at their defaults, and a monster leaves quality at 0. An id
// in none of them gives nullopt.
std::optional<Figure> getAnimateTempInfo(int64_t id) {
    if (const Npc* npc = getNpcInfoByID(id))
        return Figure{.name = npc->name, .imageId = npc->npcImage};
    if (const Role* role = getRoleInfo(id))
        return Figure{role->name, role->imageId, role->hp, role->quality};
    if (const Monster* monster = getMonsterInfoByID(id))
        return Figure{monster->name, monster->imageId, std::to_string(monster->hp)};
    return std::nullopt;
}

const Skill* getSkillInfo(int64_t skillId) { return skillXML.find(skillId); }
const ById<Skill>& getSkillXML() { return skillXML.all(); }
const SkillSchool* getSchoolSkill(int64_t schoolId) { return schoolSkillArr.find(schoolId); }
const ById<SkillSchool>& getSchoolSkillArr() { return schoolSkillArr.all(); }
const ById<SchoolLevel>* getSpecialSkill(int64_t schoolId) { return specialSkillArr.find(schoolId); }
const UniqueSkill* getUniqueSkill(int64_t schoolId, int64_t classId) { return uniqueSkillArr.find(schoolId, classId); }

const Talent* getTalentInfo(int64_t talentId) { return talentSetInfo.find(talentId); }
const ById<Talent>& getTalentArr() { return talentSetInfo.all(); }

} // namespace commonData
