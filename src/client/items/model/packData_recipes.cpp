#include "client/items/model/packData_recipes.h"
#include "base/common/functionIds.h"

#include "base/common/GameString.h"
#include "base/common/newFunction.h"
#include "base/kit/itemCell.h"
#include "base/lib/format.h"
#include "base/staticData/Table.h"
#include "base/staticData/commonData.h"

namespace packData {

namespace {

struct Instance {
    int64_t id = 0;
    std::string name;
};
Table<Instance> instances{"fuben.csv", {{"mv2_GUID", &Instance::id}, {"mv2_fubenName", &Instance::name}}};

constexpr int64_t LESS_EACH_TIME = 5; // that a further potion of the same kind adds

MaterialEntry entryOf(int64_t templateId, int64_t needed) {
    MaterialEntry entry{.templeId = templateId, .maxCount = needed};
    if (auto good = getGoodTemple(templateId)) {
        entry.instanceId = good->instanceId;
        entry.name = good->goodName;
        entry.image = iconOf(good->iconId);
        if (auto instance = recordOf(instances.all(), good->instanceId))
            entry.diaoLuo = instance->name;
        entry.caiLiaoType = getGoodType(good->categoryId);
    }
    return entry;
}

int64_t missingPrice(int64_t scrollTempleId, bool withEquipment) {
    int64_t price = 0;
    auto owned = getAllTempleToCount();
    if (auto materials = commonData::getCaiLiao(scrollTempleId))
        for (auto* material : *materials) {
            auto good = getGoodTemple(material->materialId);
            if (good && (withEquipment || getGoodType(good->categoryId) != EGoodType::Equipment))
                price += good->rmPrice * std::max<int64_t>(0, material->materialCount - owned[material->materialId]);
        }
    return price;
}

const PartnerRecord* currentHero() {
    auto& heroes = playerInfo::getMainCharacter();
    auto hero = heroes.find(getCurrentRoleId());
    return hero == heroes.end() ? nullptr : &hero->second;
}

} // namespace

Materials getZhiZuoYuanLiao(int64_t scrollTempleId, bool equipmentPresent) {
    Materials all;
    std::vector<MaterialEntry> others;
    auto owned = getAllTempleToCount();
    auto materials = commonData::getCaiLiao(scrollTempleId);
    if (!materials)
        return {.isFull = false};
    for (auto* material : *materials) {
        MaterialEntry entry = entryOf(material->materialId, material->materialCount);
        bool isEquipment = entry.caiLiaoType == EGoodType::Equipment;
        entry.count = isEquipment && equipmentPresent ? 1 : std::min(entry.maxCount, owned[entry.templeId]);
        all.isFull = all.isFull && entry.count >= entry.maxCount;
        (isEquipment ? all.caiLiaoInfo : others).push_back(std::move(entry));
    }
    all.caiLiaoInfo.insert(all.caiLiaoInfo.end(), others.begin(), others.end());
    return all;
}

int64_t getQueShaoCaiLiaoPrice(int64_t scrollTempleId) { return missingPrice(scrollTempleId, true); }
int64_t getQueShaoCaiLiaoPrice2(int64_t scrollTempleId) { return missingPrice(scrollTempleId, false); }

int64_t getJuanZhouEquipmentInfo(int64_t scrollTempleId) {
    auto materials = commonData::getCaiLiao(scrollTempleId);
    if (!materials)
        return 0;
    for (auto* material : *materials) {
        if (goodTypeOf(material->materialId) != EGoodType::Equipment)
            continue;
        for (auto* goods : {&playerInfo::getRoleGoodList(), &playerInfo::getRoleStorageGoodList()})
            for (auto& [id, item] : *goods)
                if (item.wuPingTempleId == material->materialId)
                    return id;
    }
    return 0;
}

std::optional<CompoundPreview> getHeChengInfo(int64_t scrollTempleId, int64_t wornItemId) {
    auto scroll = getGoodTemple(scrollTempleId);
    auto recipe = commonData::getCraftingInfo(scrollTempleId);
    auto product = recipe ? getGoodTemple(recipe->productId) : nullptr;
    if (!scroll || !product)
        return std::nullopt;
    CompoundPreview preview{getZhiZuoYuanLiao(scrollTempleId, wornItemId != 0), product->goodName,
                            iconOf(product->iconId), recipe->productCount};
    if (scroll->categoryId == ECategory::EquipmentScroll) {
        constexpr int64_t LOST_LEVELS = 5;
        int64_t source = wornItemId != 0 ? wornItemId : getJuanZhouEquipmentInfo(scrollTempleId);
        const GoodRecord* item = isExistSelectedGoodId(source);
        item = item ? item : getPackItem(source);
        item = item ? item : getStorageItem(source);
        preview.refiningLevel = item ? std::max<int64_t>(0, item->refiningLevel - LOST_LEVELS) : 0;
        preview.requiredLevel = product->requiredLevel;
        preview.sx = getEquimentNormalSx(*product, preview.refiningLevel);
        return preview;
    }
    preview.description = product->description;
    switch (product->categoryId) {
    case ECategory::StrengthPill:
        preview.sx = {{text("IDS_HE_CHENG_LI_LIANG"), product->strength.value_or(0)}};
        break;
    case ECategory::SkillPill:
        preview.sx = {{text("IDS_HE_CHENG_JUE_JI"), product->skill.value_or(0)}};
        break;
    case ECategory::IntellectPill:
        preview.sx = {{text("IDS_HE_CHENG_ZHI_LI"), product->intellect.value_or(0)}};
        break;
    default:
        break;
    }
    return preview;
}

UpgradeMaterials getEquipNextLevelYuanLiao(int64_t scrollTempleId, bool ownsScroll) {
    UpgradeMaterials all{getZhiZuoYuanLiao(scrollTempleId, true)};
    MaterialEntry scroll = entryOf(scrollTempleId, 1);
    scroll.count = ownsScroll;
    all.isFull = all.isFull && ownsScroll;
    all.caiLiaoInfo.insert(all.caiLiaoInfo.begin(), std::move(scroll));

    auto recipe = commonData::getCraftingInfo(scrollTempleId);
    auto product = recipe ? getGoodTemple(recipe->productId) : nullptr;
    auto hero = currentHero();
    all.isLevelEnough = !product || !hero || hero->expLevel >= product->requiredLevel;
    return all;
}

PotionRowState isDisplayOption(int64_t potionTempleId, int64_t row) {
    constexpr int64_t LAST_ROW = 6;
    PotionRowState state{.maxCount = row + 1,
                         .useCount = getPotionRecord(getCurrentRoleId(), potionTempleId),
                         .ownCount = playerInfo::getRoleGoodsNumByGoodId(potionTempleId)};
    if (auto potion = getGoodTemple(potionTempleId))
        state.potionName = potion->goodName;
    int64_t paying =
        row == LAST_ROW ? GEnum::EFunctionId::TakeMedicineID_70_VIP7 : GEnum::EFunctionId::DirectTakePillsID_58_VIP5;
    state.isOption =
        state.useCount < state.maxCount &&
        (state.ownCount > 0 || (newFunction::judgePlayerFunction(paying) &&
                                commonData::getGuideConfigData(paying, playerInfo::getVipInfo().vipLevel)));
    return state;
}

std::string usePotionDisplay(int64_t potionTempleId, bool payWithCoins) {
    auto potion = getGoodTemple(potionTempleId);
    auto hero = getRole(getCurrentRoleId());
    if (!potion || !hero)
        return "";
    int64_t time = getPotionRecord(hero->roleId, potionTempleId) + 1;
    auto gain = [&](const std::string& words, std::optional<int64_t> value) {
        return format(words, value.value_or(0) - (time - 1) * LESS_EACH_TIME);
    };
    std::string question = hero->name;
    if (payWithCoins)
        question += format(text("AlchemyWindow_HuaFeiLongBi"), potion->rmPrice);
    question += format(text("AlchemyWindow_DiJiCiFuYong"), time, potion->goodName);
    switch (potion->categoryId) {
    case ECategory::StrengthPill:
        return question + gain(text("Skill_soulTip14"), potion->strength);
    case ECategory::SkillPill:
        return question + gain(text("Skill_soulTip5"), potion->skill);
    case ECategory::IntellectPill:
        return question + gain(text("Skill_soulTip12"), potion->intellect);
    default:
        return question;
    }
}

} // namespace packData
