/*
 * Lays out the data of a tip as a node that any frame can hold. tipContent picks a renderer by
 * kind; most renderers stack labels, separators and a price in a Column, whose done() places them,
 * while a bare amount is a single label. Items from the bag are drawn from the fields of the tip
 * alone, whereas crystals, horoscopes and heroes are looked up in the static data by goodId and
 * give no node if they are not found. Nothing here keeps state beyond the constant table of
 * renderers.
 */
#include "client/items/model/tipContent.h"

#include "base/common/GameString.h"
#include "base/common/colors.h"
#include "base/kit/itemCell.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/items/gem/gemData.h"

namespace {

using packData::GoodTipData;
namespace Kind = packData::EGoodType;

constexpr Color3 GIFT{248, 248, 0}, ATTRIBUTE{213, 112, 14}, CRYSTAL{255, 0, 255}, COMPLETE{34, 172, 56},
    GEM{234, 112, 13}, PLACE{0, 140, 177}, KEY{226, 125, 6}, VALUE{166, 123, 31}, SKILL{255, 0, 51};
constexpr float GAP = FSY(3), NARROW_GAP = FSY(2);

// Any index outside the table gives white, so negative or unknown qualities from the data can't
// read past the array.
template <size_t N>
Color3 colorOf(const std::array<Color3, N>& colors, int64_t index) {
    return index >= 0 && index < static_cast<int64_t>(N) ? colors[static_cast<size_t>(index)] : ccWHITE;
}

std::string pictureOfHead(int64_t imageId) { return "headIco/" + std::to_string(imageId) + ".png"; }

// Lines from the top down. The first one makes the column wider if it must, the others wrap.
class Column {
  public:
    // Sets the width from the first part only if that is a line, between the starting width and
    // WIDEST. A first line of 500 makes the column 440 wide and wraps in it; after a first line of
    // 200, one of 300 wraps at 200. The box must be set before add, which reads the label's
    // height.
    Column& line(const std::string& text, Color3 color = ccWHITE, float size = FONT_SMM_SIZE, float gap = GAP) {
        auto label = engine::Label::create(text, FONT_NAME, size);
        label->setColor(color);
        if (parts_.empty())
            width_ = std::clamp(label->width(), width_, WIDEST);
        if (label->width() > width_)
            label->setBox({width_, 0});
        return add(label, gap);
    }
    // Stretched to the width the column has by now, so whatever is to set the width has to come
    // earlier.
    Column& separator() {
        auto picture = engine::Sprite::create("ui/backpack/alert.png");
        picture->setScaleX(width_ / picture->width());
        return add(picture, GAP);
    }
    Column& price(const GoodTipData& tip) {
        return line(text("Common_moneyType", tip.moneyType) + " " + std::to_string(tip.price.value_or(0)), TIP_PRICE);
    }
    // Unlike line, this never wraps: a part wider than the column widens it. The gap goes above
    // the part and is left out for the first. Width counts the part's scale, height doesn't, so
    // parts should come with their height unscaled.
    Column& add(const Ref<Node>& part, float gap = GAP) {
        height_ += part->height() + (parts_.empty() ? 0 : gap);
        width_ = std::max(width_, part->width() * part->scaleX());
        parts_.push_back({part, height_});
        return *this;
    }
    // Positions wait until here because they are measured from the bottom, and the full height is
    // known only at the end. Parts 20 and 10 high with a gap of 3 have depths 20 and 33, so they
    // are put at 13 and 0.
    Ref<Node> done() const {
        auto content = Node::create();
        content->setContentSize(width_, height_);
        for (auto& [part, depth] : parts_)
            content->put(part, {0, height_ - depth}, {.anchor = {{0, 0}}});
        return content;
    }

  private:
    static constexpr float WIDEST = 440;
    struct Part {
        Ref<Node> node;
        float depth; // of its lower edge
    };
    std::vector<Part> parts_;
    float width_ = FSX(120), height_ = 0;
};

// Needs at least one part, since the last gap is taken off the width at the end. The tallest
// height is found in a first pass because each part is centred on half of it. Scales count here,
// so they must be set before the call.
Ref<Node> sideBySide(const std::vector<Ref<Node>>& parts, float gap) {
    auto row = Node::create();
    float width = 0, height = 0;
    for (auto& part : parts)
        height = std::max(height, part->height() * part->scaleY());
    for (auto& part : parts) {
        row->put(part, {width, height / 2}, {.anchor = {{0, 0.5F}}});
        width += part->width() * part->scaleX() + gap;
    }
    row->setContentSize(width - gap, height);
    return row;
}

Ref<Node> labelOf(const std::string& text, Color3 color) {
    auto label = engine::Label::create(text, FONT_NAME, FONT_SMM_SIZE);
    label->setColor(color);
    return label;
}

// --- Items

// Name, description and price, which is all there is to most.
Ref<Node> daoJuData(const GoodTipData& tip) {
    return Column().line(tip.name).line(tip.description).separator().price(tip).done();
}

Ref<Node> danYaoData(const GoodTipData& tip) {
    return Column().line(tip.name).line(tip.sx).line(tip.description).separator().price(tip).done();
}

Ref<Node> liBaoData(const GoodTipData& tip) {
    return Column()
        .line(tip.name, GIFT)
        .line(text("ClanBattle_level") + " " + std::to_string(tip.requiredLevel))
        .line(tip.description, TIP_PRICE)
        .done();
}

Ref<Node> caiLiaoData(const GoodTipData& tip) {
    Column column;
    column.line(tip.name).line(tip.description).separator();
    // The use has a separator of its own, added only with it, so that no two separators meet.
    if (!tip.useFor.empty())
        column.line(format(text("PackWindow_tipMaterial1"), tip.useFor), TIP_PRICE).separator();
    return column.price(tip).done();
}

Ref<Node> juanZhouData(const GoodTipData& tip) {
    Column column;
    column.line(tip.name).line(tip.description).separator();
    // The owned count is capped at the needed one, so a finished material reads 5/5 and turns
    // green, while 3/5 stays white.
    for (auto& material : tip.caiLiaoTab)
        column.line(format("%s %d/%d", material.name, material.count, material.maxCount),
                    material.count >= material.maxCount ? COMPLETE : ccWHITE);
    if (!tip.caiLiaoTab.empty())
        column.separator();
    return column.price(tip).done();
}

Ref<Node> bianShenData(const GoodTipData& tip) {
    // In the bag a card that still has to be activated shows the cost of that and nothing else,
    // not even its name.
    if (tip.isToBeActivated() && tip.showType)
        return Column().line(format(text("ShapesShift_tip7"), tip.longBiPrice)).done();
    Column column;
    column.line(tip.name).line(tip.description).separator();
    if (!tip.miaoshu.empty())
        column.line(tip.miaoshu).separator();
    return column.price(tip).done();
}

Ref<Node> getGemData(const GoodTipData& tip) {
    return Column()
        .line(tip.name, colorOf(gemData::getQualityColorData(), tip.border))
        .separator()
        .line(tip.atrr, GEM)
        .line(tip.description)
        .separator()
        .price(tip)
        .done();
}

// --- Equipment

void addList(Column& column, const std::vector<std::string>& lines, Color3 color) {
    // The first line keeps the wider gap to the separator above, the others move closer together.
    // An empty list adds nothing, not even its separator.
    for (size_t i = 0; i < lines.size(); ++i)
        column.line(lines[i], color, FONT_SMM_SIZE, i == 0 ? GAP : NARROW_GAP);
    if (!lines.empty())
        column.separator();
}

Ref<Node> socketLine(const GoodTipData::GemSlot& socket) {
    constexpr float ICON_SCALE = 0.4F, ICON_GAP = 5;
    // The picture follows the socket's status as well as its gem, so locked and empty sockets go
    // the same way.
    ItemLook look = gemData::grooveLook({socket.status, socket.gemTempletID});
    look.iconScale = ICON_SCALE;
    return sideBySide({itemPicture(look), labelOf(socket.attr, ATTRIBUTE)}, ICON_GAP);
}

Ref<Node> zhuangBeiData(const GoodTipData& tip) {
    constexpr int64_t ENCHANTED = 4; // quality
    Column column;
    // Any enchanting level above 0 overrides the colour of the piece's own quality.
    column
        .line(format("%s +%d", tip.name, tip.refiningLevel),
              colorOf(GEnum::EquipmentColor, tip.enchantingLevel > 0 ? ENCHANTED : tip.quality))
        .separator();
    addList(column, tip.normalSxTab, ATTRIBUTE);
    addList(column, tip.shuiJingSxTab, CRYSTAL);
    for (auto& socket : tip.gemAttr)
        column.add(socketLine(socket), NARROW_GAP);
    if (!tip.gemAttr.empty())
        column.separator();
    return column.line(text("CompoundWindow_JueSheDengJi") + std::to_string(tip.requiredLevel))
        .line(text("CompoundWindow_JueSheZhiYe") + tip.zhiYe)
        .separator()
        .price(tip)
        .done();
}

// --- What isn't in the bag

Ref<Node> besetData(const GoodTipData& tip) {
    // The tip brings only the id and the bars; name and selling price come from the static data.
    auto* crystal = commonData::getCrystalData(tip.goodId);
    if (!crystal)
        return nullptr;
    Column column;
    // The colours are shifted by one against type2: type2 0 takes entry 1.
    column.line(crystal->name, colorOf(GEnum::CrystalColor, crystal->type2 + 1), FONT_SM_SIZE).separator();
    for (const auto& [said, color] : tip.crystalBars)
        column.line(said, color);
    return column.line(format(text("BesetWindow_sellprice"), crystal->sell_money), TIP_PRICE).done();
}

Ref<Node> starData(const GoodTipData& tip) {
    auto* star = commonData::getHoroscopeById(tip.goodId);
    if (!star)
        return nullptr;
    // A blank tip that lends its price to Column::price; its moneyType stays at the default, gold.
    GoodTipData sold;
    sold.price = star->mv2_price;
    return Column()
        .line(format("%s Lv.%s", star->mv2_name, star->mv2_lvl), ccWHITE, FONT_SM_SIZE)
        .line(format("%s%d/%s", text("AstrologyItem_experience"), 0, star->mv2_lvl_up_exp))
        .line(format(text("AstrologyItem_attribute", star->mv2_shuxing), star->mv2_shuxing_value))
        .separator()
        .price(sold)
        .done();
}

Ref<Node> championshipData(const GoodTipData& tip) {
    constexpr float HEADS_GAP = 10, TEXT_SIZE = 12;
    std::vector<Ref<Node>> heads;
    // Heroes without data are passed over, so there may be fewer heads than partners.
    for (int64_t hero : tip.partner)
        if (auto* role = commonData::getRoleInfo(hero))
            heads.push_back(engine::Sprite::create(pictureOfHead(role->imageId)));
    Column column;
    // Goes in through add, so this text sets the column's width itself, without the limit of
    // WIDEST.
    column.add(
        HyperLable::create(format(text("Championship_GameplayerTip"), tip.price.value_or(0), tip.zhanli), TEXT_SIZE));
    // The heading makes no sense without heads, and sideBySide must not get an empty list.
    if (!heads.empty())
        column.line(text("Championship_Formation"), PLACE, FONT_SM_SIZE).add(sideBySide(heads, HEADS_GAP));
    return column.done();
}

Ref<Node> mathItemData(const GoodTipData& tip) { return labelOf(std::to_string(tip.num) + " " + tip.name, ccWHITE); }

Ref<Node> playerInfoData(const GoodTipData& tip) {
    auto* role = commonData::getRoleInfo(tip.goodId);
    if (!role)
        return nullptr;
    // Either may be missing: its row then stays with an empty value, and the skill's description
    // is left out.
    auto* skill = commonData::getSkillInfo(role->skillId);
    auto* career = commonData::getCarrerInfo(role->zhiYeID);
    Column column;
    // Key and value are separate labels for the sake of their colours. Such a row widens the
    // column instead of wrapping.
    auto row = [&](const std::string& key, const std::string& value) {
        column.add(sideBySide({labelOf(key, KEY), labelOf(value, VALUE)}, 0));
    };
    column.line(role->name, colorOf(GEnum::QualityColor, role->quality), FONT_SM_SIZE).separator();
    row(text("IDS_JUE_ZHAO"), skill ? skill->Name : "");
    row(text("IDS_LIFE"), role->hp);
    row(text("IDS_LI_LIANG"), std::to_string(role->liLiang));
    row(text("IDS_JUE_JI"), std::to_string(role->jueSha));
    row(text("IDS_ZHI_LI"), std::to_string(role->zhiShi));
    column.separator();
    row(text("IDS_ZHI_YE"), career ? career->name : "");
    if (skill)
        column.line(text("FirstBag_tip1") + skill->Description, SKILL);
    return column.done();
}

} // namespace

// Gives nullptr for a kind that isn't in the table, and also when a renderer finds no static data,
// so callers have to check the result. A new kind needs an entry here besides its case in
// getGoodInfo.
Ref<Node> tipContent(const GoodTipData& tip) {
    static const std::map<int64_t, Ref<Node> (*)(const GoodTipData&)> RENDERERS{
        {Kind::Potion, danYaoData},       {Kind::Equipment, zhuangBeiData}, {Kind::Scroll, juanZhouData},
        {Kind::Material, caiLiaoData},    {Kind::Token, daoJuData},         {Kind::GiftPack, liBaoData},
        {Kind::Horoscope, starData},      {Kind::Crystal, besetData},       {Kind::Contestant, championshipData},
        {Kind::ChangeCard, bianShenData}, {Kind::PetEgg, daoJuData},        {Kind::PetFragment, daoJuData},
        {Kind::Gem, getGemData},          {Kind::Prop, daoJuData},          {Kind::Chest, daoJuData},
        {Kind::Collection, daoJuData},    {Kind::Key, daoJuData},           {Kind::TrainingScroll, daoJuData},
        {Kind::Amount, mathItemData},     {Kind::Hero, playerInfoData}};
    auto renderer = RENDERERS.find(tip.goodType);
    return renderer == RENDERERS.end() ? nullptr : renderer->second(tip);
}

Ref<Node> offerContent(const GoodTipData& tip) {
    constexpr float ICON_SCALE = 1.5F, ICON_GAP = 20;
    auto icon = engine::Sprite::create(iconOf(tip.iconId));
    // Scaled before sideBySide measures it: an icon 40 wide takes 60, and the words start at 80
    // after the gap.
    icon->setScale(ICON_SCALE);
    auto words = Column().line(tip.name, colorOf(GEnum::EquipmentColor, tip.quality)).price(tip).done();
    return sideBySide({icon, words}, ICON_GAP);
}
