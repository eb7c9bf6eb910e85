// How equipment, heroes, wings and pets grow.
#pragma once

#include "base/common/colors.h"
#include "base/staticData/shapes.h"

#include <optional>
#include <string>

namespace commonData {

struct Crystal {
    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    int64_t type2 = 0; // colour, of GEnum::CrystalColor at type2 + 1
    // The tiers of each property, "10,..|20,..|30,..": the first number of each is its upper value.
    std::string hp, physic_attack, physic_defense, skill_attack, skill_defense, spell_attack, spell_defense, crit_level,
        resilence, hit_level, dodge, anti_block, block, critical_damage;
    int64_t sell_money = 0;
    int64_t sell_shuijin = 0; // in crystal currency
    int64_t icon = 0;
};
struct ReforgingPrice {
    int64_t propsLocked = 0; // the price with so many properties locked
    int64_t jinBi = 0, crystalPieces = 0, longBi = 0;
};
struct CrystalSocket {
    int64_t socketId = 0;
    std::optional<int64_t> conditionType;
    int64_t conditionValue = 0;
};

struct Gem {
    int64_t id = 0; // also its item
    std::string name;
    int64_t quality = 0;
    int64_t shuxing = 0; // property
    int64_t value = 0;
    std::optional<int64_t> hecheng;
    int64_t hechengToId = 0; // the gem that so many of it make, 0 for none
    int64_t hechengNeed = 0;
};

struct EnchantStep {
    int64_t id = 0;    // enchant level
    int64_t level = 0; // that the equipment needs
    int64_t material = 0, amount = 0;
    int64_t cost = 0;
};
struct StardustPrice {
    int64_t id = 0;   // the item offered
    int64_t sell = 0; // valour points
    int64_t seg = 0;  // the zodiac segment from which it is offered
};

struct Advance { // a stage of a partner
    int64_t id = 0;
    int64_t expendPoint = 0;
    int64_t isWar = 0; // above 0: won in a battle
    std::optional<int64_t> zhanDouZhanWei;
    std::optional<int64_t> warImage;
    int64_t hpValue = 0;
    int64_t lvl = 0; // that the partner needs
    std::string desc;
    int64_t color = 0; // of GEnum::QualityColor
};

struct TurnedCard {         // a transformation card
    int64_t id = 0;         // also its item
    int64_t resourceId = 0; // the figure that the player takes
    int64_t chixushijian = 0;
    std::string shuxingleixing, shuxingzhi; // properties and their values
    std::string miaoshu;
    std::optional<int64_t> storesell;
    std::optional<int64_t> cardtype;
    int64_t price = 0; // dragon coins
};

struct Zodiac { // a palace
    int64_t id = 0;
    std::optional<int64_t> seg;
    int64_t warScene = 0;
    int64_t openlvl = 0;
    std::optional<int64_t> zhandouzhanwei1;
    int64_t xuehun = 0; // blood soul
    std::optional<int64_t> dropid;
    std::string image; // of its checkpoints, separated by commas
};

struct ShrineLevel {
    int64_t level = 0;
    int64_t exp = 0;
    int64_t addExpExtra = 0;
};
struct LifeTreeLevel {
    int64_t level = 0;
    int64_t exp = 0;
};

struct WingGains {
    int64_t AddHp = 0;
    int64_t AddPhysicalAttack = 0, AddPhysicalDefense = 0;
    int64_t AddKillAttack = 0, AddKillDefense = 0;
    int64_t AddMagicAttack = 0, AddMagicDefense = 0;
};
struct WingStage : WingGains {
    int64_t WindID = 0;
    std::string WindName;
    int64_t WindStage = 0;
    int64_t IsPerfect = 0;
    int64_t UpgradeLvl = 0;
    int64_t Evolution_ID = 0;
    int64_t Image = 0;
    int64_t Icon = 0;
};
struct WingStar : WingGains {
    int64_t WindLvl = 0;
    int64_t LvlExp = 0;
};

struct PetTemplate {
    int64_t id = 0;
    std::string name;
    int64_t stage = 0;
    int64_t quality = 0;
    int64_t power = 0, kill = 0, intelligence = 0;
    std::optional<int64_t> poserMin, poserMax, killMin, killMax, intelligenceMin, intelligenceMax;
    int64_t growValue = 0;
    int64_t learnableTalentCount = 0;
    std::optional<int64_t> evolutionable, evolutionId;
    int64_t addHp = 0;
    std::optional<int64_t> materialBenisonMin, materialBenisonMax;
    std::optional<int64_t> talentNumMin, talentNumMax;
    int64_t image = 0;
    int64_t icon = 0;
    std::optional<int64_t> itemId, eggItemId;
    int64_t chipId = 0, chipCount = 0; // so many fragments make the pet
    int64_t skillId = 0, skillIcon = 0;
    int64_t petType = 0;
};
struct PetTalent {
    int64_t id = 0;
    int64_t talentType = 0;
    int64_t value = 0;
    std::string name, desc;
    int64_t icon = 0;
};
struct PetSkill {
    int64_t id = 0;
    std::string name, desc;
    std::optional<int64_t> damage, goal, statusBuff, number, swf1, swf2;
    int64_t icon = 0;
};

const Crystal* getCrystalData(int64_t crystalId);
const ReforgingPrice* getCrystalRefogingPrice(int64_t propsLocked);
const ById<CrystalSocket>& getCrystalSocketData();
const Gem* getGemData(int64_t gemId);
const ById<Gem>& getAllGemInfo();
const EnchantStep* getEnchantingInfo(int64_t enchantLevel);
const StardustPrice* getStardustPriceInfo(int64_t segment);
const ById<StardustPrice>& getStardustPriceArr();

const Advance* getAdvanceInfo(int64_t advanceLevel);
const ById<Advance>& getAllAdvanceData();
const TurnedCard* getTurnedCardInfo(int64_t cardId);
const Zodiac* getZodiacInfo(int64_t palaceId);
const ShrineLevel* getWorldSacrificeInfo(int64_t level);
const ById<LifeTreeLevel>& getLifeTreeExpData();

const ById<WingStage>& getWingLevelCsvData();
const ById<WingStar>& getWingStarCsvData();
const ById<PetTemplate>& getPetCsvData();
const PetTemplate* getPetCsvDataById(int64_t petId);
const ById<PetTalent>& getPetTalentCsvData();
const ById<PetSkill>& getPetSkillCsvData();

} // namespace commonData
