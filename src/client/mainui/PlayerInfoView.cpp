/*
 * Draws the player's corner of the main screen: head, experience, level, currencies, stamina, VIP,
 * buffs and combat power. create() builds the view, notes it as the newest and fills in the
 * current values; after that the listeners on playerInfo keep most of them up to date. The static
 * functions at the end let other code refresh or mark the view without holding it, and do nothing
 * to it once it is gone. Parts that change their pictures are kept in holder nodes, or removed and
 * built again on each change. Taps lead to other scenes, tips or requests, and on the way finish a
 * step of the novice guide.
 */
#include "client/mainui/PlayerInfoView.h"

#include "client/UiFrame/LShowInformationDlg.h"
#include "client/backpack/packData.h"
#include "client/backpack/rolePackLayer.h"
#include "client/common/Event.h"
#include "client/common/FunctionConfig.h"
#include "client/common/UtilityFunction.h"
#include "client/fighting/fightingLayer.h"
#include "client/globals.h"
#include "client/lib/libAnimation.h"
#include "client/login/createRoleLayer.h"
#include "client/login/newFunction.h"
#include "client/login/playerInfo.h"
#include "client/mainui/buffs.h"
#include "client/mainui/playerTips.h"
#include "client/mainui/serverTimestamp.h"
#include "client/net/ItemsRequestHandler.h"
#include "client/net/PlayerDataRequestHandler.h"
#include "client/newhand/newhandGuide.h"
#include "client/player/ScenePlayerManager.h"
#include "client/vip/VipRechargeDlg.h"
#include "engine/progressFill.h"

namespace {

using namespace GEnum::EFunctionId;

// Lower numbers are asked first, so the area behind the currencies, at TOUCH + 1, yields to the
// buttons.
constexpr int TOUCH = -127;
// Numbers under which the guide is told where its targets are.
enum Anchor : int64_t { HEAD = 3, STAMINA = 4, COMBAT_POWER = 13 }; // of the novice guide

// Weak, so it does not keep a removed view alive. A second view takes the place of the first.
Weak<PlayerInfoView> newest;

void buyStamina() {
    using GEnum::EFunctionConfig::BuyTiLi;
    // The value 1 marks the guide's step as pending. It ends with the tap itself, even if nothing
    // is bought afterwards.
    if (newhandGuide::getNewhandValue(BuyPowerID_9) == 1) {
        libAnimation::boultRemove(true);
        newhandGuide::clearNewhandTab();
        createRoleLayer::appsFlyer("BuyPowerEnd");
    }
    if (FunctionConfig::getRemainCount(BuyTiLi) <= 0) {
        showMessage(text("HeadInfo_butBuyStrength1"));
        return;
    }
    // The price is fixed when the question is asked, and the player confirms that very number. His
    // coins are compared on confirming, since they may have changed while the question was open.
    int64_t price = FunctionConfig::getFunctionCost(GEnum::ESystemPrice::BuyTiLi, BuyTiLi);
    showMessage(format(text("HeadInfo_butBuyStrength"), UtilityFunction::numFormat(price)), {.confirm = [price] {
                    if (playerInfo::getLongBi() < price)
                        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
                    else
                        PlayerDataRequestHandler::SendBuyStrengthPacket();
                }});
}

// Takes the guide's arrow away on every tap, without asking for a pending step. The page is set
// before the scene is pushed, so that it is in place when the scene is built.
void openBag() {
    libAnimation::boultRemove(true);
    packData::setRoleCurrPage(1);
    rolePackLayer::pushScene();
}

void openCombatPower() {
    if (newhandGuide::getNewhandValue(FightingID) == 1) {
        libAnimation::boultRemove(true);
        newhandGuide::clearNewhandTab();
    }
    fightingLayer::pushScene();
}

// Places by the lower left corner, so callers can add up widths.
Ref<engine::Sprite> pictureAt(Node& parent, const std::string& file, Vec2 corner, int z = 1) {
    auto sprite = engine::Sprite::create(file);
    sprite->setAnchor(0, 0);
    sprite->setPosition(corner);
    parent.addChild(sprite, z);
    return sprite;
}

} // namespace

Ref<PlayerInfoView> PlayerInfoView::create(Node& parent, int64_t headIco) {
    auto view = engine::make<PlayerInfoView>(headIco);
    // Must be set before the two updates below, which find the view through it.
    newest = view;
    // Anchored at its upper left corner, so scaling does not move it away from the top of the
    // screen.
    view->setAnchor(0, 1);
    view->setScale(FS());
    view->setPosition(-10, winSize.height);
    parent.addChild(view, 1);
    updateShow();
    updateFightingNum(playerInfo::getEffectivenessVal());
    return view;
}

PlayerInfoView::PlayerInfoView(int64_t headIco) { draw(headIco); }

// --- Building. The background's picture sets the places: the head at the left, two plates beside it.

void PlayerInfoView::draw(int64_t headIco) {
    auto background = engine::Sprite::create("ui/common/headBG.png");
    // Has to come first, as all the parts measure from height(). The extra 28 lie below the
    // background, which is pinned to the upper edge.
    setContentSize(background->width(), background->height() + 28);
    background->setAnchor(0, 1);
    background->setPosition(0, height());
    addChild(background);
    addHead(headIco);
    addCurrencies();
    addStaminaButton();
    addVip();
    // There may be no clock, and then its place stays empty.
    if (auto clock = serverTimestamp::create()) {
        clock->setPosition(20, 0);
        addChild(clock, 2);
    }
    // Last, because the handlers write to labels and buttons that must exist by then.
    listen();
}

void PlayerInfoView::addHead(int64_t headIco) {
    head_ = LButton::create("headIco1/" + std::to_string(headIco) + ".png");
    head_->setPosition(20, height() - 118);
    head_->setTouchPriority(TOUCH);
    head_->setTapHandler(openBag);
    addChild(head_, 1);
    newhandGuide::setGuideItem(HEAD, head_.get());

    // An empty holder at the place of the head; showExperience() fills it. The layers rise from
    // the head at 1 through the bar and the badge to the number at 4.
    experience_ = Node::create();
    experience_->setPosition(head_->position());
    addChild(experience_, 2);
    auto badge = engine::Sprite::create("ui/common/levelBG.png");
    badge->setScale(0.9F);
    badge->setPosition(30, height() - 100);
    addChild(badge, 3);
    level_ = engine::BitmapLabel::create("0", "ui/font/green.fnt");
    level_->setScale(0.9F);
    level_->setPosition(badge->position());
    addChild(level_, 4);
}

void PlayerInfoView::addCurrencies() {
    float top = height();
    pictureAt(*this, "ui/common/longBi1.png", {134, top - 62});
    pictureAt(*this, "ui/common/jinBi1.png", {134, top - 90});
    pictureAt(*this, "ui/common/tx.png", {240, top - 62});
    // The zeros are placeholders until updateShow() writes the real amounts.
    auto number = [&](Vec2 place) {
        auto label = engine::BitmapLabel::create("0", "ui/font/yellow.fnt");
        label->setAnchor(0, 0.5F);
        label->setPosition(place);
        addChild(label, 2);
        return label;
    };
    longBi_ = number({164, top - 50});
    jinBi_ = number({164, top - 78});
    tiLi_ = engine::Label::create("", {.size = FSX(10), .outline = ccBLACK, .outlineWidth = 1});
    tiLi_->setAnchor(0, 0.5F);
    tiLi_->setPosition(268, top - 50);
    addChild(tiLi_, 2);

    // One area of 206 by 90 covers all three currencies, so a tap anywhere on them shows the same
    // tip.
    auto area = engine::MenuItem::area({206, 90});
    area->setAnchor(0, 0);
    area->setPosition(130, top - 100);
    area->setTouchPriority(TOUCH + 1); // the buttons on it go first
    // The place is kept in the view's own coordinates and converted on the tap, which takes the
    // view's scale and position at that moment into account.
    area->onTap([place = Vec2{130, top - 100}, this] { playerTips::showCurrencies(toScreen().apply(place)); });
    addChild(area, 1);
}

void PlayerInfoView::addStaminaButton() {
    // Created even when locked, as showStamina() moves it in any case. Its position is set there,
    // since it depends on the width of the text.
    buyTiLi_ = LButton::create("ui/common/butAddTili_upSkin.png", "ui/common/butAddTili_downSkin.png");
    buyTiLi_->setTouchPriority(TOUCH);
    buyTiLi_->setTapHandler(buyStamina);
    // Judged once, while building: a view made before the function is unlocked keeps the button
    // hidden. Only a visible button is offered to the guide.
    buyTiLi_->setVisible(newFunction::judgePlayerFunction(BuyPowerID_9));
    addChild(buyTiLi_, 3);
    if (buyTiLi_->isVisible())
        newhandGuide::setGuideItem(STAMINA, buyTiLi_.get());
}

void PlayerInfoView::addVip() {
    auto button = LButton::create("ui/vip/rechargeBg_upSkin.png", "ui/vip/rechargeBg_downSkin.png");
    button->setPosition(22, height() - 148);
    button->setTouchPriority(TOUCH);
    button->setTapHandler(VipRechargeDlg::VipRecharge);
    addChild(button, 2);
    vip_ = Node::create();
    // As large as the button, which gives showVip() the width in which to centre its row.
    vip_->setContentSize(button->width(), button->height());
    button->addChild(vip_, 2);
    // Needed here because updateShow() leaves VIP out.
    showVip(playerInfo::getVipInfo().vipLevel);
}

// Ties each event to the method that shows its number. Every listener is registered with the view
// itself as its owner.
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
    playerInfo::addEventListener(*this, Event::Event_Vip, [this](const EventData& data) {
        // A level of 0 is ignored, so the badge on display stays as it is.
        if (data.number() > 0)
            showVip(data.number());
    });
}

// --- Showing

void PlayerInfoView::showLevel(int64_t level) { level_->setText(std::to_string(level)); }

void PlayerInfoView::showStamina(int64_t stamina) {
    tiLi_->setText(format("%d/%d", stamina, playerInfo::getActonPointMax()));
    // Follows the text, whose left edge is fixed at 268: with a text 40 wide the button goes to
    // 268 + 40 + 4 = 312.
    buyTiLi_->setPosition(tiLi_->position().x + tiLi_->width() + 4, tiLi_->position().y - buyTiLi_->height() / 2);
}

void PlayerInfoView::showExperience(int64_t experience) {
    const PartnerRecord* role = playerInfo::getMainRoleInfo();
    // Without a main role, or with a maximum of 0, the bar stays empty instead of dividing by
    // zero. Otherwise 50 of 200 gives 25 percent.
    double full = role ? static_cast<double>(role->maxExp) : 0;
    auto bar = engine::ProgressFill::create("ui/common/expVal.png", engine::ProgressFill::Direction::Up);
    bar->setAnchor(0, 0);
    bar->setPercent(full > 0 ? static_cast<float>(100 * static_cast<double>(experience) / full) : 0);
    experience_->removeAllChildren();
    experience_->addChild(bar);
}

// Lays the pictures out from left to right and then centres the row. Parts 30 and 20 wide stand at
// 0 and 30; in a button 90 wide the row starts at (90 - 50) / 2 = 20.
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
        // The scaled width counts, or the smaller recharge picture would be off centre.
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

// Builds the whole row anew from arrayBuffIcons. Slots without a text take no room: with just 2
// and 5 in use, their icons stand at 30 and 75.
void PlayerInfoView::showBuffs() {
    if (buffs_)
        buffs_->removeFromParent();
    buffs_ = Node::create();
    buffs_->setPosition(130, height() - 150);
    addChild(buffs_, 2);
    // Overwritten from the player's actual state on each call. The text merely marks the slot as
    // in use, since a tap on it opens a tip of its own.
    arrayBuffIcons[SHAPESHIFT] = ScenePlayerManager::shapeshiftStatus() ? "5" : "";
    float x = 30;
    for (size_t slot = 1; slot < arrayBuffIcons.size(); ++slot) {
        if (arrayBuffIcons[slot].empty())
            continue;
        auto icon = LButton::create(format("ui/buff/%s.png", slot));
        icon->setTouchPriority(TOUCH);
        icon->setPosition(x, 0);
        // Captures the slot and not its text, so a tap shows what the slot says at that time.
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

// Replaces the plate completely, since the number of digits and the unlocked state may both have
// changed.
void PlayerInfoView::showPower(int64_t combatPower) {
    if (power_)
        power_->removeFromParent();
    bool unlocked = newFunction::judgePlayerFunction(FightingID);
    auto plate = engine::Sprite::create("ui/common/effective_background.png");
    plate->setAnchor(0, 0);
    auto block = engine::MenuItem::area(plate->contentSize());
    block->setAnchor(0, 0);
    block->setPosition(128, height() - 36);
    block->setTouchPriority(TOUCH);
    block->addChild(plate);
    float x = 8, middle = plate->height() / 2;
    // Puts a picture after the gap, centred in height, and moves x on by the gap and the step, or
    // by the picture's width if no step is given. With a caption 60 wide x goes from 8 to 68, the
    // first digit stands at 78 and the second at 93.
    auto add = [&](const std::string& file, float gap, std::optional<float> step = {}) {
        auto part = pictureAt(*block, file, {x + gap, 0}, 2);
        part->setY(middle - part->height() / 2);
        x += gap + step.value_or(part->width());
        return part;
    };
    // Pictures lie at 2, so one glow at 1 shines behind the digits and the other at 3 in front of
    // them.
    if (unlocked)
        for (int64_t effect : {10000, 10001}) { // behind the digits and before them
            auto glow = libAnimation::create("effect2", effect);
            glow->setPosition(plate->width() / 2, middle);
            block->addChild(glow, effect == 10000 ? 1 : 3);
        }
    add("ui/common/fightingCapacity.png", 0);
    float gap = 10;
    // The exchange yields the gap of 10 for the first digit and 0 for the rest. The fixed step of
    // 15 keeps the digits evenly spaced whatever their pictures measure.
    for (char digit : std::to_string(combatPower))
        add(std::string("ui/comatEffectivenessNum/") + digit + ".png", std::exchange(gap, 0.0F), 15);
    // Announced to the guide on each rebuild, because the previous button went away with the old
    // plate.
    if (unlocked)
        newhandGuide::setGuideItem(COMBAT_POWER, add("ui/common/effective_upSkin.png", 10).get());
    // A locked plate still shows the number but cannot be tapped.
    block->setEnabled(unlocked);
    block->onTap(openCombatPower);
    addChild(block, 3);
    power_ = block;
}

// --- For everybody

void PlayerInfoView::updateShow() {
    // Combat power and VIP are not refreshed here; they have their own ways in.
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

// Without a view the step is not marked either, so no step is left pending without its arrow. The
// 1 is the value that buyStamina() and openCombatPower() look for.
void PlayerInfoView::addNewhandBoult(int64_t guideKey) {
    if (!newest)
        return;
    auto arrow = libAnimation::createGuideBoult(true);
    arrow->setPosition(120, newest->height() - 100);
    newest->addChild(arrow, 10);
    newhandGuide::setNewhandTab(guideKey, 1);
}

void PlayerInfoView::shapesShiftStop() {
    // The buff's text is emptied right after sending, without waiting for an answer.
    ItemsRequestHandler::SendShapeshiftChangePacket(0);
    setBuff(SHAPESHIFT, "");
}
