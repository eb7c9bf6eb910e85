#include "client/world/worldBoss/BossInfo.h"

#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/staticData/configTables.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/world/worldBoss/BossInspiration.h"
#include "client/world/worldBoss/BossScene.h"
#include "client/world/worldBoss/ReviveView.h"
#include "client/world/worldBoss/packetIds.h"

namespace BossScene {

namespace {

constexpr Size PANEL{500, 100};
constexpr float BAR_X = 298, BOXES_Y = -24;
constexpr int64_t MOST_INSPIRED = 100, MOST_REVIVES = 5;
constexpr int PATIENCE = 1; // the action that gives up waiting for an answer

int64_t revives = 0; // also while he is away: the server may tell it only when it changes
const ForgetsPlayer forgets([] { revives = 0; });

const std::map<int64_t, const char*> bossIcoPath{{MORNING, "ui/SignPics/n/iconw2_disabledSkin.png"},
                                                 {AFTERNOON, "ui/SignPics/n/iconw3_disabledSkin.png"},
                                                 {GUILD, "ui/SignPics/n/icon3_disabledSkin.png"}};

bool isOffered(int64_t functionId) {
    return commonData::getGuideConfigData(functionId, playerInfo::getVipInfo().vipLevel);
}

} // namespace

BossInfo::BossInfo(int64_t bossId, std::function<void()> rebirth)
    : isGuildBoss_(bossId == GUILD)
    , rebirth_(std::move(rebirth)) {
    setContentSize(PANEL);
    addBoss(bossId);
    addBoxes();
    addOffers();
    setRevives(revives);
    showInspiration();
    readWhile(*this, NetPacketID::kInspireID, [this](native::BuffPacket& packet) { showResult(packet); });
}

// --- The boss

void BossInfo::addBoss(int64_t bossId) {
    constexpr float ICON = 56, HEADER = 72, BAR_Y = 34;
    put(engine::NineSlice::create("ui/common/t.png", {20, 20, 24, 24}, PANEL), {}, {.anchor = {{0, 0}}});
    put(engine::Sprite::create(bossIcoPath.at(bossId)), {ICON, PANEL.height / 2});
    lblBossName_ = &putLine(*this, text("IDS_LEVEL_LABEL") + " 0", {BAR_X - 170, HEADER}, 120, FONT_SMM_SIZE, ccLYELLOW,
                            {0, 0.5F});
    lblInspire_ = &putLine(*this, "", {BAR_X + 170, HEADER}, 210, FONT_SMMM_SIZE, ccGREEN, {1, 0.5F});
    blood_ = ValueBar::create("ui/backpack/jindutiao_background.png", "ui/backpack/jindutiao.png");
    put(blood_, {BAR_X, BAR_Y});
    showHp(0);
}

void BossInfo::receiveBoss(native::BuffPacket& packet) {
    const int64_t hp = packet.ReadUInt32(), maxHp = packet.ReadUInt32(), level = packet.ReadUInt16();
    startTime_ = packet.ReadUInt32();
    maxHp_ = maxHp;
    lblBossName_->setText(text("IDS_LEVEL_LABEL") + " " + std::to_string(level));
    showHp(hp);
}

void BossInfo::receiveHp(native::BuffPacket& packet) { showHp(packet.ReadUInt32()); }
void BossInfo::showHp(int64_t hp) { blood_->show(hp, maxHp_, format("%d/%d", hp, maxHp_)); }

// --- What goes by itself

void BossInfo::addBoxes() {
    constexpr float AUTO_FIGHT = 110, AUTO_REBIRTH = 360;
    auto addBox = [this](const std::string& caption, float x) {
        auto box = LCheckBox::create(caption, "ui/common/checkbox_upSkin.png", "ui/common/checkbox_selectedSkin.png",
                                     FONT_SMM_SIZE);
        box->setSelected(false);
        put(box, {x, BOXES_Y});
        return box;
    };
    chkAutoFight_ = addBox(text("BossBattle_ckLableAutoBattle"), AUTO_FIGHT);
    chkAutoFight_->setTapHandler([this] {
        if (!fightsByItself())
            ScenePlayerManager::stopMoving();
    });
    chkAutoRebirth_ = addBox(text("BossBattle_ckLableAutoRelive") + " " +
                                 format(text("BossBattle_ckLableAutoReliveDG"), REVIVAL_PRICE),
                             AUTO_REBIRTH);
}

bool BossInfo::fightsByItself() const { return chkAutoFight_->isSelected(); }
bool BossInfo::revivesByItself() const { return chkAutoRebirth_->isSelected(); }
void BossInfo::stopFightingByItself() { chkAutoFight_->setSelected(false); }

// --- What can be bought

void BossInfo::addOffers() {
    enum Payment : int64_t { DragonCoins = 0, Experience = 2 };
    constexpr int64_t EXPERIENCE_PRICE = 200;
    using namespace GEnum::EFunctionId;
    btnInspire1_ = addOffer("ui/findDragon/lbgw_", {0, 0}, [this] {
        spend({.owner = btnInspire1_.get(),
               .question = format(text("Common_lbgw"), 20),
               .askKey = isGuildBoss_ ? "DeathMatch_LongBiGuWu" : "BossBattle_ShiFouHuaFeiLongBiGuWu",
               .price = 20,
               .answer = NetPacketID::kInspireID,
               .send = [this] { inspire(DragonCoins); }});
    });
    btnInspire2_ = addOffer("ui/findDragon/ylgw_", {0, 1}, [this] {
        spend(
            {.purse = Purse::Experience, .price = EXPERIENCE_PRICE, .answer = NetPacketID::kInspireID, .send = [this] {
                 inspire(Experience);
             }});
    });
    // No question tells this price.
    putLine(*btnInspire2_, format(text("BossBattle_YueLiGuWu"), EXPERIENCE_PRICE),
            {btnInspire2_->width() + 8, btnInspire2_->height() / 2}, 140, FONT_SMM_SIZE, ccWHITE, {0, 0.5F})
        .setOutline(ccBLACK);
    btnInspire3_ = addOffer("ui/findDragon/yhcs_", {1, 0}, [this] { askForRebirth(); });
    auto showForVip = [this] {
        btnInspire1_->setVisible(isOffered(InspireBossID_41_VIP3));
        btnInspire3_->setVisible(isOffered(RebirthID_40_VIP3));
    };
    showForVip();
    playerInfo::addEventListener(*this, Event::Event_Vip, showForVip); // the player can recharge here
}

// At the left edge, beneath the player's own display and above the names of those who gather there: by column and row.
Ref<LButton> BossInfo::addOffer(const std::string& skin, Vec2 place, std::function<void()> act) {
    constexpr Vec2 FIRST{-356, -160}, STEP{156, -54};
    auto button = LButton::create(skin + "upSkin.png", {.disabled = skin + "disabledSkin.png"});
    button->setTapHandler(std::move(act));
    button->addChild(ControlHelper::getMaskLayer(button->contentSize()), -1); // the ground lies beneath a grey one
    put(button, FIRST + Vec2{STEP.x * place.x, STEP.y * place.y});
    return button;
}

void BossInfo::endOffers() {
    for (const auto& button : {btnInspire1_, btnInspire2_, btnInspire3_})
        button->removeFromParent();
}

void BossInfo::inspire(int64_t payment) {
    constexpr int64_t WORLD_BOSS = 1;
    constexpr double LONGEST_ANSWER = 10;
    if (std::exchange(isInspiring_, true))
        return;
    showInspiration();
    PlayerDataRequestHandler::SendInspirePacket(WORLD_BOSS, payment);
    runAction(act::sequence(act::delay(LONGEST_ANSWER), act::call([this] {
                                isInspiring_ = false;
                                showInspiration();
                            })),
              PATIENCE);
}

// The city's reader keeps what any event says of them. Here it is told how the player's own request went.
void BossInfo::showResult(native::BuffPacket& packet) {
    enum : int64_t { WORLD_BOSS = 1, DONE = 1 };
    if (packet.ReadUInt8() != WORLD_BOSS)
        return;
    const bool isDone = packet.ReadUInt8() == DONE;
    const bool isReset = isDone && inspireValue() == 0;
    if (!isReset && std::exchange(isInspiring_, false)) {
        stopAction(PATIENCE);
        showMessage(isDone ? format(text("battle_tipWuGu1"), inspireValue()) : text("battle_tipWuGu0"));
    }
    showInspiration();
}

void BossInfo::showInspiration() {
    const int64_t level = inspireValue();
    setLine(*lblInspire_, level > 0 ? format(text("battle_tipWuGu3Brief"), level) : "", 210);
    for (const auto& button : {btnInspire1_, btnInspire2_})
        button->setEnabled(!isInspiring_ && level < MOST_INSPIRED);
}

void BossInfo::setRevives(int64_t count) {
    revives = count;
    btnInspire3_->setEnabled(count < MOST_REVIVES);
}

// It spares him the wait, and leads straight into the next battle.
void BossInfo::askForRebirth() {
    const int64_t price = FunctionConfig::getFunctionCost(GEnum::ESystemPrice::ReLive, 0, revives);
    if (price < 0) // the table has none
        return;
    if (!ReviveView::isWaiting())
        return showMessage(text("BossBattle_NotResting"));
    spend({.owner = btnInspire3_.get(),
           .question = format(text("Common_yhcs"), price),
           .askKey = isGuildBoss_ ? "ClanBossBattle_ShiFouHuaFeiLongBiClearFuHuoCD" : "BossBattle_YuHuoChongSheng",
           .price = price,
           .answer = isGuildBoss_ ? NetPacketID::PID_GUILD_1460 : NetPacketID::PID_WORLDBOSS_REVIVE,
           .send = rebirth_});
}

} // namespace BossScene
