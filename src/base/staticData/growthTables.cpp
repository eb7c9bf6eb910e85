/*
 * Sets up the tables for crystals, gems, enchanting, partners, transformation cards, zodiac
 * palaces, wings and pets, and hands out their records. Each table joins a csv file to one record
 * type through a list of pairs, a column name and the member that takes its value. The tables sit
 * in an unnamed namespace, so other code reaches them through the getters at the end. A getter
 * either passes a number to find and returns a pointer to one record, or returns a reference to
 * the whole set. The records are handed out as const, and no getter computes or converts a value.
 */
#include "base/staticData/growthTables.h"

#include "base/staticData/Table.h"

namespace commonData {

namespace {

// The columns from hp to critical_damage go to text members, because one cell holds several tiers.
// They stay unsplit here: with "10,..|20,..|30,..", whoever reads the record has to split at the
// bars and then at the commas to get the upper values 10, 20 and 30.
Table<Crystal> crystalData{"crystal.csv",
                           {{"id", &Crystal::id},
                            {"name", &Crystal::name},
                            {"type", &Crystal::type},
                            {"type2", &Crystal::type2},
                            {"hp", &Crystal::hp},
                            {"physic_attack", &Crystal::physic_attack},
                            {"physic_defense", &Crystal::physic_defense},
                            {"skill_attack", &Crystal::skill_attack},
                            {"skill_defense", &Crystal::skill_defense},
                            {"spell_attack", &Crystal::spell_attack},
                            {"spell_defense", &Crystal::spell_defense},
                            {"crit_level", &Crystal::crit_level},
                            {"resilence", &Crystal::resilence},
                            {"hit_level", &Crystal::hit_level},
                            {"dodge", &Crystal::dodge},
                            {"anti_block", &Crystal::anti_block},
                            {"block", &Crystal::block},
                            {"critical_damage", &Crystal::critical_damage},
                            {"sell_money", &Crystal::sell_money},
                            {"sell_shuijin", &Crystal::sell_shuijin},
                            {"icon", &Crystal::icon}}};
// Searched by the number of locked properties, not by a crystal: with two locked, find(2) gives
// the row whose PropsLocked is 2, and that one row holds all three currencies of the price.
Table<ReforgingPrice> crystalRefogingPriceData{"crystalreforgingprice.csv",
                                               {{"PropsLocked", &ReforgingPrice::propsLocked},
                                                {"Money", &ReforgingPrice::jinBi},
                                                {"Shard", &ReforgingPrice::crystalPieces},
                                                {"RealMoney", &ReforgingPrice::longBi}}};
// ConditionType goes to an optional, so it must be tested before it is read; ConditionValue is a
// plain number and is 0 unless a row sets it.
Table<CrystalSocket> crystalSocketData{"crystalsocket.csv",
                                       {{"SocketID", &CrystalSocket::socketId},
                                        {"ConditionType", &CrystalSocket::conditionType},
                                        {"ConditionValue", &CrystalSocket::conditionValue}}};

// The last two columns belong together: a row with hecheng_to_id 12 and hecheng_need 4 says that
// four of this gem make gem 12. Where hecheng_to_id is 0 the gem makes nothing, so test it before
// looking up the result.
Table<Gem> gemTempleData{"gem.csv",
                         {{"ID", &Gem::id},
                          {"name", &Gem::name},
                          {"quality", &Gem::quality},
                          {"shuxing", &Gem::shuxing},
                          {"value", &Gem::value},
                          {"hecheng", &Gem::hecheng},
                          {"hecheng_to_id", &Gem::hechengToId},
                          {"hecheng_need", &Gem::hechengNeed}}};
// Two levels meet in one row and are easy to swap: id is the enchant level being looked up, while
// level is what the equipment must have. A row with equipmentID 3 and Lvl 40 describes enchant
// level 3 for equipment of level 40.
Table<EnchantStep> enchantingData{"enchantingmaterial.csv",
                                  {{"equipmentID", &EnchantStep::id}, // holds enchant levels
                                   {"Lvl", &EnchantStep::level},
                                   {"material", &EnchantStep::material},
                                   {"amount", &EnchantStep::amount},
                                   {"cost", &EnchantStep::cost}}};
// The segment comes first in this list, ahead of the item's id, because the rows are looked up by
// segment. Elsewhere in this file, too, the lists of tables searched by number begin with the
// number searched for, so keep that order when adding columns.
Table<StardustPrice> stardustPriceData{
    "stardustprice.csv",
    {{"mv_seg", &StardustPrice::seg}, {"mv2_id", &StardustPrice::id}, {"mv2_sell", &StardustPrice::sell}}};

// The id is the stage and lvl the level that the partner needs for it, so the two are not
// interchangeable. The members for mv2_zhandouzhanwei and mv2_war_image are optional and may hold
// nothing; mv2_is_war is a plain number to be compared with 0.
Table<Advance> advanceData{"advance.csv",
                           {{"mv2_adv_id", &Advance::id},
                            {"mv2_expend_point", &Advance::expendPoint},
                            {"mv2_is_war", &Advance::isWar},
                            {"mv2_zhandouzhanwei", &Advance::zhanDouZhanWei},
                            {"mv2_war_image", &Advance::warImage},
                            {"mv2_hp_value", &Advance::hpValue},
                            {"mv2_lvl", &Advance::lvl},
                            {"mv2_advance_desc", &Advance::desc},
                            {"mv2_color", &Advance::color}}};
// The properties and their values arrive as two separate texts, shuxingleixing and shuxingzhi.
// Nothing here matches them up, so a reader has to split both and pair the entries itself.
Table<TurnedCard> turnedCardData{"transfigurationcard.csv",
                                 {{"CardID", &TurnedCard::id},
                                  {"ResourceID", &TurnedCard::resourceId},
                                  {"chixushijian", &TurnedCard::chixushijian},
                                  {"shuxingleixing", &TurnedCard::shuxingleixing},
                                  {"shuxingzhi", &TurnedCard::shuxingzhi},
                                  {"miaoshu", &TurnedCard::miaoshu},
                                  {"storesell", &TurnedCard::storesell},
                                  {"cardtype", &TurnedCard::cardtype},
                                  {"price", &TurnedCard::price}}};
// The image column is text although image and icon columns of other tables here are numbers: one
// cell lists the pictures of several checkpoints, and it is stored with its commas.
Table<Zodiac> chinaZodiacData{"zodiac.csv",
                              {{"mv2_id", &Zodiac::id},
                               {"mv2_seg", &Zodiac::seg},
                               {"mv2_war_Scene", &Zodiac::warScene},
                               {"mv2_openlvl", &Zodiac::openlvl},
                               {"mv2_zhandouzhanwei1", &Zodiac::zhandouzhanwei1},
                               {"mv2_xuehun", &Zodiac::xuehun},
                               {"mv2_dropid", &Zodiac::dropid},
                               {"mv_image", &Zodiac::image}}};

// One row for each shrine level, with the level as the number to search for; exp and addExpExtra
// are kept apart and are not added up here.
Table<ShrineLevel> worldSacrificeData{
    "xianjiworld.csv",
    {{"mv2_lvl", &ShrineLevel::level}, {"mv2_exp", &ShrineLevel::exp}, {"mv2_addExpExtra", &ShrineLevel::addExpExtra}}};
// Has the same level and exp pair as the shrine but a record type of its own, so the two cannot be
// mixed up by a caller.
Table<LifeTreeLevel> lifeTreeExpData{"lifetreeexp.csv",
                                     {{"mv2_lifeTreeLevel", &LifeTreeLevel::level}, {"mv2_exp", &LifeTreeLevel::exp}}};

// The gains that stages and stars share, written once for both wing tables. It is a template
// because a list of columns belongs to one record type; the members themselves come from the base
// WingGains, and a pointer to a base member converts to one of the derived type.
template <typename Wing>
std::vector<tables::Column<Wing>> wingGains() {
    // A gain added to WingGains stays 0 in both tables until it has a pair here, and its column
    // then has to be in both files.
    return {{"AddHp", &Wing::AddHp},
            {"AddPhysicalAttack", &Wing::AddPhysicalAttack},
            {"AddPhysicalDefense", &Wing::AddPhysicalDefense},
            {"AddKillAttack", &Wing::AddKillAttack},
            {"AddKillDefense", &Wing::AddKillDefense},
            {"AddMagicAttack", &Wing::AddMagicAttack},
            {"AddMagicDefense", &Wing::AddMagicDefense}};
}
// Only the columns special to a stage are written out, and joined appends the shared gains. WindID
// identifies the row, while WindStage is just one of its values.
Table<WingStage> wingLevelCsvData{"wing.csv", tables::joined({{"WindID", &WingStage::WindID},
                                                              {"WindName", &WingStage::WindName},
                                                              {"WindStage", &WingStage::WindStage},
                                                              {"IsPerfect", &WingStage::IsPerfect},
                                                              {"UpgradeLvl", &WingStage::UpgradeLvl},
                                                              {"Evolution_ID", &WingStage::Evolution_ID},
                                                              {"Image", &WingStage::Image},
                                                              {"Icon", &WingStage::Icon}},
                                                             wingGains<WingStage>())};
// Stars are numbered by WindLvl and have no wing id, so the gains of a star are the same whichever
// wing stage it is combined with.
Table<WingStar> wingStarCsvData{
    "winglvl.csv",
    tables::joined({{"WindLvl", &WingStar::WindLvl}, {"LvlExp", &WingStar::LvlExp}}, wingGains<WingStar>())};

// Each starting value comes with a lower and an upper bound. The bounds are optional while the
// value itself is a plain number, so a caller must check that a bound is there before using it.
// The bounds of power are spelt poserMin and poserMax in the record, though their columns say
// Power.
Table<PetTemplate> petCsvData{"pet.csv",
                              {{"Pet_ID", &PetTemplate::id},
                               {"Pet_Name", &PetTemplate::name},
                               {"Pet_Stage", &PetTemplate::stage},
                               {"Pet_Quality", &PetTemplate::quality},
                               {"Init_Power", &PetTemplate::power},
                               {"Init_Power_Min", &PetTemplate::poserMin},
                               {"Init_Power_Max", &PetTemplate::poserMax},
                               {"Init_Kill", &PetTemplate::kill},
                               {"Init_Kill_Min", &PetTemplate::killMin},
                               {"Init_Kill_Max", &PetTemplate::killMax},
                               {"Init_Intelligence", &PetTemplate::intelligence},
                               {"Init_Intelligence_Min", &PetTemplate::intelligenceMin},
                               {"Init_Intelligence_Max", &PetTemplate::intelligenceMax},
                               {"Grow_Value", &PetTemplate::growValue},
                               {"Learnable_Talent_Count", &PetTemplate::learnableTalentCount},
                               {"Evolutionable", &PetTemplate::evolutionable},
                               {"Evolution_ID", &PetTemplate::evolutionId},
                               {"Add_HP", &PetTemplate::addHp},
                               {"Material_Benison_Min", &PetTemplate::materialBenisonMin},
                               {"Material_Benison_Max", &PetTemplate::materialBenisonMax},
                               {"Init_Talent_Num_Min", &PetTemplate::talentNumMin},
                               {"Init_Talent_Num_Max", &PetTemplate::talentNumMax},
                               {"Image", &PetTemplate::image},
                               {"Icon", &PetTemplate::icon},
                               {"Pet_Item_ID", &PetTemplate::itemId},
                               {"Pet_Egg_Item_ID", &PetTemplate::eggItemId},
                               {"Pet_Chip_ID", &PetTemplate::chipId},
                               {"Pet_Chip_Count", &PetTemplate::chipCount},
                               {"Skill_ID", &PetTemplate::skillId},
                               {"Skill_Icon", &PetTemplate::skillIcon},
                               {"Pet_type", &PetTemplate::petType}}};
// Talent_Type and Talent_Value are both plain numbers, and the value has a meaning only together
// with the type.
Table<PetTalent> petTalentCsvData{"pettalent.csv",
                                  {{"Talent_ID", &PetTalent::id},
                                   {"Talent_Type", &PetTalent::talentType},
                                   {"Talent_Value", &PetTalent::value},
                                   {"Talent_Name", &PetTalent::name},
                                   {"Talent_Description", &PetTalent::desc},
                                   {"Icon", &PetTalent::icon}}};
// From Damage to swf2 the members are optional numbers, so a skill can leave them unset, which
// differs from 0. The swf columns too are read as numbers and not as file names.
Table<PetSkill> petSkillCsvData{"petskill.csv",
                                {{"ID", &PetSkill::id},
                                 {"Name", &PetSkill::name},
                                 {"Description", &PetSkill::desc},
                                 {"Damage", &PetSkill::damage},
                                 {"Goal", &PetSkill::goal},
                                 {"StatusBuff", &PetSkill::statusBuff},
                                 {"Number", &PetSkill::number},
                                 {"swf1", &PetSkill::swf1},
                                 {"swf2", &PetSkill::swf2},
                                 {"Icon", &PetSkill::icon}}};

} // namespace

// Returns null when no row has this id, as the other getters built on find do, so a caller has to
// test the pointer before using it.
const Crystal* getCrystalData(int64_t crystalId) { return crystalData.find(crystalId); }
const ReforgingPrice* getCrystalRefogingPrice(int64_t propsLocked) {
    return crystalRefogingPriceData.find(propsLocked);
}
// Handed out whole, so that a caller can go through the sockets; there is no getter for a single
// one.
const ById<CrystalSocket>& getCrystalSocketData() { return crystalSocketData.all(); }
const Gem* getGemData(int64_t gemId) { return gemTempleData.find(gemId); }
// The same records that getGemData finds one by one, so a pointer from either way leads to the
// same gem.
const ById<Gem>& getAllGemInfo() { return gemTempleData.all(); }
// Takes an enchant level, in spite of the column's name equipmentID; passing an item's id would
// search for the wrong thing.
const EnchantStep* getEnchantingInfo(int64_t enchantLevel) { return enchantingData.find(enchantLevel); }
// Takes a segment and not the id of the item offered, which is only known once the record is
// found.
const StardustPrice* getStardustPriceInfo(int64_t segment) { return stardustPriceData.find(segment); }
const ById<StardustPrice>& getStardustPriceArr() { return stardustPriceData.all(); }

const Advance* getAdvanceInfo(int64_t advanceLevel) { return advanceData.find(advanceLevel); }
// For going through the stages in turn; use the getter above when the stage is known.
const ById<Advance>& getAllAdvanceData() { return advanceData.all(); }
const TurnedCard* getTurnedCardInfo(int64_t cardId) { return turnedCardData.find(cardId); }
const Zodiac* getZodiacInfo(int64_t palaceId) { return chinaZodiacData.find(palaceId); }
// A level past the last row gives null, which is how a caller can tell that no further level
// exists.
const ShrineLevel* getWorldSacrificeInfo(int64_t level) { return worldSacrificeData.find(level); }
// Whole set only: finding the level for a given amount of exp means comparing several rows, and
// that is left to the caller.
const ById<LifeTreeLevel>& getLifeTreeExpData() { return lifeTreeExpData.all(); }

// Neither wing table has a getter for one record, so callers search the returned sets themselves.
const ById<WingStage>& getWingLevelCsvData() { return wingLevelCsvData.all(); }
const ById<WingStar>& getWingStarCsvData() { return wingStarCsvData.all(); }
const ById<PetTemplate>& getPetCsvData() { return petCsvData.all(); }
// An evolutionId can be passed here to reach the next pet, but only after checking that the
// optional holds a value.
const PetTemplate* getPetCsvDataById(int64_t petId) { return petCsvData.find(petId); }
const ById<PetTalent>& getPetTalentCsvData() { return petTalentCsvData.all(); }
const ById<PetSkill>& getPetSkillCsvData() { return petSkillCsvData.all(); }

} // namespace commonData
