#include "client/contests/altar/altarWindow.h"

#include "base/common/Event.h"
#include "base/common/UtilityFunction.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/contests/altar/AltarRequestHandler.h"
#include "client/contests/altar/altarChooseWindow.h"
#include "client/contests/altar/altarGuide.h"
#include "client/contests/altar/altarPillar.h"
#include "client/contests/altar/altarSummonWindow.h"
#include "client/contests/altar/packetIds.h"

#include <map>

using namespace AltarRequestHandler;
using namespace GEnum::EFunctionId;
using altarData::PILLARS;

namespace {

struct Gain { // what a pick brings, in words
    std::string name, words;
    Color3 color; // of the name
};

class AltarWindow : public ModalWindow {
  public:
    AltarWindow();

  private:
    void addHead();
    void addCrystals();
    void addVipButtons();
    void addPillars();
    void showCrystals();
    void showButtons();
    void showStatus();
    void showGain(const AltarPillar& pillar, const Gain& gain);
    void tick();

    void touchPillar(int64_t pillar);
    void open(int64_t pillar);
    void coolDown(int64_t pillar);
    void upgrade();
    void buyCrystal();
    void batch();
    void pick(const std::vector<int64_t>& pillars);

    AltarPillar& pillar(int64_t number) { return *pillars_.at(static_cast<size_t>(number - 1)); }

    Node& hall_;
    std::vector<Ref<AltarPillar>> pillars_;
    std::map<int64_t, Gain> gains_; // of the summons that are being picked
    engine::Label* crystals_ = nullptr;
    Ref<LButton> buy_, batch_, upgrade_; // none that is closed to the player
};

constexpr Vec2 HALL{26, 12};
constexpr Vec2 RING[] = {{310, 92}, {130, 150}, {130, 360}, {340, 400}, {600, 400}, {810, 360}, {810, 150}, {630, 92}};
constexpr float MIDDLE = 470;

Weak<AltarWindow> shown;

AltarWindow::AltarWindow()
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}})
    , hall_(panel().put(engine::Sprite::create("ui/altar/AltarBG_background.png"), HALL, {.anchor = {{0, 0}}})) {
    addHead();
    addPillars();
    if (newFunction::judgePlayerFunction(TreasureID_30))
        addCrystals();
    addVipButtons();
    showButtons();
    readWhile(*this, NetPacketID::kAltarRefreshStatusID, [this](BuffPacket&) { showStatus(); });
    runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { tick(); }))));
    ControlHelper::addPopFunc(*this, altarWindow::closeAltarWindow);
    onClean(libAnimation::clearAltar);
}

void AltarWindow::addHead() {
    constexpr float TITLE_Y = 622, TOUCHES = 100;
    auto plate = engine::Sprite::create("ui/common/sweepDialogTitle_background.png");
    plate->put(engine::Sprite::create("ui/altar/altarWindowTitle_background.png"),
               {plate->width() / 2, plate->height() / 2});
    panel().put(plate, {panel().width() / 2, TITLE_Y});
    closeButton()->setTapHandler(altarWindow::closeAltarWindow);
    closeButton()->setTouchArea(
        {(closeButton()->width() - TOUCHES) / 2, (closeButton()->height() - TOUCHES) / 2, TOUCHES, TOUCHES});
}

void AltarWindow::addPillars() {
    for (int64_t number = 1; number <= PILLARS; ++number) {
        auto pillar = engine::make<AltarPillar>(number, [this, number] { touchPillar(number); });
        hall_.put(pillar, RING[number - 1], {.anchor = {{0.5F, 0.5F}}});
        pillars_.push_back(pillar);
    }
    if (altarGuide::pass(altarGuide::AtAltar))
        altarGuide::pointAt(pillar(1));
}

void AltarWindow::addCrystals() {
    constexpr float LINE = 300, BUTTON = 258;
    crystals_ = &putLine(hall_, "", {MIDDLE, LINE}, 300);
    crystals_->setOutline(ccBLACK);
    buy_ = LButton::create("ui/altar/butBuy_upSkin.png", "ui/altar/butBuy_downSkin.png",
                           "ui/altar/butBuy_disabledSkin.png", text("Altar_Buy"));
    buy_->setTapHandler([this] { buyCrystal(); });
    hall_.put(buy_, {MIDDLE, BUTTON}, {.anchor = {{0.5F, 0.5F}}});
    showCrystals();
    playerInfo::addEventListener(*this, Event::Event_HeroCrystal, [this] { showCrystals(); });
    playerInfo::addEventListener(*this, std::to_string(GEnum::EFunctionConfig::BuyDragonCrystal),
                                 [this] { showCrystals(); });
}

void AltarWindow::addVipButtons() {
    constexpr float BATCH = 196, UPGRADE = 138;
    const int64_t vip = playerInfo::getVipInfo().vipLevel;
    auto add = [&](int64_t function, float y, const std::string& caption, void (AltarWindow::*act)()) {
        Ref<LButton> button;
        if (!commonData::getGuideConfigData(function, vip))
            return button;
        button =
            LButton::create("ui/altar/altarBtn_upSkin.png",
                            {.down = "ui/altar/altarBtn_downSkin.png", .caption = caption, .fontSize = FONT_SMM_SIZE});
        button->setTapHandler([this, act] { (this->*act)(); });
        hall_.put(button, {MIDDLE, y}, {.anchor = {{0.5F, 0.5F}}});
        return button;
    };
    batch_ = add(BatchCallID_57_VIP5, BATCH, text("Altar_BatchCall"), &AltarWindow::batch);
    upgrade_ = add(MagicCircleID_56_VIP4, UPGRADE, text("Altar_UpdateMC"), &AltarWindow::upgrade);
}

void AltarWindow::showCrystals() {
    const int64_t crystals = playerInfo::getHeroCrystalNum();
    crystals_->setText(text("Altar_HeroCrytal") + std::to_string(crystals));
    buy_->setEnabled(crystals < altarData::MOST_CRYSTALS && altarData::hasBuyDragonCrystalRemainCount());
}

void AltarWindow::showButtons() {
    const auto next = altarData::getFirstLockedPillar();
    for (int64_t number = 1; number <= PILLARS; ++number)
        pillar(number).setNext(number == next);
    if (upgrade_)
        upgrade_->setVisible(altarData::getUpgradeIndex().has_value());
    if (batch_)
        batch_->setString(altarData::hasPillarCanSummonOrAllOpenedPillarsCoolDown() ? text("Altar_BatchCall")
                                                                                    : text("ALTAR_BATCH_PICK"));
}

// Floats up from the pillar and away.
void AltarWindow::showGain(const AltarPillar& pillar, const Gain& gain) {
    constexpr double SECONDS = 1;
    constexpr float GAP = 8, HEIGHT = 30;
    const engine::TextStyle style{.size = FONT_SMM_SIZE, .outline = ccBLACK};
    auto name = engine::Label::create(gain.name, style), words = engine::Label::create(gain.words, style);
    name->setColor(gain.color);
    auto line = Node::create();
    line->setCascadesOpacity(true);
    line->setContentSize(name->width() + GAP + words->width(), name->height());
    line->put(name, {0, 0}, {.anchor = {{0, 0}}});
    line->put(words, {name->width() + GAP, 0}, {.anchor = {{0, 0}}});
    hall_.put(line, pillar.position() + Vec2{0, pillar.height() / 2}, {.anchor = {{0.5F, 0.5F}}, .z = 1});
    line->runAction(act::fadeOut(SECONDS));
    line->runAction(act::sequence(act::moveBy(SECONDS, {0, HEIGHT}), act::remove()));
}

void AltarWindow::showStatus() {
    for (int64_t number = 1; number <= PILLARS; ++number) {
        const int64_t before = pillar(number).summonType();
        pillar(number).show();
        const int64_t now = pillar(number).summonType();
        if (before != altarData::Idle && now == altarData::Idle)
            if (auto gain = gains_.extract(number))
                showGain(pillar(number), gain.mapped());
        if (before == altarData::Idle && now != altarData::Idle && altarGuide::isAt(altarGuide::AtResult))
            altarGuide::pointAt(pillar(number));
    }
    showButtons();
}

void AltarWindow::tick() {
    for (const auto& pillar : pillars_)
        pillar->showTime();
    showButtons();
}

// --- One pillar

void AltarWindow::touchPillar(int64_t number) {
    const auto* pillar = altarData::getPillar(number);
    if (!pillar)
        return open(number);
    if (pillar->summonType != altarData::Idle) {
        if (altarGuide::pass(altarGuide::AtResult))
            altarGuide::pointAt(*closeButton());
        return pick({number});
    }
    if (altarData::getRemainTime(number) > 0)
        return coolDown(number);
    altarChooseWindow::showAltarChooseWindow(number);
}

void AltarWindow::open(int64_t pillar) {
    if (pillar != altarData::getFirstLockedPillar())
        return;
    const int64_t price = altarData::getOpenPillarCost(pillar);
    spend({.owner = this,
           .question = format(text("Altar_BuildMC"), UtilityFunction::numFormat(price)),
           .askKey = "Alter_OpenCircle",
           .price = price,
           .answer = paid(NetPacketID::kAltarRefreshStatusID),
           .send = SendOpenPillarPacket});
}

void AltarWindow::coolDown(int64_t pillar) {
    const int64_t price = altarData::getReduceCoolDownTimeCost(altarData::getRemainTime(pillar));
    spend({.owner = this,
           .question = format(text("ALTAR_REDUCE_COOL_DOWN_TIME"), UtilityFunction::numFormat(price)),
           .askKey = "Alter_CollingSpend",
           .price = price,
           .answer = paid(NetPacketID::kAltarRefreshStatusID),
           .send = [pillar] {
               if (altarData::getRemainTime(pillar) > 0) // still, after the question
                   SendReduceCoolDownTimePacket(pillar - 1);
           }});
}

void AltarWindow::upgrade() {
    const auto next = altarData::getUpgradeIndex();
    if (!next)
        return;
    const auto& pillar = *altarData::getPillar(*next);
    if (pillar.summonType != altarData::Idle)
        return showMessage(text("Altar_InUsing"));
    if (altarData::getRemainTime(*next) > 0)
        return showMessage(text("Altar_InColling"));
    const int64_t price = altarData::getUpgradePillarCost(*next, pillar.pillarLevel);
    spend({.owner = this,
           .question = format(text("Altar_UpdateMCSpend"), UtilityFunction::numFormat(price), *next) +
                       (pillar.pillarLevel == 0 ? text("Altar_PurpleMC") : text("Altar_RedMC")),
           .askKey = "Altar_UpdataMagicCircle",
           .price = price,
           .answer = paid(NetPacketID::kAltarRefreshStatusID),
           .send = SendUpgradePillarPacket});
}

void AltarWindow::buyCrystal() {
    const int64_t price = altarData::getBuyDragonCrystalCost(), left = altarData::getBuyDragonCrystalRemainCount();
    const std::string cost = UtilityFunction::numFormat(price);
    spend({.owner = this,
           .question =
               left > 0 ? format(text("Altar_BuyCrystal"), cost, left) : format(text("Altar_SureBuyCrystal"), cost),
           .askKey = "BuyHeroCrytal",
           .price = price,
           .answer = together(NetPacketID::kUpdatePlayerFragonCrystalID, NetPacketID::kPlayerAbilityID),
           .send = SendBuyDragonCrystalPacket});
}

// --- Picking, and all pillars at once

// The partner learns it at once: another summon of this batch may be for him, too.
Gain gainOf(int64_t pillar, playerInfo::Partners& partners) {
    const auto& summon = *altarData::getPillar(pillar);
    const double gain =
        altarData::getSummonGainValue(summon.summonType, pillar, summon.partnerLevel, summon.summonQuality);
    const auto* role = commonData::getRoleInfo(summon.partnerId);
    Gain told{.name = role ? role->name : "", .color = GEnum::colorOf(GEnum::QualityColor, role ? role->quality : 0)};
    auto partner = partners.find(summon.partnerId);
    if (summon.summonType == altarData::Gold)
        told.words = text("Altar_NumMoney") + format(" +%s", gain);
    else if (partner != partners.end() && altarData::learn(partner->second, gain))
        told.words = format(text("ALTAR_PARTNER_UPGRADE"), partner->second.expLevel);
    else
        told.words = text("Altar_Num") + format(" +%s", gain);
    return told;
}

void AltarWindow::pick(const std::vector<int64_t>& pillars) {
    playerInfo::Partners partners = playerInfo::getMainCharacter(); // as they are before
    for (int64_t pillar : pillars) {
        gains_[pillar] = gainOf(pillar, partners);
        SendPickPacket(pillar - 1);
    }
}

void AltarWindow::batch() {
    if (!altarData::hasPillarCanSummonOrAllOpenedPillarsCoolDown())
        pick(altarData::getSummonedPillars());
    else if (altarData::getFirstAvailablePillar())
        altarChooseWindow::showAltarChooseWindow(std::nullopt);
    else
        showMessage(text("Altar_NotFreeMC"));
}

} // namespace

namespace altarWindow {

void showAltarWindow() {
    closeAltarWindow();
    shown = openWindow<AltarWindow>();
    askWhile(*shown, SendRefreshAltarStatusPacket);
}

void closeAltarWindow() {
    if (!shown)
        return;
    altarGuide::end();
    altarChooseWindow::closeAltarChooseWindow();
    altarSummonWindow::closeAltarSummonWindow();
    shown->close();
}

} // namespace altarWindow
