#include "client/items/model/packData.h"

#include "base/common/GameString.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/itemCell.h"
#include "base/lib/Common.h"
#include "base/staticData/commonData.h"

#include <algorithm>
#include <set>

namespace packData {

// --- Templates

const GoodTemplate* getGoodTemple(int64_t templateId) {
    const GoodTemplate* piece = commonData::getEquimentInfo(templateId); // some are listed among the items, too
    return piece ? piece : commonData::getGoodTempInfo(templateId);
}

int64_t getGoodType(int64_t categoryId) {
    auto category = commonData::getGoodTypeInfo(categoryId);
    return category && category->superiorId ? *category->superiorId : categoryId;
}

int64_t goodTypeOf(int64_t templateId) {
    auto good = getGoodTemple(templateId);
    return good ? getGoodType(good->categoryId) : 0;
}

bool displayNum(int64_t categoryId) {
    using namespace EGoodType;
    static const std::set<int64_t> COUNTED{Potion, Material, Token, GiftPack,   ChangeCard, PetFragment,
                                           Gem,    Prop,     Chest, Collection, Key,        TrainingScroll};
    return COUNTED.contains(getGoodType(categoryId));
}

// --- What lies where

namespace {

const GoodRecord* findIn(const std::map<int64_t, GoodRecord>& goods, int64_t itemId) {
    auto entry = goods.find(itemId);
    return entry == goods.end() ? nullptr : &entry->second;
}

const std::map<int64_t, GoodRecord>& wornBy(int64_t heroId) {
    static const std::map<int64_t, GoodRecord> nothing;
    auto& worn = playerInfo::getRoleEquipmentList();
    if (!worn)
        return nothing;
    auto hero = worn->find(heroId);
    return hero == worn->end() ? nothing : hero->second;
}

Slots slotsOf(const std::map<int64_t, GoodRecord>& goods) {
    Slots slots;
    for (auto& [id, item] : goods)
        if (auto good = getGoodTemple(item.wuPingTempleId))
            slots[item.pos] = entryOf(id, item, *good);
    return slots;
}

void countIn(const std::map<int64_t, GoodRecord>& goods, std::map<int64_t, int64_t>& counts) {
    for (auto& [id, item] : goods)
        counts[item.wuPingTempleId] += item.goodCount;
}

} // namespace

SlotEntry entryOf(int64_t itemId, const GoodRecord& item, const GoodTemplate& good) {
    return {.wuPingId = itemId,
            .goodTempleId = item.wuPingTempleId,
            .goodType = getGoodType(good.categoryId),
            .childrenId = good.categoryId,
            .image = iconOf(item.enchantingLevel > 0 ? good.enchantImageId : good.iconId),
            .count = displayNum(good.categoryId) ? item.goodCount : 0,
            .changeCardStatus = item.changeCardStatus};
}

Slots getPackWuPingToPos() { return slotsOf(playerInfo::getRoleGoodList()); }
Slots getStorageWuPingToPos() { return slotsOf(playerInfo::getRoleStorageGoodList()); }

Slots getEquipmentToPos(int64_t heroId) {
    Slots slots;
    auto& heroes = playerInfo::getMainCharacter();
    auto hero = heroes.find(heroId);
    int64_t level = hero == heroes.end() ? 0 : hero->second.expLevel;
    auto scrolls = getCanUpEquipment();
    for (auto& [id, item] : wornBy(heroId)) {
        auto good = getGoodTemple(item.wuPingTempleId);
        if (!good)
            continue;
        SlotEntry& entry = slots[good->categoryId] = entryOf(id, item, *good);
        if (auto product = scrolls.contains(good->goodId) ? getCrafting(good->goodId) : nullptr)
            entry.isUp = level >= product->requiredLevel;
    }
    return slots;
}

const GoodRecord* getPackItem(int64_t itemId) { return findIn(playerInfo::getRoleGoodList(), itemId); }
const GoodRecord* getStorageItem(int64_t itemId) { return findIn(playerInfo::getRoleStorageGoodList(), itemId); }
const GoodRecord* getWornItem(int64_t heroId, int64_t itemId) { return findIn(wornBy(heroId), itemId); }
const GoodRecord* isExistSelectedGoodId(int64_t itemId) { return getWornItem(getCurrentRoleId(), itemId); }

std::map<int64_t, int64_t> getPackTempleToCount() {
    std::map<int64_t, int64_t> counts;
    countIn(playerInfo::getRoleGoodList(), counts);
    return counts;
}
std::map<int64_t, int64_t> getAllTempleToCount() {
    auto counts = getPackTempleToCount();
    countIn(playerInfo::getRoleStorageGoodList(), counts);
    return counts;
}

int64_t getHammer() {
    constexpr int64_t HAMMER = 6150;
    return playerInfo::getRoleGoodsNumByGoodId(HAMMER);
}

bool isFull() {
    int64_t slots = playerInfo::getRoleGoodCapacity();
    return slots > 0 && static_cast<int64_t>(playerInfo::getRoleGoodList().size()) >= slots;
}

// --- Heroes

namespace {
int64_t soulSchool = 0;
const ForgetsPlayer forgetsSoul([] { soulSchool = 0; });
} // namespace

void setSoulSchool(int64_t school) { soulSchool = school; }

int64_t soulSkill(int64_t school) {
    const auto* role = commonData::getRoleInfo(playerInfo::getPlayerTempID());
    const auto* skill = role ? commonData::getUniqueSkill(school, role->zhiYeID) : nullptr;
    return skill ? skill->skillID : 0;
}

std::optional<RoleSheet> getRole(int64_t heroId) {
    auto& heroes = playerInfo::getMainCharacter();
    auto entry = heroes.find(heroId);
    if (entry == heroes.end())
        return std::nullopt;
    const PartnerRecord& hero = entry->second;
    return sheetOf(hero, hero.isMain ? soulSkill(soulSchool) : 0);
}

RoleSheet sheetOf(const PartnerRecord& hero, int64_t skillId) {
    RoleSheet sheet{.roleId = hero.templeId,
                    .name = hero.name,
                    .grade = hero.expLevel,
                    .jingYan = hero.templeExp,
                    .jingYanShangXian = hero.maxExp};
    std::string career, skillName;
    if (auto role = commonData::getRoleInfo(hero.templeId)) {
        if (!hero.isMain)
            sheet.name = role->name;
        sheet.imageRoleID = role->imageId;
        sheet.quality = role->quality;
        if (auto known = commonData::getCarrerInfo(role->zhiYeID))
            career = known->name;
        if (skillId == 0)
            skillId = role->skillId;
    }
    if (auto skill = commonData::getSkillInfo(skillId))
        skillName = skill->Name;
    auto number = [](int64_t value) { return std::to_string(value); };
    sheet.sx = {{text("IDS_ZHI_YE"), career},
                {text("IDS_LI_LIANG"), number(hero.liLiang)},
                {text("IDS_LIFE"), number(hero.hp)},
                {text("IDS_ZHI_LI"), number(hero.zhiShi)},
                {text("IDS_COMBAT_EFFECTIVENESS"), number(hero.combatEffectiveness)},
                {text("IDS_JUE_JI"), number(hero.jueJi)},
                {text("IDS_JUE_ZHAO"), skillName, skillId}};
    return sheet;
}

std::vector<int64_t> getRolePosToId() { return playerInfo::characterSort(); }

std::string dressCheck(int64_t itemId) {
    const GoodRecord* item = getPackItem(itemId);
    const GoodTemplate* good = item ? getGoodTemple(item->wuPingTempleId) : nullptr;
    auto& heroes = playerInfo::getMainCharacter();
    auto hero = heroes.find(getCurrentRoleId());
    if (!good || hero == heroes.end() || hero->second.expLevel < good->requiredLevel)
        return text("PackDataProxy_CharacterLevelNoEnough");
    if (good->availableClasses.empty())
        return "";
    auto role = commonData::getRoleInfo(getCurrentRoleId());
    for (const std::string& career : Split(good->availableClasses, ","))
        if (role && std::atoll(career.c_str()) == role->zhiYeID)
            return "";
    return text("PackDataProxy_ProfessionalDiscrepancy");
}

// --- Scrolls that make a better piece of equipment

namespace {

int64_t equipmentOf(int64_t scrollTempleId) { // that the scroll improves: the first among its materials
    if (auto materials = commonData::getCaiLiao(scrollTempleId))
        for (auto* material : *materials)
            if (goodTypeOf(material->materialId) == EGoodType::Equipment)
                return material->materialId;
    return 0;
}

bool isEquipmentScroll(int64_t templateId) {
    auto good = getGoodTemple(templateId);
    return good && good->categoryId == ECategory::EquipmentScroll;
}

} // namespace

std::map<int64_t, UpgradeScrollEntry> getCanUpEquipment() {
    std::map<int64_t, UpgradeScrollEntry> scrolls;
    for (auto* goods : {&playerInfo::getRoleGoodList(), &playerInfo::getRoleStorageGoodList()})
        for (auto& [id, item] : *goods) {
            if (!isEquipmentScroll(item.wuPingTempleId))
                continue;
            int64_t equipment = equipmentOf(item.wuPingTempleId);
            if (equipment == 0)
                continue;
            UpgradeScrollEntry& entry = scrolls[equipment];
            if (entry.juanZhouTempleId == 0)
                entry.juanZhouTempleId = item.wuPingTempleId;
            entry.juanZhouWuPingTab.push_back(id);
        }
    return scrolls;
}

const std::map<int64_t, int64_t>& getJuanZhouEquipIdMap() {
    static const auto map = [] {
        std::map<int64_t, int64_t> scrollOf;
        for (auto& [id, good] : commonData::getGoodDataArr())
            if (isEquipmentScroll(id))
                scrollOf[equipmentOf(id)] = id;
        scrollOf.erase(0);
        return scrollOf;
    }();
    return map;
}

const GoodTemplate* getCrafting(int64_t equipmentTempleId) {
    auto scrolls = getCanUpEquipment();
    auto entry = scrolls.find(equipmentTempleId);
    if (entry == scrolls.end())
        return nullptr;
    auto product = commonData::getCraftingInfo(entry->second.juanZhouTempleId);
    return product ? getGoodTemple(product->productId) : nullptr;
}

// --- Attributes

std::vector<Attribute> getEquimentNormalSx(const GoodTemplate& good, int64_t refiningLevel, int64_t enchantingLevel) {
    std::vector<Attribute> attributes;
    auto add = [&](const std::string& name, std::optional<int64_t> base, int64_t rv, int64_t ea, int64_t eb) {
        if (!base)
            return;
        int64_t value = *base + refiningLevel * rv;
        if (enchantingLevel > 0)
            value += ea + refiningLevel * eb * enchantingLevel;
        attributes.push_back({name, value});
    };
    add(text("IDS_EQUIMENT_ATTACK"), good.attack, good.rvAttack, good.eaAttack, good.ebAttack);
    add(text("IDS_EQUIMENT_DEFENCE"), good.defence, good.rvDefence, good.eaDefence, good.ebDefence);
    add(text("IDS_EQUIMENT_SKILL_ATTACK"), good.skillAttack, good.rvSkillAttack, good.eaSkillAttack,
        good.ebSkillAttack);
    add(text("IDS_EQUIMENT_SKILL_DEFENCE"), good.skillDefence, good.rvSkillDefence, good.eaSkillDefence,
        good.ebSkillDefence);
    add(text("IDS_EQUIMENT_SPELL_ATTACK"), good.spellAttack, good.rvSpellAttack, good.eaSpellAttack,
        good.ebSpellAttack);
    add(text("IDS_EQUIMENT_SPELL_DEFENCE"), good.spellDefence, good.rvSpellDefence, good.eaSpellDefence,
        good.ebSpellDefence);
    add(text("IDS_EQUIMENT_HP"), good.hp, good.rvHp, good.eaHp, good.ebHp);
    return attributes;
}

// --- What the player's screens remember

namespace {

struct {
    PotionRecord potions;
    int64_t currentRole = 0, rolePage = 0;
    bool dressWaits = false, sheetWaits = false;
} state;
const ForgetsPlayer forgets([] { state = {}; });

} // namespace

int64_t getPotionRecord(int64_t heroId, int64_t potionId) {
    auto hero = state.potions.find(heroId);
    if (hero == state.potions.end())
        return 0;
    auto potion = hero->second.find(potionId);
    return potion == hero->second.end() ? 0 : potion->second;
}
const PotionRecord& getPotionRecord() { return state.potions; }
void setPotionRecord(PotionRecord record) { state.potions = std::move(record); }

int64_t getCurrentRoleId() { return state.currentRole; }
void setCurrentRoleId(int64_t heroId) { state.currentRole = heroId; }
int64_t getRoleCurrPage() { return state.rolePage; }
void setRoleCurrPage(int64_t page) { state.rolePage = page; }
bool getSendState() { return state.dressWaits; }
void setSendState(bool waits) { state.dressWaits = waits; }
bool getCheckCapability() { return state.sheetWaits; }
void setCheckCapability(bool opens) { state.sheetWaits = opens; }

} // namespace packData
