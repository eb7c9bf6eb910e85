// Items, equipment, crafting, horoscopes, and the prices, limits and events of the features.
#pragma once

#include "base/common/colors.h"
#include "base/staticData/shapes.h"

#include <optional>
#include <string>

namespace commonData {

struct GoodTemplate { // an item, a potion or a piece of equipment
    int64_t goodId = 0;
    std::string goodName;
    int64_t categoryId = 0;
    std::string description;
    int64_t requiredLevel = 0;
    int64_t stackUpper = 0;
    int64_t price = 0;
    int64_t rmPrice = 0; // in dragon coins
    int64_t usable = 0;
    int64_t sellable = 0;
    int64_t deletable = 0;
    int64_t iconId = 0;
    std::string useFor;
    int64_t instanceId = 0; // that drops it, 0 for none

    // Items only
    int64_t border = 0;            // of GEnum::BorderColor
    std::optional<int64_t> rating; // potions have one
    std::optional<int64_t> strength, skill, intellect;
    int64_t maxUsageCount = 0;

    // Equipment only. An attribute that a piece hasn't got is absent. Once it is enchanted it shows
    // base + ea + refine level * (rv + eb * enchant level).
    int64_t quality = 0;
    std::string availableClasses; // career ids, empty for all
    std::optional<int64_t> attack, defence, skillAttack, skillDefence, spellAttack, spellDefence, hp;
    int64_t rvAttack = 0, rvDefence = 0, rvSkillAttack = 0, rvSkillDefence = 0, rvSpellAttack = 0, rvSpellDefence = 0,
            rvHp = 0;
    int64_t eaAttack = 0, eaDefence = 0, eaSkillAttack = 0, eaSkillDefence = 0, eaSpellAttack = 0, eaSpellDefence = 0,
            eaHp = 0;
    int64_t ebAttack = 0, ebDefence = 0, ebSkillAttack = 0, ebSkillDefence = 0, ebSpellAttack = 0, ebSpellDefence = 0,
            ebHp = 0;
    int64_t enchantImageId = 0;
};

struct GoodType { // an item category
    int64_t categoryId = 0;
    std::string goodTypeName;
    std::optional<int64_t> superiorId; // the category it belongs to
    int64_t displayOrder = 0;
};

struct CraftingMaterial {
    int64_t scrollId = 0;
    int64_t materialId = 0;
    int64_t materialCount = 0;
};

struct CraftingProduct {
    int64_t scrollId = 0;
    int64_t productId = 0;
    int64_t productCount = 0;
};

struct PlayerProperty { // a name for an attribute
    int64_t pid = 0;
    std::string name;
    std::string description;
};

struct Horoscope {
    int64_t mv2_id = 0;
    std::string mv2_name, mv2_full_name;
    std::string mv2_desc;
    int64_t mv2_quanlity = 0; // of GEnum::QualityColor
    int64_t mv2_lvl = 0;
    int64_t mv2_shuxing = 0; // attribute
    int64_t mv2_shuxing_value = 0;
    int64_t mv2_price = 0;
    int64_t mv2_exp = 0; // that it gives to another
    int64_t mv2_lvl_up_exp = 0;
    int64_t mv2_lvl_up_to_id = 0;
    int64_t mv2_duihuan = 0; // fragments it costs, 0: not for exchange
    int64_t mv2_tupian = 0;  // animation
    int64_t mv2_openLvl = 0;
};

struct HoroscopeStage { // of the hunt
    int64_t mv2_guid = 0;
    int64_t mv2_id = 0;
    std::string mv2_name;
    std::string mv2_next_probability;
    std::string mv2_item_probability;
    int64_t mv2_gold = 0;
    int64_t mv2_min_lvl = 0, mv2_max_lvl = 0;
};

struct ArenaReward { // of the first rank; each further one earns less by the "dec" values
    int64_t rank_from = 0, rank_to = 0;
    int64_t reward_shengwang = 0, reward_shengwang_dec = 0;
    int64_t reward_jinbi = 0, reward_jinbi_dec = 0;
};

struct SystemPrice {
    int64_t key = 0; // GEnum::ESystemPrice
    int64_t value = 0;
    int64_t zengzhangfangshi = 0; // how it grows with each purchase
    int64_t zengzhangzhi = 0;
    int64_t zengzhangshangxian = 0; // up to this
};

struct WorldEvent {
    int64_t wEventId = 0; // GEnum::EFunctionId
    std::string wEventName;
    std::string wEventDes;
    std::string wEventBegin, wEventEnd;
    std::string wEventButton;
    int64_t wEventLink = 0; // the function that the button opens
    int64_t wEventIcon = 0;
    int64_t wEventtype = 0; // GEnum::EFunctionConfig, whose remaining uses are shown; 0 for none
};

struct GuildEvent {
    int64_t gEventId = 0;
    std::string gEventName;
    std::string gEventDes;
    std::string gEventButton;
    std::optional<int64_t> gEventLink; // what the button opens
    int64_t gEventIcon = 0;
    int64_t gEventGuildLv = 0;
};

// Three tables tell what items are. Who has only an item's number asks packData::getGoodTemple(), which knows all
// three.
const GoodTemplate* getGoodInfo(int64_t itemId); // no piece of equipment
const ById<GoodTemplate>& getGoodDataArr();
const GoodTemplate* getPotionInfo(int64_t iconId);
const ById<GoodTemplate>& getPotionDataArr();        // by icon
const GoodTemplate* getEquimentInfo(int64_t itemId); // nothing else
const ById<GoodTemplate>& getAllEquipmentData();
const GoodTemplate* getGoodTempInfo(int64_t id); // an item, else a potion, else a piece of equipment
const GoodType* getGoodTypeInfo(int64_t categoryId);

const List<CraftingMaterial>* getCaiLiao(int64_t scrollId);
const CraftingProduct* getCraftingInfo(int64_t scrollId);

// What it costs to bring a piece of equipment to a refine level, and to all levels up to it. Nothing for a quality or
// category without costs.
std::optional<int64_t> getEquipedRefineCost(const GoodTemplate& item, int64_t level);
std::optional<int64_t> sellEquipPrice(const GoodTemplate& item, int64_t level);

const PlayerProperty* getPlayerProperty(int64_t pid);
const Horoscope* getHoroscopeById(int64_t id);
const ById<Horoscope>& getHoroInfo();
const ById<HoroscopeStage>& getHoroNpc();

const ArenaReward* getArenawardData(int64_t rank); // of the first range that holds the rank
const List<ArenaReward>& getArenaRewardData();

const SystemPrice* getSystemPriceInfo(int64_t key);
const ById<SystemPrice>& systemPriceData();
const AmountsById& guildLevelExp(); // experience of each level

const WorldEvent* getWorldEventInfo(int64_t row); // from 1
const List<WorldEvent>& worldEventInfo();
const GuildEvent* getGuildEventInfo(int64_t id);
const ById<GuildEvent>& guildEventInfo();

} // namespace commonData
