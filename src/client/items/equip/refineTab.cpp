#include "client/items/equip/refineTab.h"

#include "base/UiFrame/LButton.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/entryChanged.h"
#include "base/kit/itemCell.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/sendAndWait.h"
#include "base/lib/libAnimation.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/ui/UiHyperLable.h"
#include "client/items/equip/HeroPages.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/equip/forgeGuide.h"
#include "client/items/equip/pieceName.h"

using namespace GEnum::EFunctionId;

namespace refineTab {

namespace {

constexpr Size PANEL{equipStrengthenLayer::RIGHT_SIDE, equipStrengthenLayer::TAB_SIZE.height};
constexpr float MIDDLE = PANEL.width / 2;
constexpr float ICON_Y = 446, ICON_SCALE = 1.5F;
constexpr float BUTTONS_Y = 24, BUTTON_GAP = 14;
constexpr Color3 CAPTION{206, 139, 67};

// How many levels in a row the copper and the player's level allow.
int64_t levelsAtOnce(const commonData::GoodTemplate& good, int64_t level) {
    constexpr int64_t MOST = 10;
    int64_t sum = 0, count = 0;
    while (count < MOST && level + count < playerInfo::getExpLevel()) {
        auto cost = commonData::getEquipedRefineCost(good, level + count + 1);
        if (!cost || sum + *cost > playerInfo::getCopperCoin())
            break;
        sum += *cost;
        ++count;
    }
    return count;
}

class Panel : public Node {
  public:
    Panel();
    void show(int64_t itemId); // 0: the hero wears nothing
    void showAgain() { show(itemId_); }
    void celebrate();

  private:
    void write(const std::string& words, float y, float size = FONT_SMM_SIZE, Color3 color = ccWHITE);
    void writeAttributes(const std::vector<packData::Attribute>& attributes, float y);
    void addButtons(int64_t atOnce, bool canRefine);
    void send(int64_t levels);

    Ref<Node> content_ = Node::create();
    int64_t itemId_ = 0;
    Ref<LButton> refine_, refineMore_;
};

Weak<Panel> panel;
Weak<HeroPages> pages;

Panel::Panel() {
    addChild(equipStrengthenLayer::createSide(PANEL.width));
    put(engine::Sprite::create("ui/common/danyunge.png"), {MIDDLE, ICON_Y});
    for (float y : {338.0F, 168.0F})
        put(engine::Sprite::create("ui/equip/line.png"), {MIDDLE, y});
    addChild(content_);
}

void Panel::write(const std::string& words, float y, float size, Color3 color) {
    putLine(*content_, words, {MIDDLE, y}, PANEL.width - 30, size, color);
}

void Panel::writeAttributes(const std::vector<packData::Attribute>& attributes, float y) {
    constexpr size_t LINES = 2;
    constexpr float STEP = 25;
    if (attributes.empty())
        return write(text("Common_null"), y);
    for (size_t i = 0; i < std::min(LINES, attributes.size()); ++i) {
        auto line = HyperLable::create(attributes[i].name + "<font color='#2BBB03'> +" +
                                       std::to_string(attributes[i].val) + "</font>");
        content_->put(line, {MIDDLE - line->width() / 2, y - line->height() / 2 - STEP * static_cast<float>(i)});
    }
}

void Panel::show(int64_t itemId) {
    itemId_ = itemId;
    content_->removeAllChildren();
    refine_ = refineMore_ = nullptr;
    auto* worn = equipStrengthenLayer::getRoleEquipmentList(itemId);
    auto* good = worn ? commonData::getEquimentInfo(worn->wuPingTempleId) : nullptr;
    write(text("BatchPolishAttributeWindow_labAttributeName"), 316, FONT_SMM_SIZE, CAPTION);
    write(text("BatchUpgradeAttributeWindow_labAttributeName"), 238, FONT_SMM_SIZE, CAPTION);
    if (!good) {
        writeAttributes({}, 290);
        writeAttributes({}, 212);
        addButtons(0, false);
        return;
    }

    int64_t level = worn->refiningLevel, mark = worn->enchantingLevel;
    auto icon = engine::Sprite::create(iconOf(mark > 0 ? good->enchantImageId : good->iconId));
    icon->setScale(ICON_SCALE);
    content_->put(icon, {MIDDLE, ICON_Y});
    write(markedName(*good, mark), 384, FONT_SM_SIZE, GEnum::colorOf(GEnum::EquipmentColor, good->quality));
    write(format(text("RefineWindow_refineLevel"), level), 357);
    writeAttributes(packData::getEquimentNormalSx(*good, level, mark), 290);

    auto cost = commonData::getEquipedRefineCost(*good, level + 1);
    bool isHighest = level >= playerInfo::getExpLevel() || !cost;
    if (isHighest)
        write(text("Skill_maxLevel"), 118, FONT_SMM_SIZE, ccRED);
    if (!cost)
        return writeAttributes({}, 212);
    writeAttributes(packData::getEquimentNormalSx(*good, level + 1, mark), 212);
    auto price = HyperLable::create("<font color='#C8864F'>" + text("RefineWindow_refineShenJiFeiYong") + ": </font>" +
                                    std::to_string(*cost) + text("RefineWindow_refineCopperCash"));
    content_->put(price, {MIDDLE - price->width() / 2, 146 - price->height() / 2});
    addButtons(levelsAtOnce(*good, level), !isHighest);
    forgeGuide::showRefine(*this, *refine_);
}

void Panel::addButtons(int64_t atOnce, bool canRefine) {
    refine_ = LButton::create(
        "ui/equip/refining_upSkip.png",
        {.down = "ui/equip/refining_downSkip.png", .caption = text("RefineWindow_refine"), .greyDisabled = true});
    refine_->setEnabled(canRefine);
    refine_->setTapHandler([this] { send(1); });
    if (itemId_ == 0) {
        content_->put(refine_, {MIDDLE - refine_->width() / 2, BUTTONS_Y});
        return;
    }
    bool isOpen = newFunction::judgePlayerFunction(StrengthenID_81_VIP1);
    refineMore_ = LButton::create("ui/common/liJiHeCheng_upSkin.png",
                                  {.down = "ui/common/liJiHeCheng_downSkin.png",
                                   .caption = format(text("RefineWindow_AKey_Strengthening"), atOnce),
                                   .greyDisabled = true});
    refineMore_->setEnabled(atOnce > 0);
    refineMore_->setTapHandler(
        [this, atOnce, isOpen] { isOpen ? send(atOnce) : showMessage(text("RefineWindow_VipOneKeyTip")); });
    float left = MIDDLE - (refine_->width() + BUTTON_GAP + refineMore_->width()) / 2;
    content_->put(refine_, {left, BUTTONS_Y});
    content_->put(refineMore_, {left + refine_->width() + BUTTON_GAP, BUTTONS_Y});
}

void Panel::send(int64_t levels) {
    if (levels > 1 && wasJustAnswered(NetPacketID::kRefiningID)) // one by one they may follow as quickly as he taps
        return;
    refine_->setEnabled(false);
    refineMore_->setEnabled(false);
    sendAndWait(
        *refine_, NetPacketID::kRefiningID, [&] { ItemsRequestHandler::SendRefiningPacket(itemId_, levels); },
        [this] { showAgain(); });
}

void Panel::celebrate() {
    constexpr int LIGHT = 26;
    constexpr double LIGHT_LASTS = 0.7;
    constexpr float RISES = 20, SECONDS = 1;
    auto light = libAnimation::createEffect(LIGHT);
    light->setScale(1.6F);
    put(light, {MIDDLE, ICON_Y}, {.z = 1});
    light->delay(LIGHT_LASTS, [light = light.get()] { light->removeFromParent(); });

    auto words = engine::Label::create(text("RefineWindow_refineSuccess"), {.size = 24, .outline = ccBLACK});
    words->setColor(ccGREEN);
    put(words, {MIDDLE, BUTTONS_Y + 72}, {.z = 1});
    words->runAction(act::sequence(act::spawn(act::moveBy(SECONDS, {0, RISES}), act::fadeOut(SECONDS)),
                                   act::call([words = words.get()] { words->removeFromParent(); })));
}

} // namespace

void createScene(Node& parent) {
    auto right = engine::make<Panel>();
    auto left = HeroPages::create({.onChosen = [right = right.get()](int64_t itemId) { right->show(itemId); }});
    readWhile(*right, NetPacketID::kUpdatePlayerGoldID, [](BuffPacket&) {
        if (panel && !isAwaited(NetPacketID::kRefiningID)) // else the answer shows it
            panel->showAgain();
    });
    panel = right;
    pages = left;
    parent.put(right, {parent.width() - PANEL.width, 0});
    parent.addChild(left);
    left->open();
}

void choose(int64_t itemId) {
    if (pages)
        pages->choose(itemId);
}

void refiningEquipment(BuffPacket& packet) {
    enum Result : int64_t { Done = 0, TooPoor = 6, HighestLevel = 15 };
    int64_t itemId = packet.ReadUInt32();
    packet.ReadUInt16();
    int64_t gained = packet.ReadUInt16();
    int64_t result = packet.ReadUInt8();
    if (result != Done) {
        if (panel)
            panel->showAgain();
        showMessage(result == TooPoor        ? text("PackDataProxy_tipLackOfMoney")
                    : result == HighestLevel ? text("Skill_maxLevel")
                                             : text("RefineWindow_refineError"));
        return;
    }
    equipStrengthenLayer::changeWorn(itemId, [gained](GoodRecord& worn) { worn.refiningLevel += gained; });
    if (panel) {
        forgeGuide::refined();
        panel->showAgain(); // perhaps another piece by now
        panel->celebrate();
    }
    entryChanged(IntensifyID_3);
}

} // namespace refineTab
