/*
 * Turns an item's template and record into the data of its tip. The category gives the kind, and
 * the kind decides which fields are filled: getGoodInfo sets the common ones and the price first,
 * then fills in the rest itself or through a helper. The helpers write into that same tip, so they
 * may replace what is already there, as equipment does with name and description. Nothing is kept
 * between calls.
 */
#include "client/items/model/packData_tips.h"
#include "base/common/GEnum.h"

#include "base/common/GameString.h"
#include "base/lib/Common.h"
#include "base/staticData/commonData.h"
#include "client/items/model/packData_recipes.h"

#include <cmath>

namespace packData {

namespace {

// --- What it is

int64_t priceOf(const GoodTemplate& good, const GoodRecord& item, int64_t kind) {
    using namespace EGoodType;
    int64_t value = good.price;
    // Returned before the count and the merchant's cut, so a card shows the full price of its
    // template.
    if (kind == ChangeCard)
        return value;
    // Added before sellValue, so the merchant's cut falls on the refining bonus too.
    if (kind == Equipment && item.refiningLevel > 0)
        value += commonData::sellEquipPrice(good, item.refiningLevel).value_or(0);
    // Other kinds are priced as one piece, whatever their goodCount. Multiplying first rounds once
    // for the whole stack: three at price 5 with a share of 0.3 give 15 * 3 / 10 = 4, while
    // rounding each would give 3.
    if (kind == Potion || kind == Material || kind == Token || kind == TrainingScroll)
        value *= item.goodCount;
    return sellValue(value);
}

std::string gainOf(const GoodTemplate& pill) {
    auto gain = [](const std::string& name, std::optional<int64_t> value) {
        return name + " " + text("IDS_JIA_HAO") + std::to_string(value.value_or(0));
    };
    // A pill whose template lacks the value reads as +0; a potion of another category gets no text
    // at all.
    switch (pill.categoryId) {
    case ECategory::StrengthPill:
        return gain(text("TIP_IDS_LI_LIANG"), pill.strength);
    case ECategory::SkillPill:
        return gain(text("TIP_IDS_JI_NENG"), pill.skill);
    case ECategory::IntellectPill:
        return gain(text("TIP_IDS_ZHI_LI"), pill.intellect);
    default:
        return "";
    }
}

std::string careersOf(const GoodTemplate& equipment) {
    // An empty list means that every career may wear it.
    if (equipment.availableClasses.empty())
        return text("IDS_BU_XIAN");
    std::string names;
    // Ids without career data are left out, so a list of nothing else gives an empty text, not the
    // one for no limit.
    for (const std::string& id : Split(equipment.availableClasses, ","))
        if (auto career = commonData::getCarrerInfo(std::atoll(id.c_str())))
            names += (names.empty() ? "" : " ") + career->name;
    return names;
}

void describeEquipment(GoodTipData& tip, const GoodTemplate& good, const GoodRecord& item) {
    for (const Attribute& attribute : getEquimentNormalSx(good, item.refiningLevel, item.enchantingLevel))
        tip.normalSxTab.push_back(attribute.name + " +" + std::to_string(attribute.val));
    tip.shuiJingSxTab = getPlayerProperty(item.crystalPropTab);
    tip.zhiYe = careersOf(good);
    for (auto [status, gem] : item.gemGroveTab) {
        constexpr int64_t LOCKED = 0, EMPTY = 1;
        GoodTipData::GemSlot slot{status, gem, {}, 0};
        // Any status besides locked and empty is looked up as a gem. One without data keeps an
        // empty text and quality 0, but its slot is still added, so slots stay in step with
        // gemGroveTab.
        if (status == LOCKED)
            slot.attr = text("PackWindow_status0");
        else if (status == EMPTY)
            slot.attr = text("PackWindow_status1");
        else if (auto known = commonData::getGemData(gem)) {
            slot.attr = gemAttribute(gem);
            slot.quality = known->quality;
        }
        tip.gemAttr.push_back(std::move(slot));
    }
    if (item.enchantingLevel > 0)
        tip.name = text("Enchant_No", item.enchantingLevel) + good.goodName;
    // Drops the template's description that getGoodInfo has set; the attribute lists speak for
    // equipment.
    tip.description.clear();
    tip.categoryId = good.categoryId;
    tip.quality = good.quality;
    tip.enchantingLevel = item.enchantingLevel;
    tip.refiningLevel = item.refiningLevel;
    tip.requiredLevel = good.requiredLevel;
}

void describeCard(GoodTipData& tip, const GoodTemplate& good, const GoodRecord& item) {
    tip.changeCardStatus = item.changeCardStatus;
    // Without card data cardtype stays 0, and isToBeActivated is then false.
    if (auto card = commonData::getTurnedCardInfo(good.goodId)) {
        tip.miaoshu = card->miaoshu;
        tip.cardtype = card->cardtype.value_or(0);
        tip.longBiPrice = card->price;
    }
}

} // namespace

std::optional<GoodTipData> getGoodInfo(const GoodTemplate& good, const GoodRecord& item) {
    using namespace EGoodType;
    GoodTipData tip{.goodType = getGoodType(good.categoryId),
                    .goodId = good.goodId,
                    .name = good.goodName,
                    .description = good.description};
    // A gift pack keeps an empty price, which is not the same as a price of 0.
    if (tip.goodType != GiftPack)
        tip.price = priceOf(good, item, tip.goodType);
    switch (tip.goodType) {
    case Potion:
        tip.sx = gainOf(good);
        break;
    case Equipment:
        describeEquipment(tip, good, item);
        break;
    case Scroll:
        tip.caiLiaoTab = getZhiZuoYuanLiao(good.goodId).caiLiaoInfo;
        break;
    case Material:
        tip.useFor = good.useFor;
        break;
    case GiftPack:
        tip.requiredLevel = good.requiredLevel;
        break;
    case ChangeCard:
        describeCard(tip, good, item);
        break;
    case Gem:
        tip.atrr = gemAttribute(good.goodId);
        tip.border = good.border;
        break;
    // These need only the common fields, but must be listed: the default refuses the tip.
    case Token:
    case PetEgg:
    case PetFragment:
    case Prop:
    case Chest:
    case Collection:
    case Key:
    case TrainingScroll:
        break;
    default:
        return std::nullopt;
    }
    return tip;
}

std::optional<GoodTipData> getGoodInfo(int64_t templateId) {
    auto good = getGoodTemple(templateId);
    return good ? getGoodInfo(*good) : std::nullopt;
}

// Works in whole tenths and rounds down: at 3 tenths a price of 99 gives 297 / 10 = 29, and a
// price of 3 gives 0.
int64_t sellValue(int64_t price) {
    constexpr int64_t TENTHS = static_cast<int64_t>(GEnum::PricePercent * 10 + 0.5); // exact, unlike 0.3 itself
    return price * TENTHS / 10;
}

std::vector<std::string> getPlayerProperty(const std::vector<GoodRecord::CrystalProperty>& crystals) {
    std::vector<std::string> texts;
    // Unknown properties are skipped, so the result can be shorter than the input.
    for (auto [property, value] : crystals)
        if (auto known = commonData::getPlayerProperty(property))
            texts.push_back(known->name + " " + text("IDS_JIA_HAO") + std::to_string(value));
    return texts;
}

std::string gemAttribute(int64_t gemTemplateId) {
    auto gem = commonData::getGemData(gemTemplateId);
    return gem ? format(text("Gem_attribute", gem->shuxing), gem->value) : "";
}

} // namespace packData
