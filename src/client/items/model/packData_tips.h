// What an item's tip says, and which buttons it has.
//
//     packAlert::showTip(*packData::getGoodInfo(6150), *icon);               a reward, as it is
//     tip.buttonTab = {{text("PackWindow_tipMenuName5"), [] { … }}};         with buttons of one's own
//     packAlert::showTip({.goodType = packData::EGoodType::Crystal, .goodId = 7}, *icon);   any kind by its fields
#pragma once

#include "client/items/model/packData.h"
#include "engine/geometry.h"

#include <functional>

namespace packData {

struct TipButton {
    std::string name;
    std::function<void()> clickFunction;
    bool isPointedAt = false; // an arrow of the novice guide stands beside it
};

struct MaterialEntry { // of a recipe
    int64_t templeId = 0;
    int64_t instanceId = 0; // that drops it
    std::string name, image;
    std::string diaoLuo;  // that instance's name
    int64_t maxCount = 0; // needed
    int64_t count = 0;    // owned, never more than needed
    int64_t caiLiaoType = 0;
};

struct GoodTipData {
    int64_t goodType = 0; // which of the fields below are filled
    int64_t goodId = 0;   // horoscopes, crystals and heroes need no more
    std::string name;
    std::string description;
    std::optional<int64_t> price; // what a merchant pays; a gift pack has none
    int64_t moneyType = 1;        // of that price: 0 dragon coins, 1 gold, or a badge
    std::vector<TipButton> buttonTab;

    // Potions: what they add. Materials: what they serve for. Scrolls: what they need.
    std::string sx;
    std::string useFor;
    std::vector<MaterialEntry> caiLiaoTab;

    // Equipment, which also has a level to wear it; so have gift packs to open them.
    struct GemSlot {
        int64_t status = 0; // 0 locked, 1 empty, 2 with a gem
        int64_t gemTempletID = 0;
        std::string attr;
        int64_t quality = 0;
    };
    std::vector<std::string> normalSxTab, shuiJingSxTab; // its own attributes, those of its crystals
    std::vector<GemSlot> gemAttr;
    std::string zhiYe; // careers
    int64_t categoryId = 0, quality = 0, refiningLevel = 0, enchantingLevel = 0, requiredLevel = 0;

    // Equipment that is offered for an empty worn slot
    int64_t spId = 0; // the commodity; 0 for anything else
    int64_t iconId = 0;

    // Gems
    std::string atrr;
    int64_t border = 0;

    // Transformation cards
    std::string miaoshu;
    int64_t cardtype = 0;
    int64_t longBiPrice = 0; // to activate it
    int64_t changeCardStatus = 0;
    bool showType = false; // in the bag
    bool isToBeActivated() const { return cardtype == 1 && changeCardStatus != 1; }

    // Crystals: what they add
    struct CrystalBar {
        std::string said;
        engine::Color3 color;
    };
    std::vector<CrystalBar> crystalBars;

    int64_t num = 0; // amounts, with their name

    // Contestants of a championship, whose price is what they are worth
    int64_t zhanli = 0; // combat power
    std::vector<int64_t> partner;
};

// Any item or template, without buttons. An item that nobody owns yet is one that nothing was done to. None for a kind
// that has no tip.
std::optional<GoodTipData> getGoodInfo(const GoodTemplate& good, const GoodRecord& item = {.goodCount = 1});
std::optional<GoodTipData> getGoodInfo(int64_t templateId);

int64_t sellValue(int64_t price); // what a merchant pays of it
std::vector<std::string> getPlayerProperty(const std::vector<GoodRecord::CrystalProperty>& crystals);
std::string gemAttribute(int64_t gemTemplateId); // "" for no gem

} // namespace packData
