/*
 * Sets up the tables of items, equipment, crafting, refining, horoscopes, arena rewards, system
 * prices and events, and answers questions about them. Most getters pass straight through to a
 * table's find or all. A few do more: one builds a second index of items by icon, one tries three
 * lookups in turn, and others work out refining costs, the reward for a rank or an event's
 * position. Refining joins two tables: an equipment record gives quality and category, the
 * category picks a slot, and quality with level picks the cost row. The tables are private to this
 * code and reached only through the functions below them.
 */
#include "base/staticData/itemTables.h"

#include "base/staticData/Table.h"

namespace commonData {

namespace {

using Good = GoodTemplate;

// The columns that items and equipment have alike. Both tables use the same record type, so a
// column added here must exist in both files; one that only a single file has belongs in that
// table's own list.
std::vector<tables::Column<Good>> goodColumns() {
    return {{"ItemID", &Good::goodId},
            {"Name", &Good::goodName},
            {"CategoryID", &Good::categoryId},
            {"Description", &Good::description},
            {"RequiredLevel", &Good::requiredLevel},
            {"StackUpper", &Good::stackUpper},
            {"Price", &Good::price},
            {"RMPrice", &Good::rmPrice},
            {"Usable", &Good::usable},
            {"Sellable", &Good::sellable},
            {"Deletable", &Good::deletable},
            {"IconID", &Good::iconId},
            {"UseFor", &Good::useFor},
            {"InstanceID", &Good::instanceId}};
}

// Adds what only items have. Nothing here fills quality or the attack and defence members, so a
// record from this table keeps their initial values and is no use for the refining functions
// below.
Table<Good> goodDataArr{"item.csv", tables::joined(goodColumns(), {{"yanse", &Good::border},
                                                                   {"Rating", &Good::rating},
                                                                   {"Strength", &Good::strength},
                                                                   {"Skill", &Good::skill},
                                                                   {"Intellect", &Good::intellect},
                                                                   {"MaxUsageCount", &Good::maxUsageCount}})};

// Adds what only equipment has, above all quality, on which the refining cost depends. Rating is
// not among the columns, so it is never set from this file. The plain, RV_, EA_ and EB_ groups
// each cover the same seven properties; a new property needs a pair in each group.
Table<Good> equimentDataArr{"equipment.csv",
                            tables::joined(goodColumns(), {{"Quality", &Good::quality},
                                                           {"AvailableClasses", &Good::availableClasses},
                                                           {"Attack", &Good::attack},
                                                           {"Defence", &Good::defence},
                                                           {"SkillAttack", &Good::skillAttack},
                                                           {"SkillDefence", &Good::skillDefence},
                                                           {"SpellAttack", &Good::spellAttack},
                                                           {"SpellDefence", &Good::spellDefence},
                                                           {"HP", &Good::hp},
                                                           {"RV_Attack", &Good::rvAttack},
                                                           {"RV_Defence", &Good::rvDefence},
                                                           {"RV_SkillAttack", &Good::rvSkillAttack},
                                                           {"RV_SkillDefence", &Good::rvSkillDefence},
                                                           {"RV_SpellAttack", &Good::rvSpellAttack},
                                                           {"RV_SpellDefence", &Good::rvSpellDefence},
                                                           {"RV_HP", &Good::rvHp},
                                                           {"EA_Attack", &Good::eaAttack},
                                                           {"EA_Defence", &Good::eaDefence},
                                                           {"EA_SkillAttack", &Good::eaSkillAttack},
                                                           {"EA_SkillDefence", &Good::eaSkillDefence},
                                                           {"EA_SpellAttack", &Good::eaSpellAttack},
                                                           {"EA_SpellDefence", &Good::eaSpellDefence},
                                                           {"EA_HP", &Good::eaHp},
                                                           {"EB_Attack", &Good::ebAttack},
                                                           {"EB_Defence", &Good::ebDefence},
                                                           {"EB_SkillAttack", &Good::ebSkillAttack},
                                                           {"EB_SkillDefence", &Good::ebSkillDefence},
                                                           {"EB_SpellAttack", &Good::ebSpellAttack},
                                                           {"EB_SpellDefence", &Good::ebSpellDefence},
                                                           {"EB_HP", &Good::ebHp},
                                                           {"EnchantingImageID", &Good::enchantImageId}})};

// SuperiorID is stored as a bare number; to walk up the categories a caller passes it to
// getGoodTypeInfo again.
Table<GoodType> goodTypeDataArr{"itemcategory.csv",
                                {{"ICID", &GoodType::categoryId},
                                 {"Name", &GoodType::goodTypeName},
                                 {"SuperiorID", &GoodType::superiorId},
                                 {"DisplayOrder", &GoodType::displayOrder}}};

// A scroll takes several materials, one to a row, so the rows are gathered in lists by ScrollID.
// Three rows with the same ScrollID give one list of three, where a plain table by id has one
// record for an id.
Table<CraftingMaterial, ListsById<CraftingMaterial>> craftingMaterialDataArr{
    "craftingmaterial.csv",
    {{"ScrollID", &CraftingMaterial::scrollId},
     {"MaterialID", &CraftingMaterial::materialId},
     {"MaterialCount", &CraftingMaterial::materialCount}}};

// In contrast to the materials, a scroll has a single product, so here find gives a record and not
// a list.
Table<CraftingProduct> craftingDataArr{"crafting.csv",
                                       {{"ScrollID", &CraftingProduct::scrollId},
                                        {"ProductID", &CraftingProduct::productId},
                                        {"ProductCount", &CraftingProduct::productCount}}};

// Used only inside this code; callers get a single number for the slot they ask about and never
// see the row.
struct RefineCost { // of one level, for each slot
    // The quality is not kept in the record, since it is already known from the lookup that found
    // it.
    int64_t Level = 0;
    // All slots share one type because slotOf returns a pointer to one of them; a slot of another
    // type could not be chosen that way.
    int64_t Weapon = 0, Ring = 0, Head = 0, Clothes = 0, Feet = 0, Necklace = 0;
};
// Quality is listed without a member: it serves only as the first of the two numbers in the
// lookup, with Level as the second. So find(3, 5) asks for level 5 of quality 3, while find(3)
// alone tells whether that quality has rows.
Table<RefineCost, ByTwoIds<RefineCost>> strengthenInfoArr{"refiningcost.csv",
                                                          {{"Quality"},
                                                           {"Level", &RefineCost::Level},
                                                           {"Weapon", &RefineCost::Weapon},
                                                           {"Ring", &RefineCost::Ring},
                                                           {"Head", &RefineCost::Head},
                                                           {"Clothes", &RefineCost::Clothes},
                                                           {"Feet", &RefineCost::Feet},
                                                           {"Necklace", &RefineCost::Necklace}}};

Table<PlayerProperty> playerPropertyArr{
    "playerproperty.csv",
    {{"PID", &PlayerProperty::pid}, {"Name", &PlayerProperty::name}, {"Description", &PlayerProperty::description}}};

// The members carry the names of their columns unchanged, odd spellings included, so a wrongly
// paired line shows at once.
Table<Horoscope> horoInfo{"xingxiangtemplate.csv",
                          {{"mv2_id", &Horoscope::mv2_id},
                           {"mv2_name", &Horoscope::mv2_name},
                           {"mv2_full_name", &Horoscope::mv2_full_name},
                           {"mv2_desc", &Horoscope::mv2_desc},
                           {"mv2_quanlity", &Horoscope::mv2_quanlity},
                           {"mv2_lvl", &Horoscope::mv2_lvl},
                           {"mv2_shuxing", &Horoscope::mv2_shuxing},
                           {"mv2_shuxing_value", &Horoscope::mv2_shuxing_value},
                           {"mv2_price", &Horoscope::mv2_price},
                           {"mv2_exp", &Horoscope::mv2_exp},
                           {"mv2_lvl_up_exp", &Horoscope::mv2_lvl_up_exp},
                           {"mv2_lvl_up_to_id", &Horoscope::mv2_lvl_up_to_id},
                           {"mv2_duihuan", &Horoscope::mv2_duihuan},
                           {"mv2_tupian", &Horoscope::mv2_tupian},
                           {"mv2_openLvl", &Horoscope::mv2_openLvl}}};

// The probabilities and level limits are only stored; no getter here draws or filters by them.
Table<HoroscopeStage> horoNpc{"xingxiangprobability.csv",
                              {{"mv2_id", &HoroscopeStage::mv2_id},
                               {"mv2_guid", &HoroscopeStage::mv2_guid},
                               {"mv2_name", &HoroscopeStage::mv2_name},
                               {"mv2_next_probability", &HoroscopeStage::mv2_next_probability},
                               {"mv2_item_probability", &HoroscopeStage::mv2_item_probability},
                               {"mv2_gold", &HoroscopeStage::mv2_gold},
                               {"mv2_min_lvl", &HoroscopeStage::mv2_min_lvl},
                               {"mv2_max_lvl", &HoroscopeStage::mv2_max_lvl}}};

// Kept as a plain list because a row stands for a range of ranks and has no single number to be
// found by. The bounds are compared in getArenawardData.
Table<ArenaReward, List<ArenaReward>> arenarewardData{"arenareward.csv",
                                                      {{"mv2_rank_from", &ArenaReward::rank_from},
                                                       {"mv2_rank_to", &ArenaReward::rank_to},
                                                       {"mv2_reward_shengwang", &ArenaReward::reward_shengwang},
                                                       {"mv2_reward_shengwang_dec", &ArenaReward::reward_shengwang_dec},
                                                       {"mv2_reward_jinbi", &ArenaReward::reward_jinbi},
                                                       {"mv2_reward_jinbi_dec", &ArenaReward::reward_jinbi_dec}}};

// The starting value and the numbers on how it grows are stored side by side; the getters return
// them as they are, so a caller has to apply the growth.
Table<SystemPrice> systemPrices{"systemprice.csv",
                                {{"mv2_key", &SystemPrice::key},
                                 {"mv2_value", &SystemPrice::value},
                                 {"mv2_zengzhangfangshi", &SystemPrice::zengzhangfangshi},
                                 {"mv2_zengzhangzhi", &SystemPrice::zengzhangzhi},
                                 {"mv2_zengzhangshangxian", &SystemPrice::zengzhangshangxian}}};

// Maps a guild level straight to a number. The level column needs no member because it is the key,
// and Amount holds nothing but the value.
Table<tables::Amount, AmountsById> guildLevels{"guildlvlexp.csv", {{"mv2_level"}, {"mv2_exp", &tables::Amount::value}}};

// A list, unlike the guild's events below, because these events are asked for by position and not
// by id. The id is still stored in the record, but no lookup here uses it.
Table<WorldEvent, List<WorldEvent>> worldEvents{"help.csv",
                                                {{"id", &WorldEvent::wEventId},
                                                 {"name", &WorldEvent::wEventName},
                                                 {"des", &WorldEvent::wEventDes},
                                                 {"begin", &WorldEvent::wEventBegin},
                                                 {"endtime", &WorldEvent::wEventEnd},
                                                 {"button", &WorldEvent::wEventButton},
                                                 {"link", &WorldEvent::wEventLink},
                                                 {"icon", &WorldEvent::wEventIcon},
                                                 {"type", &WorldEvent::wEventtype}}};

Table<GuildEvent> guildEvents{"guildhelp.csv",
                              {{"id", &GuildEvent::gEventId},
                               {"name", &GuildEvent::gEventName},
                               {"des", &GuildEvent::gEventDes},
                               {"button", &GuildEvent::gEventButton},
                               {"link", &GuildEvent::gEventLink},
                               {"icon", &GuildEvent::gEventIcon},
                               {"guildlv", &GuildEvent::gEventGuildLv}}};

// The column of a category; equipment categories are its slots.
int64_t RefineCost::*slotOf(int64_t categoryId) {
    // Returns a pointer to a member, not a value, so one lookup of the row serves for any slot.
    // The numbers follow neither the order of the members nor that of the columns: Ring comes
    // second there but is category 17 here.
    switch (categoryId) {
    case 12:
        return &RefineCost::Weapon;
    case 13:
        return &RefineCost::Head;
    case 14:
        return &RefineCost::Clothes;
    case 15:
        return &RefineCost::Feet;
    case 16:
        return &RefineCost::Necklace;
    case 17:
        return &RefineCost::Ring;
    // Any other category cannot be refined. The null must be tested before it is applied to a row,
    // as both callers do.
    default:
        return nullptr;
    }
}

} // namespace

// Searches items only; an equipment id is not found here and needs getEquimentInfo, or
// getGoodTempInfo when the kind is not known.
const GoodTemplate* getGoodInfo(int64_t itemId) { return goodDataArr.find(itemId); }
const ById<GoodTemplate>& getGoodDataArr() { return goodDataArr.all(); }
// Takes the id of an icon, not of an item: a potion with goodId 500 and iconId 7 is found by 7.
const GoodTemplate* getPotionInfo(int64_t iconId) { return recordOf(getPotionDataArr(), iconId); }
const ById<GoodTemplate>& getPotionDataArr() {
    // Built at the first call and kept until the program ends, so later calls cost nothing. The
    // map stores pointers into the item table and no copies, which means those rows must stay
    // where they are for as long as it is used.
    static const ById<GoodTemplate> potions = [] {
        ById<GoodTemplate> byIcon;
        // An item enters only if it has a rating and a non-zero icon. When two such items share an
        // icon, the later one replaces the earlier, so icon 7 used by rows 10 and 20 leads to row
        // 20.
        for (const GoodTemplate& item : goodDataArr.rows())
            if (item.rating && item.iconId != 0)
                byIcon[item.iconId] = &item;
        return byIcon;
    }();
    return potions;
}
const GoodTemplate* getEquimentInfo(int64_t itemId) { return equimentDataArr.find(itemId); }
const ById<GoodTemplate>& getAllEquipmentData() { return equimentDataArr.all(); }
const GoodTemplate* getGoodTempInfo(int64_t id) {
    // The order of the three lookups decides what an ambiguous id means, since item ids, icon ids
    // and equipment ids are all plain numbers. An item always wins.
    if (const GoodTemplate* item = getGoodInfo(id))
        return item;
    // Here the same number is read as an icon id. If 7 is no item but is both a potion's icon and
    // an equipment id, the potion is returned.
    const GoodTemplate* potion = getPotionInfo(id);
    // Equipment comes last, and its null, if it has none either, is the answer for an unknown id.
    return potion ? potion : getEquimentInfo(id);
}
const GoodType* getGoodTypeInfo(int64_t categoryId) { return goodTypeDataArr.find(categoryId); }

// Null means that the scroll has no materials listed, so test it before going through the list.
const List<CraftingMaterial>* getCaiLiao(int64_t scrollId) { return craftingMaterialDataArr.find(scrollId); }
const CraftingProduct* getCraftingInfo(int64_t scrollId) { return craftingDataArr.find(scrollId); }

// The cost of one single level, not the sum up to it; sellEquipPrice adds the levels up.
std::optional<int64_t> getEquipedRefineCost(const GoodTemplate& item, int64_t level) {
    const RefineCost* cost = strengthenInfoArr.find(item.quality, level);
    auto slot = slotOf(item.categoryId);
    // Both pointers are tested before the member is read. An empty result says that there is no
    // such level or slot, whereas a cost of 0 in the table comes back as a real 0.
    return cost && slot ? std::optional(cost->*slot) : std::nullopt;
}

// Sums the refining costs of levels 1 up to the given one. With costs of 100, 200 and 300 for an
// item's slot, level 3 gives 600 and level 0 gives 0.
std::optional<int64_t> sellEquipPrice(const GoodTemplate& item, int64_t level) {
    // Checked ahead of the loop so that equipment which cannot be refined gives an empty result.
    // Without this the loop would stop at once and return 0, the same as for a piece not yet
    // refined.
    if (!strengthenInfoArr.find(item.quality) || !slotOf(item.categoryId))
        return std::nullopt;
    int64_t sum = 0;
    // Starts at 1, so a cost row for level 0 would not be counted, and a level of 0 or below
    // leaves the sum at 0.
    for (int64_t reached = 1; reached <= level; ++reached) {
        // The first level without a row ends the sum. If the table stops at level 10, a level of
        // 12 gives the same sum as 10, and a gap at level 2 leaves only the cost of level 1.
        auto cost = getEquipedRefineCost(item, reached);
        if (!cost)
            break;
        sum += *cost;
    }
    return sum;
}

const PlayerProperty* getPlayerProperty(int64_t pid) { return playerPropertyArr.find(pid); }
const Horoscope* getHoroscopeById(int64_t id) { return horoInfo.find(id); }
const ById<Horoscope>& getHoroInfo() { return horoInfo.all(); }
const ById<HoroscopeStage>& getHoroNpc() { return horoNpc.all(); }

// Both ends of a range count. With ranges 1 to 1, 2 to 3 and 4 to 10, rank 3 gets the second row
// and rank 11 gets null. Should ranges overlap, the one earlier in the list is taken.
const ArenaReward* getArenawardData(int64_t rank) {
    for (const ArenaReward* range : getArenaRewardData())
        if (range->rank_from <= rank && rank <= range->rank_to)
            return range;
    return nullptr;
}
const List<ArenaReward>& getArenaRewardData() { return arenarewardData.all(); }

// Returns the whole price record, and null for an unknown key, so a caller must not read the value
// unchecked.
const SystemPrice* getSystemPriceInfo(int64_t key) { return systemPrices.find(key); }
const ById<SystemPrice>& systemPriceData() { return systemPrices.all(); }
// Gives numbers directly instead of records, so there is no pointer to test for each level.
const AmountsById& guildLevelExp() { return guildLevels.all(); }

// Counts from 1 and ignores the event's own id: row 1 is the first entry of the list.
const WorldEvent* getWorldEventInfo(int64_t row) {
    const auto& events = worldEventInfo();
    // The bounds are compared as signed numbers before the cast, since a negative row turned into
    // size_t would become huge. With five events, rows 1 to 5 read entries 0 to 4, while 0, -1 and
    // 6 give null; an empty list gives null for every row.
    return row >= 1 && row <= static_cast<int64_t>(events.size()) ? events[static_cast<size_t>(row) - 1] : nullptr;
}
const List<WorldEvent>& worldEventInfo() { return worldEvents.all(); }
// Takes the event's id, unlike getWorldEventInfo, which takes a position; the two arguments must
// not be exchanged.
const GuildEvent* getGuildEventInfo(int64_t id) { return guildEvents.find(id); }
const ById<GuildEvent>& guildEventInfo() { return guildEvents.all(); }

} // namespace commonData
