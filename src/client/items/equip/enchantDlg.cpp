#include "client/items/equip/enchantDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/colors.h"
#include "base/globals.h"
#include "base/kit/itemCell.h"
#include "base/kit/putLine.h"
#include "base/kit/sendAndWait.h"
#include "base/net/request.h"
#include "base/staticData/growthTables.h"
#include "client/items/equip/enchantExchange.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/equip/packetIds.h"
#include "client/items/equip/pieceName.h"
#include "client/items/model/packData.h"
#include "native/Utils.h"
#include "native/ZQDataList.h"

namespace enchantDlg {

namespace {

constexpr Size LEFT{equipStrengthenLayer::LEFT_SIDE, equipStrengthenLayer::TAB_SIZE.height};
constexpr Size RIGHT{equipStrengthenLayer::RIGHT_SIDE, LEFT.height};
constexpr Size LIST{LEFT.width - 12, 456}, ROW{LIST.width, 57};
constexpr float HERO_X = 12, PIECE_X = 150, LEVEL_X = LIST.width - 40; // the last one's middle
constexpr float ROW_TEXT = 19;
constexpr float MIDDLE = RIGHT.width / 2;
constexpr Color3 CAPTION{206, 139, 67}, VALUE{43, 187, 3};

bool isEnchantable(const commonData::GoodTemplate& good) {
    return good.eaAttack || good.eaDefence || good.eaSkillAttack || good.eaSkillDefence || good.eaSpellAttack ||
           good.eaSpellDefence || good.eaHp;
}

// Long names, by their bytes, show their first characters.
std::string cut(const std::string& name, size_t bytes, int characters) {
    return name.size() > bytes ? native::Utils::GetSubString(name, characters) + "..." : name;
}

class Tab : public Node {
  public:
    Tab();
    void redraw(); // what is worn has changed

  private:
    struct Row {
        int64_t itemId = 0;
        Ref<engine::Label> name;
        Ref<Node> glow;
    };
    void addRow(native::ZQDataList& list, const std::string& hero, int64_t itemId);
    void choose(int64_t itemId);
    void show();
    void addColumn(const commonData::GoodTemplate& good, int64_t level, int64_t mark, float x);
    void addButton(const commonData::GoodTemplate& good, const commonData::EnchantStep& step);

    std::vector<Row> rows_;
    int64_t chosen_ = 0;
    Ref<Node> content_ = Node::create();
};

Tab::Tab() {
    auto left = equipStrengthenLayer::createSide(LEFT.width), right = equipStrengthenLayer::createSide(RIGHT.width);
    float head = (LEFT.height + LIST.height) / 2 + 2;
    putLine(*left, text("Enchant_Role_Label"), {6 + HERO_X, head}, 130, FONT_SMM_SIZE, CAPTION, {0, 0.5F});
    putLine(*left, text("Enchant_Equip_Label"), {6 + PIECE_X, head}, 200, FONT_SMM_SIZE, CAPTION, {0, 0.5F});
    putLine(*left, text("Enchant_Level_Label"), {LEFT.width - 12, head}, 120, FONT_SMM_SIZE, CAPTION, {1, 0.5F});
    addChild(left);
    put(right, {equipStrengthenLayer::TAB_SIZE.width - RIGHT.width, 0});
    right->addChild(content_);

    auto list = native::ZQDataList::create(LIST, ROW, false);
    list->setVerticalFillOrder(true);
    for (int64_t hero : playerInfo::characterSort()) {
        auto sheet = packData::getRole(hero);
        for (auto& [slot, piece] : packData::getEquipmentToPos(hero)) {
            auto* good = commonData::getEquimentInfo(piece.goodTempleId);
            if (sheet && good && isEnchantable(*good))
                addRow(*list, cut(sheet->name, 35, 15), piece.wuPingId);
        }
    }
    left->put(list, {6, 4}, {.anchor = {{0, 0}}});
    list->reloadData();
    redraw();
    if (!rows_.empty())
        choose(rows_.front().itemId);
    playerInfo::addEventListener(*this, Event::Event_Items, [this] { redraw(); });
}

void Tab::addRow(native::ZQDataList& list, const std::string& hero, int64_t itemId) {
    auto* worn = equipStrengthenLayer::getRoleEquipmentList(itemId);
    auto row = native::ZQDataListItem::create();
    row->setContentSize(ROW);
    auto glow = engine::NineSlice::create("ui/equip/selected.png", {}, ROW);
    glow->setVisible(false);
    row->put(glow, {ROW.width / 2, ROW.height / 2});
    float y = ROW.height / 2;
    putLine(*row, hero, {HERO_X, y}, PIECE_X - HERO_X - 8, ROW_TEXT, ccWHITE, {0, 0.5F});
    auto& name = putLine(*row, "", {PIECE_X, y}, 1, ROW_TEXT, ccWHITE, {0, 0.5F});
    putLine(*row, std::to_string(worn->refiningLevel), {LEVEL_X, y}, 60, ROW_TEXT, ccWHITE);
    row->put(engine::Sprite::create("ui/common/tongyongLine.png"), {ROW.width / 2, 1});
    auto area = engine::MenuItem::area(ROW);
    area->onTap([this, itemId] { choose(itemId); });
    row->put(area, {ROW.width / 2, y});
    list.addDataItem(row);
    rows_.push_back({itemId, Ref<engine::Label>(&name), glow});
}

void Tab::choose(int64_t itemId) {
    chosen_ = itemId;
    for (auto& row : rows_)
        row.glow->setVisible(row.itemId == itemId);
    show();
}

void Tab::redraw() {
    for (auto& row : rows_) {
        auto* worn = equipStrengthenLayer::getRoleEquipmentList(row.itemId);
        auto* good = worn ? commonData::getEquimentInfo(worn->wuPingTempleId) : nullptr;
        if (!good)
            continue;
        setLine(*row.name, cut(nameWithMark(good->goodName, worn->enchantingLevel), 60, 23), LEVEL_X - 30 - PIECE_X);
        row.name->setColor(GEnum::colorOf(GEnum::EquipmentColor, worn->enchantingLevel > 0 ? 4 : good->quality));
    }
    show();
}

// --- The right side: what the piece is, and what the next level makes of it

void Tab::show() {
    content_->removeAllChildren();
    auto* worn = equipStrengthenLayer::getRoleEquipmentList(chosen_);
    auto* good = worn ? commonData::getEquimentInfo(worn->wuPingTempleId) : nullptr;
    if (!good)
        return;
    constexpr float ICON_Y = 440, ICON_SCALE = 1.5F, TITLE_Y = 380, COLUMNS_X[] = {16, 248};
    int64_t level = worn->refiningLevel, mark = worn->enchantingLevel;
    content_->put(engine::Sprite::create("ui/common/danyunge.png"), {MIDDLE, ICON_Y});
    auto icon = engine::Sprite::create(iconOf(mark > 0 ? good->enchantImageId : good->iconId));
    icon->setScale(ICON_SCALE);
    content_->put(icon, {MIDDLE, ICON_Y});

    addColumn(*good, level, mark, COLUMNS_X[0]);
    auto* next = commonData::getEnchantingInfo(mark + 1);
    putLine(*content_,
            next ? text("Enchant_Equip_Upgrade") + nameWithMark(good->goodName, mark + 1)
                 : nameWithMark(good->goodName, mark),
            {MIDDLE, TITLE_Y}, RIGHT.width - 30, FONT_SMM_SIZE, ccLYELLOW);
    if (next) {
        auto arrow = engine::Sprite::create("ui/common/arrow.png");
        arrow->setFlippedX(true);
        arrow->setScale(0.6F);
        content_->put(arrow, {MIDDLE, 270});
        addColumn(*good, level, mark + 1, COLUMNS_X[1]);
        addButton(*good, *next);
    } else {
        putLine(*content_, text("Skill_maxLevel"), {MIDDLE, 90}, RIGHT.width - 30, FONT_SMM_SIZE, ccRED);
    }

    if (enchantExchange::segments() > 0) {
        auto exchange = LButton::create("ui/common/18_upSkin.png", {.down = "ui/common/18_downSkin.png",
                                                                    .caption = text("Zodiac_Exchange_Essence"),
                                                                    .fontSize = FONT_SMM_SIZE});
        exchange->setTapHandler(enchantExchange::createExchangeWindow);
        content_->put(exchange, {RIGHT.width - exchange->width() - 14, RIGHT.height - exchange->height() - 14});
    }
}

void Tab::addColumn(const commonData::GoodTemplate& good, int64_t level, int64_t mark, float x) {
    constexpr float WIDTH = 190, TOP = 346, STEP = 47, VALUE_BELOW = 21; // five lines of armour fit over the button
    float y = TOP;
    auto line = [&](const std::string& name, int64_t value) {
        putLine(*content_, name + ":", {x, y}, WIDTH, ROW_TEXT, CAPTION, {0, 0.5F});
        putLine(*content_, std::to_string(value), {x, y - VALUE_BELOW}, WIDTH, ROW_TEXT, VALUE, {0, 0.5F});
        y -= STEP;
    };
    line(text("Enchant_Level_Label"), level);
    for (auto& attribute : packData::getEquimentNormalSx(good, level, mark))
        line(attribute.name, attribute.val);
}

void Tab::addButton(const commonData::GoodTemplate& good, const commonData::EnchantStep& step) {
    constexpr float BUTTON_Y = 68, TIPS_Y = 58;
    auto enchant = LButton::create(
        "ui/equip/refining_upSkip.png",
        {.down = "ui/equip/refining_downSkip.png", .caption = text("Enchant_Name_Btn"), .greyDisabled = true});
    enchant->setTapHandler([this, fits = good.requiredLevel >= step.level](LButton& button) {
        if (!fits) {
            showMessage(text("Error_LevelNotEnough"));
            return;
        }
        button.setEnabled(false);
        sendAndWait(
            button, NetPacketID::kEnchanBindID, [this] { sendRequest(NetPacketID::kEnchanBindID, u32(chosen_)); },
            [this] { show(); });
    });
    content_->put(enchant, {MIDDLE - enchant->width() / 2, BUTTON_Y});
    auto* material = commonData::getGoodInfo(step.material);
    auto tips = engine::Label::create(
        format(text("Enchant_Tips"), step.cost, step.level, material ? material->goodName : std::string()),
        {.size = 17}, {RIGHT.width - 30, 0}, engine::Align::Center);
    tips->setColor({255, 104, 84}); // a darker red is lost on the panel
    content_->put(tips, {MIDDLE, TIPS_Y}, {.anchor = {{0.5F, 1}}});
}

} // namespace

void createScene(Node& parent) { parent.addChild(engine::make<Tab>()); }

} // namespace enchantDlg
