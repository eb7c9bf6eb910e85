#include "client/items/backpack/packData_buttons.h"

#include "base/common/GameString.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/staticData/commonData.h"
#include "client/items/backpack/heChengClickEvent.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/backpack/useItem.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/model/packAlert.h"

namespace packData {

namespace {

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

} // namespace packData
