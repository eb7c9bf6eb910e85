#include "client/items/backpack/packData_tips.h"
#include "base/common/GEnum.h"

#include "base/common/GameString.h"
#include "base/lib/Common.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/staticData/commonData.h"
#include "client/items/backpack/heChengClickEvent.h"
#include "client/items/backpack/packAlert.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/items/backpack/packData_recipes.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/backpack/useItem.h"
#include "client/items/equip/equipStrengthenLayer.h"

#include <cmath>

namespace packData {

namespace {

// --- What it is

int64_t priceOf(const GoodTemplate& good, const GoodRecord& item, int64_t kind) {
    using namespace EGoodType;
    int64_t value = good.price;
    if (kind == ChangeCard)
        return value;
    if (kind == Equipment && item.refiningLevel > 0)
        value += commonData::sellEquipPrice(good, item.refiningLevel).value_or(0);
    if (kind == Potion || kind == Material || kind == Token || kind == TrainingScroll)
        value *= item.goodCount;
    return sellValue(value);
}

std::string gainOf(const GoodTemplate& pill) {
    auto gain = [](const std::string& name, std::optional<int64_t> value) {
        return name + " " + text("IDS_JIA_HAO") + std::to_string(value.value_or(0));
    };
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
    if (equipment.availableClasses.empty())
        return text("IDS_BU_XIAN");
    std::string names;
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
    tip.description.clear();
    tip.categoryId = good.categoryId;
    tip.quality = good.quality;
    tip.enchantingLevel = item.enchantingLevel;
    tip.refiningLevel = item.refiningLevel;
    tip.requiredLevel = good.requiredLevel;
}

void describeCard(GoodTipData& tip, const GoodTemplate& good, const GoodRecord& item) {
    tip.changeCardStatus = item.changeCardStatus;
    if (auto card = commonData::getTurnedCardInfo(good.goodId)) {
        tip.miaoshu = card->miaoshu;
        tip.cardtype = card->cardtype.value_or(0);
        tip.longBiPrice = card->price;
    }
}

// --- What the bag's buttons do with it

std::vector<TipButton> buttonsOfCard(const GoodTipData& tip, int64_t itemId) {
    constexpr int64_t TO_BE_ACTIVATED = 1, ACTIVE = 1;
    TipButton shift{text("ShapesShift_1"), [itemId] { useItem(itemId); }};
    if (tip.cardtype != TO_BE_ACTIVATED)
        return {shift, {text("ShapesShift_2"), [itemId] { packClickEvent::otherShapesShift(itemId); }}};
    if (tip.changeCardStatus == ACTIVE)
        return {shift};
    return {{text("IDS_CONFIRM"), [itemId] { rolePackLayer::shapesShiftActive(itemId); }}};
}

std::vector<TipButton> buttonsOf(const GoodTipData& tip, const GoodRecord& item, int64_t itemId) {
    using namespace EGoodType;
    TipButton discard{text("PackWindow_tipMenuName6"), [itemId] { rolePackLayer::goodDiuQiTiXing(itemId); }};
    TipButton use{text("PackWindow_tipMenuName3"), [itemId] { useItem(itemId); }};
    auto called = [&use](const std::string& name) { return TipButton{name, use.clickFunction}; };
    switch (tip.goodType) {
    case Potion:
        return {called(text("PackWindow_tipMenuName2")), discard};
    case Equipment:
        return {called(text("PackWindow_tipMenuName1")), discard};
    case Scroll:
    case Chest:
    case Key:
        return {use, discard};
    case Material: {
        constexpr int64_t RECAST_STONE = 4250;
        return tip.goodId == RECAST_STONE ? std::vector{use, discard} : std::vector{discard};
    }
    case GiftPack:
        if (item.goodCount <= 1)
            return {use};
        return {use,
                {text("PackWindow_tipMenuName9"), [itemId] { rolePackLayer::liBaoOpen(itemId, UseMode::WholeStack); }}};
    case ChangeCard: {
        auto buttons = buttonsOfCard(tip, itemId);
        buttons.push_back(discard);
        return buttons;
    }
    case PetEgg:
        return {called(text("IDS_TIP_SHI_YONG"))};
    case PetFragment:
        return {called(text("CompoundWindow_compound"))};
    case Gem:
        return {{text("Gem_InlayLabel"), equipStrengthenLayer::jumpInlayWin}, discard};
    case Prop:
        return {use};
    default:
        return {discard};
    }
}

std::vector<TipButton> buttonsOfWorn(const GoodTemplate& good, int64_t itemId) {
    std::vector<TipButton> buttons{
        {text("PackWindow_tipMenuName7"), [itemId] { rolePackLayer::undressEquipment(itemId); }}};
    if (getCanUpEquipment().contains(good.goodId))
        buttons.push_back({text("PackWindow_tipMenuName8"), [itemId] { heChengClickEvent::equipmentUp(itemId); }});
    return buttons;
}

// The tip goes before its button acts: that may open another one.
void closeBeforeActing(GoodTipData& tip) {
    for (TipButton& button : tip.buttonTab)
        button.clickFunction = [act = std::move(button.clickFunction)] {
            packAlert::alertClose();
            act();
        };
}

} // namespace

std::optional<GoodTipData> getGoodInfo(const GoodTemplate& good, const GoodRecord& item) {
    using namespace EGoodType;
    GoodTipData tip{.goodType = getGoodType(good.categoryId),
                    .goodId = good.goodId,
                    .name = good.goodName,
                    .description = good.description};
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

std::optional<GoodTipData> getWuPingInfo(int64_t itemId, TipPlace where) {
    const GoodRecord* item = where == TipPlace::Worn ? isExistSelectedGoodId(itemId) : getPackItem(itemId);
    const GoodTemplate* good = item ? getGoodTemple(item->wuPingTempleId) : nullptr;
    auto tip = good ? getGoodInfo(*good, *item) : std::nullopt;
    if (!tip)
        return tip;
    tip->showType = true;
    tip->buttonTab = where == TipPlace::Worn ? buttonsOfWorn(*good, itemId) : buttonsOf(*tip, *item, itemId);
    closeBeforeActing(*tip);
    return tip;
}

std::optional<SlotOffer> getBuyGoodInfo(int64_t slot) {
    using namespace ECategory;
    static const std::map<int64_t, int64_t> OFFERED{
        {Head, 5006}, {Clothes, 5007}, {Feet, 5008}, {Necklace, 5009}, {Ring, 5010}};
    auto offered = OFFERED.find(slot);
    auto good = offered == OFFERED.end() ? nullptr : getGoodTemple(offered->second);
    if (!good)
        return std::nullopt;
    SlotOffer offer;
    offer.tip = {.goodType = EGoodType::Equipment, .goodId = good->goodId, .name = good->goodName};
    offer.tip.quality = good->quality;
    offer.tip.iconId = good->iconId;
    for (auto& [id, commodity] : commonData::getCommodityData()) {
        constexpr int64_t BADGES = 2; // from here on
        if (commodity->goodId != good->goodId || commodity->moneyType.value_or(BADGES) >= BADGES)
            continue;
        offer.tip.spId = id;
        offer.tip.moneyType = *commodity->moneyType;
        offer.tip.price = commodity->price;
        break;
    }
    for (auto& [id, item] : playerInfo::getRoleGoodList())
        if (item.wuPingTempleId == good->goodId) {
            offer.wuPingId = id;
            break;
        }
    if (offer.wuPingId != 0)
        offer.tip.buttonTab = {
            {text("PackWindow_tipMenuName1"), [id = offer.wuPingId] { rolePackLayer::dressEquipment(id); }}};
    else if (offer.tip.spId != 0)
        offer.tip.buttonTab = {
            {text("BusinessmanWindow_tipMenuName1"), [id = offer.tip.spId] { packClickEvent::clickBuy(id); }}};
    closeBeforeActing(offer.tip);
    return offer;
}

int64_t sellValue(int64_t price) {
    constexpr int64_t TENTHS = static_cast<int64_t>(GEnum::PricePercent * 10 + 0.5); // exact, unlike 0.3 itself
    return price * TENTHS / 10;
}

std::vector<std::string> getPlayerProperty(const std::vector<GoodRecord::CrystalProperty>& crystals) {
    std::vector<std::string> texts;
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
