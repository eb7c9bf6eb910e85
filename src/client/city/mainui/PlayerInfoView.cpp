#include "client/city/mainui/PlayerInfoView.h"

#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/Event.h"
#include "base/common/buffs.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/lib/libAnimation.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/mainui/playerTips.h"
#include "client/city/mainui/serverTimestamp.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/newhand/guideAnchors.h"
#include "client/hero/fighting/fightingLayer.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/model/packData.h"
#include "client/journeys/instance/instanceEntry.h"
#include "client/offers/vip/VipRechargeDlg.h"
#include "engine/progressFill.h"

namespace {

using namespace GEnum::EFunctionId;

constexpr int TOUCH = -127;
enum Anchor : int64_t { HEAD = 3, STAMINA = 4, COMBAT_POWER = 13 }; // of the novice guide

Weak<PlayerInfoView> newest;

const Hears buffs(playerInfo::events(), Event::Event_Buffs, [] { PlayerInfoView::updateShow(); });
const Hears shape(playerInfo::events(), packReceive::Event_Shapeshift, [] { PlayerInfoView::updateShow(); });

void openCombatPower() {
    MenuBottom::dropGuideArrow(FightingID);
    if (newhandGuide::getNewhandValue(FightingID) == 1) {
        libAnimation::boultRemove();
        newhandGuide::clearNewhandTab();
    }
    fightingLayer::pushScene();
}

void add(Node& parent, const Ref<Node>& node, Vec2 corner, int z = 1) {
    node->setAnchor(0, 0);
    node->setPosition(corner);
    parent.addChild(node, z);
}

// A number beside the picture of what it counts.
Ref<engine::BitmapLabel> addNumber(Node& parent, const std::string& icon, Vec2 middleLeft) {
    auto sprite = engine::Sprite::create(icon);
    sprite->setPosition(middleLeft + Vec2{15, 0});
    parent.addChild(sprite, 1);
    auto label = engine::BitmapLabel::create("0", "ui/font/yellow.fnt");
    label->setAnchor(0, 0.5F);
    label->setPosition(middleLeft + Vec2{36, 0});
    parent.addChild(label, 2);
    return label;
}

} // namespace

Ref<PlayerInfoView> PlayerInfoView::create(Node& parent, int64_t headIco) {
    auto view = engine::make<PlayerInfoView>(headIco);
    newest = view;
    view->setAnchor(0, 1);
    view->setScale(FS());
    view->setPosition(-10, winSize.height - 6 * FS()); // the combat power stands clear of the edge
    parent.addChild(view, 1);
    updateShow();
    updateFightingNum(playerInfo::getEffectivenessVal());
    return view;
}

PlayerInfoView::PlayerInfoView(int64_t headIco) { draw(headIco); }

void PlayerInfoView::entered() { newest = this; }

// --- Building. The background's picture sets the places, and the clock hangs below it.

void PlayerInfoView::draw(int64_t headIco) {
    auto background = engine::Sprite::create("ui/common/headBG.png");
    setContentSize(background->width(), background->height() + 28);
    add(*this, background, {0, 28}, 0);
    addHead(headIco);
    addCurrencies();
    addStaminaButton();
    addVip();
    add(*this, serverTimestamp::create(), {30, 0}, 2);
    listen();
    onExit([this] { headBoult_ = nullptr; });
}

void PlayerInfoView::addHead(int64_t headIco) {
    const Vec2 middle = headMiddle();
    auto head = LButton::create("headIco1/" + std::to_string(headIco) + ".png");
    head->setTouchPriority(TOUCH);
    head->setTapHandler([this] { openBag(); });
    add(*this, head, middle - Vec2{head->width() / 2, head->height() / 2});
    newhandGuide::setGuideItem(HEAD, head.get());

    constexpr Size BAR{51, 100};
    constexpr float TO_MIDDLE = -12; // of the ring that the bar is a piece of: it turns about that
    experience_ = Node::create();
    experience_->setContentSize(BAR);
    experience_->setAnchor(TO_MIDDLE / BAR.width, 0.5F);
    experience_->setRotation(-44);
    experience_->setPosition(middle);
    addChild(experience_, 2);

    auto badge = engine::Sprite::create("ui/common/levelBG.png");
    badge->setScale(0.9F);
    badge->setPosition(middle - Vec2{45, 45});
    addChild(badge, 3);
    level_ = engine::BitmapLabel::create("0", "ui/font/green.fnt");
    level_->setScale(0.9F);
    level_->setPosition(badge->position());
    addChild(level_, 4);
}

void PlayerInfoView::addCurrencies() {
    constexpr float LEFT = 148, ROW = 30;
    const float first = height() - 58;
    longBi_ = addNumber(*this, "ui/common/longBi1.png", {LEFT, first});
    jinBi_ = addNumber(*this, "ui/common/jinBi1.png", {LEFT, first - ROW});
    auto drop = engine::Sprite::create("ui/common/tx.png");
    drop->setPosition(LEFT + 15, first - 2 * ROW);
    addChild(drop, 1);
    tiLi_ = engine::Label::create("", {.size = FSX(10), .outline = ccBLACK, .outlineWidth = 1});
    tiLi_->setAnchor(0, 0.5F);
    tiLi_->setPosition(LEFT + 36, first - 2 * ROW);
    addChild(tiLi_, 2);

    auto area = engine::MenuItem::area({206, 90});
    area->setTouchPriority(TOUCH);
    area->onTap([area = area.get()] { playerTips::showCurrencies(area->toScreen().apply({0, 0})); });
    add(*this, area, {140, height() - 134}, 0);
}

void PlayerInfoView::addStaminaButton() {
    buyTiLi_ = LButton::create("ui/common/butAddTili_upSkin.png", "ui/common/butAddTili_downSkin.png");
    buyTiLi_->setTouchPriority(TOUCH);
    buyTiLi_->setTapHandler([] {
        MenuBottom::dropGuideArrow(BuyPowerID_9);
        buyStamina();
    });
    addChild(buyTiLi_, 3);
}

void PlayerInfoView::addVip() {
    auto button = LButton::create("ui/vip/rechargeBg_upSkin.png", "ui/vip/rechargeBg_downSkin.png");
    button->setTouchPriority(TOUCH);
    button->setTapHandler(VipRechargeDlg::VipRecharge);
    add(*this, button, {23, 30}, 2);
    vip_ = Node::create();
    vip_->setContentSize(91, 26);
    add(*button, vip_, {(button->width() - vip_->width()) / 2, (button->height() - vip_->height()) / 2}, 2);
    showVip(playerInfo::getVipInfo().vipLevel);
}

void PlayerInfoView::listen() {
    auto follow = [this](const char* event, void (PlayerInfoView::*show)(int64_t)) {
        playerInfo::addEventListener(*this, event,
                                     [this, show](const EventData& data) { (this->*show)(data.number()); });
    };
    follow(Event::Event_ExpLevel, &PlayerInfoView::showLevel);
    follow(Event::Event_ExpVal, &PlayerInfoView::showExperience);
    follow(Event::Event_TILi, &PlayerInfoView::showStamina);
    follow(Event::Event_Fighting_Capacity, &PlayerInfoView::showPower);
    playerInfo::addEventListener(*this, Event::Event_LongBi,
                                 [this](const EventData& data) { longBi_->setText(std::to_string(data.number())); });
    playerInfo::addEventListener(*this, Event::Event_JinBi,
                                 [this](const EventData& data) { jinBi_->setText(std::to_string(data.number())); });
    playerInfo::addEventListener(*this, Event::Event_NewFunction, [this] { // its own two come with it
        showStamina(playerInfo::getActonPoint());
        showPower(playerInfo::getEffectivenessVal());
    });
    playerInfo::addEventListener(*this, Event::Event_Vip, [this](const EventData& data) {
        if (data.number() > 0)
            showVip(data.number());
    });
}

// --- Showing

void PlayerInfoView::showLevel(int64_t level) { level_->setText(std::to_string(level)); }

void PlayerInfoView::showStamina(int64_t stamina) {
    tiLi_->setText(format("%d/%d", stamina, playerInfo::getActonPointMax()));
    buyTiLi_->setPosition(tiLi_->position() + Vec2{tiLi_->width() + 4, -buyTiLi_->height() / 2});
    buyTiLi_->setVisible(newFunction::judgePlayerFunction(BuyPowerID_9));
    if (buyTiLi_->isVisible())
        newhandGuide::setGuideItem(STAMINA, buyTiLi_.get());
}

void PlayerInfoView::showExperience(int64_t experience) {
    const PartnerRecord* role = playerInfo::getMainRoleInfo();
    double full = role ? static_cast<double>(role->maxExp) : 0;
    auto bar = engine::ProgressFill::create("ui/common/expVal.png", engine::ProgressFill::Direction::Up);
    bar->setAnchor(0, 0);
    bar->setPercent(full > 0 ? static_cast<float>(100 * static_cast<double>(experience) / full) : 0);
    experience_->removeAllChildren();
    experience_->addChild(bar);
}

void PlayerInfoView::showVip(int64_t level) {
    vip_->removeAllChildren();
    auto row = Node::create();
    float width = 0, height = vip_->height();
    auto add = [&](const std::string& file, float scale) {
        auto part = engine::Sprite::create(file);
        part->setScale(scale);
        part->setAnchor(0, 0.5F);
        part->setPosition(width, height / 2);
        row->addChild(part);
        width += part->width() * scale;
    };
    if (level > 0) {
        add("ui/common/vip.png", 1);
        add("ui/common/VIP" + std::to_string(level) + ".png", 1);
    } else {
        add("ui/vip/Recharge.png", 0.6F);
    }
    row->setX((vip_->width() - width) / 2);
    vip_->addChild(row);
}

void PlayerInfoView::showBuffs() {
    if (buffs_)
        buffs_->removeFromParent();
    buffs_ = Node::create();
    buffs_->setPosition(110, height() - 186);
    addChild(buffs_, 2);
    arrayBuffIcons[SHAPESHIFT] = ScenePlayerManager::shapeshiftStatus() ? "5" : "";
    float x = 30;
    for (size_t slot = 1; slot < arrayBuffIcons.size(); ++slot) {
        if (arrayBuffIcons[slot].empty())
            continue;
        auto icon = LButton::create(format("ui/buff/%s.png", slot));
        icon->setTouchPriority(TOUCH);
        icon->setPosition(x, 0);
        icon->setTapHandler([slot, place = Vec2{x, 0}, this] {
            if (slot == SHAPESHIFT)
                playerTips::showShapeshift(buffs_->toScreen().apply(place));
            else
                showInformationDlg(arrayBuffIcons[slot], {.point = Vec2{60 * FS(), winSize.height - 213 * FS()}});
        });
        buffs_->addChild(icon);
        x += 45;
    }
}

void PlayerInfoView::showPower(int64_t combatPower) {
    if (power_)
        power_->removeFromParent();
    const bool unlocked = newFunction::judgePlayerFunction(FightingID);
    power_ = engine::Sprite::create("ui/common/effective_background.png");
    add(*this, power_, {128, height() - power_->height() - 1}, 3);

    auto pressed = powerFace(combatPower, unlocked);
    faces::shrink(*pressed);
    auto button = engine::MenuItem::create(powerFace(combatPower, unlocked), pressed);
    button->setTouchPriority(TOUCH);
    button->setEnabled(unlocked);
    button->onTap(openCombatPower);
    add(*power_, button, {0, 0}, 2);
    if (!unlocked)
        return;
    for (auto [effect, z] : {std::pair{10000, 1}, {10001, 3}}) { // behind the digits and before them
        auto glow = libAnimation::create("effect2", effect);
        glow->setPosition(power_->width() / 2, power_->height() / 2);
        power_->addChild(glow, z);
    }
    newhandGuide::setGuideItem(COMBAT_POWER, button->normal()->children().back().get());
}

// A title, the digits and, once it leads somewhere, a button's picture.
Ref<Node> PlayerInfoView::powerFace(int64_t combatPower, bool unlocked) {
    constexpr float GAP = 10, DIGIT_STEP = 15;
    auto face = Node::create();
    face->setContentSize(power_->contentSize());
    float x = 4;
    auto append = [&](const std::string& file) {
        auto part = engine::Sprite::create(file);
        add(*face, part, {x, (face->height() - part->height()) / 2});
        return part->width();
    };
    x += append("ui/common/fightingCapacity.png") + GAP;
    for (char digit : std::to_string(combatPower)) {
        append(std::string("ui/comatEffectivenessNum/") + digit + ".png");
        x += DIGIT_STEP;
    }
    x += GAP;
    if (unlocked)
        append("ui/common/effective_upSkin.png");
    return face;
}

void PlayerInfoView::openBag() {
    if (headBoult_)
        headBoult_->removeFromParent();
    packData::setRoleCurrPage(1);
    rolePackLayer::pushScene();
}

// --- For everybody

void PlayerInfoView::updateShow() {
    if (!newest)
        return;
    newest->longBi_->setText(std::to_string(playerInfo::getLongBi()));
    newest->jinBi_->setText(std::to_string(playerInfo::getCopperCoin()));
    newest->showStamina(playerInfo::getActonPoint());
    newest->showLevel(playerInfo::getExpLevel());
    newest->showExperience(playerInfo::getMainExpVal());
    newest->showBuffs();
}

void PlayerInfoView::updateFightingNum(int64_t combatPower) {
    if (newest)
        newest->showPower(combatPower);
}

void PlayerInfoView::addNewhandBoult(int64_t guideKey) {
    if (!newest)
        return;
    auto arrow = libAnimation::createGuideBoult(true); // its tip in the middle of the head
    newest->put(arrow, newest->headMiddle(), {.anchor = {{0, 0.5F}}, .z = 10});
    newest->headBoult_ = arrow;
    newhandGuide::setNewhandTab(guideKey, 1);
}
