#include "client/instance/InstanceTotalDialog.h"

#include "base/common/buffs.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/itemCell.h"
#include "base/kit/tip.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiButton.h"
#include "base/ui/UiHyperLable.h"
#include "client/fight/FightData.h"
#include "client/instance/HeroicInstanceRecord.h"
#include "client/instance/instanceData.h"
#include "client/mainui/MainScene.h"
#include "native/widgets.h"

namespace InstanceTotalDialog {

namespace {

constexpr float LEFT = 325, RIGHT = 820, MIDDLE = (LEFT + RIGHT) / 2; // of the parchment
constexpr int ICON_COPPER = 0, ICON_DRAGON_COINS = 2, ICON_INSIGHT = 5, ICON_SOUL = 7;

std::vector<Prize> allPrizes() {
    std::vector<Prize> prizes = chestPrizes();
    if (int64_t soul = FightResultData::getTotalSoul(); soul > 0)
        prizes.push_back({textList("GIFT_PACKAGE_TXT", 7), soul, ICON_SOUL});
    prizes.push_back({text("ClearOut_YueLi"), instanceData::getSettlement().andergo, ICON_INSIGHT});
    return prizes;
}

// --- Stars and marks

int starsOf(const instanceData::Settlement& settlement) {
    int64_t marks = settlement.attackScore + settlement.defenceScore;
    return marks <= 3 ? 1 : marks <= 6 ? 2 : 3;
}

void addStars(Node& panel, int count) {
    constexpr float STEP = 90, Y = 622;
    for (int i = 1; i <= 3; ++i) {
        Vec2 place{MIDDLE + STEP * static_cast<float>(i - 2), Y};
        panel.put(engine::Sprite::create("ui/bombWindow/bgStar.png"), place).setScale(1.3F);
        if (i > count)
            continue;
        constexpr double FLIGHT = 0.3;
        auto& star = panel.put(engine::Sprite::create("ui/bombWindow/star.png"), place, {.z = 1});
        star.setScale(5 * 1.3F);
        star.setRotation(-60);
        star.setOpacity(0);
        star.runAction(act::sequence(act::delay(i * 0.5), act::spawn(act::scaleTo(FLIGHT, 1.3F), act::fadeIn(FLIGHT),
                                                                     act::rotateBy(FLIGHT, 60))));
    }
}

void addMarks(Node& panel, const std::string& title, const std::string& mark, int64_t count, float y) {
    constexpr float FIRST = 475, STEP = 74;
    panel.put(engine::Sprite::create(title), {LEFT, y}, {.anchor = {{0, 0.5F}}});
    for (int i = 0; i < 5; ++i) {
        Vec2 place{FIRST + STEP * static_cast<float>(i), y};
        panel.put(engine::Sprite::create("ui/bombWindow/bgBar.png"), place);
        if (i >= count)
            continue;
        auto& shown = panel.put(engine::Sprite::create(mark), place, {.z = 1});
        shown.setVisible(false);
        shown.runAction(act::sequence(act::delay((i + 1) * 0.1), act::show()));
    }
}

// --- Rewards and experience

void addHeading(Node& panel, const std::string& title, const std::string& bonus, float y) {
    panel.put(engine::Sprite::create("ui/bombWindow/side.png"), {MIDDLE, y});
    panel.put(engine::Sprite::create(title), {MIDDLE, y});
    auto& label = panel.put(engine::Label::create(bonus, {.size = 20}), {RIGHT - 20, y}, {.anchor = {{1, 0.5F}}});
    label.setColor(ccLYELLOW);
}

void showPrizeTip(const Node& cell, const Prize& prize) {
    openTip(engine::Label::create(prize.name + (prize.isItem() ? " +" : " ") + std::to_string(prize.count)),
            {.point = cell.toScreen().apply({cell.width(), cell.height()})});
}

void addPrizes(Node& panel, float y) {
    constexpr float GAP = 20;
    auto row = Node::create();
    float x = 0;
    for (const Prize& prize : allPrizes()) {
        auto cell = ItemCell::create(
            {.icon = iconOf(prize.icon), .border = prize.border, .count = prize.count, .showsOne = true});
        cell->setTapHandler([prize, cell = cell.get()] { showPrizeTip(*cell, prize); });
        row->put(cell, {x, 0});
        x += cell->width() + GAP;
    }
    row->setScale(std::min(1.0F, (RIGHT - LEFT) / (x - GAP))); // a full chest
    panel.put(row, {LEFT, y});
}

void addExperience(Node& panel, float y) {
    constexpr float ROW = 35, GAP = 16;
    float x = LEFT;
    for (const std::string& name : instanceData::getFighters()) {
        auto line =
            HyperLable::create(format(text("ClearOutWindow_Exp"), plain(name), instanceData::getSettlement().exp));
        if (x > LEFT && x + line->width() > RIGHT) {
            x = LEFT;
            y -= ROW;
        }
        panel.put(line, {x, y});
        x += line->width() + GAP;
    }
}

// The board's own dark edges end with it.
void darkenAround(Node& dialog, Size board) {
    constexpr Color4 EDGE{17, 10, 4, 185};
    const float side = (winSize.width - board.width) / 2, above = (winSize.height - board.height) / 2;
    for (float x : {0.0F, winSize.width - side})
        dialog.put(engine::ColorLayer::create(EDGE, {side, winSize.height}), {x, 0});
    for (float y : {0.0F, winSize.height - above})
        dialog.put(engine::ColorLayer::create(EDGE, {winSize.width, above}), {0, y});
}

} // namespace

std::vector<Prize> chestPrizes() {
    const instanceData::Chest& chest = instanceData::getBaoXiang();
    std::vector<Prize> prizes;
    if (chest.copper > 0)
        prizes.push_back({text("ClearOut_TongQian"), chest.copper, ICON_COPPER});
    if (chest.dragonCoins > 0)
        prizes.push_back({text("ClearOut_YuanBao"), chest.dragonCoins, ICON_DRAGON_COINS});
    for (int64_t id : chest.items)
        if (const auto* item = commonData::getGoodInfo(id))
            prizes.push_back({item->goodName, 1, item->iconId, item->border});
    return prizes;
}

void copiesReward(BuffPacket& packet) {
    instanceData::Settlement settlement;
    settlement.exp = packet.ReadUInt32();
    settlement.soul = packet.ReadUInt32();
    settlement.andergo = packet.ReadUInt32();
    settlement.attackScore = packet.ReadUInt8();
    settlement.defenceScore = packet.ReadUInt8();
    settlement.allScore = packet.ReadUInt8();
    instanceData::setSettlement(settlement);
    int64_t id = instanceData::getEnterInstanceID();
    instanceData::setInstanceScore(id, settlement.allScore);
    if (instanceData::getInstanceType() == GEnum::EInstanceType::HoreIndstance)
        HeroicInstanceRecord::setHeroicInstancePass(id);
}

void createScene2(Node& scene, std::function<void()> onClose) {
    auto dialog = native::ZQPopupLayer::create();
    auto panel = engine::Sprite::create("ui/bombWindow/clearing_background.png");
    panel->setScale(FS());
    dialog->put(panel, {winSize.width / 2, winSize.height / 2});
    darkenAround(*dialog, panel->contentSize() * FS());

    const instanceData::Settlement& settlement = instanceData::getSettlement();
    addStars(*panel, starsOf(settlement));
    addMarks(*panel, "ui/bombWindow/attack.png", "ui/bombWindow/attack_Coefficient.png", settlement.attackScore, 555);
    addMarks(*panel, "ui/bombWindow/defense.png", "ui/bombWindow/defense_Coefficient.png", settlement.defenceScore,
             512);
    addHeading(*panel, "ui/bombWindow/award.png",
               arrayBuffIcons[DOUBLE_GOLD].empty()
                   ? ""
                   : format(text("PickUpRewardItem_labAddition"), 100 + arrayBuffRate[DOUBLE_GOLD]),
               460);
    addPrizes(*panel, 345);
    addHeading(*panel, "ui/bombWindow/exp.png",
               arrayBuffIcons[DOUBLE_EXPERIENCE].empty()
                   ? ""
                   : format(text("BattleCaculationWin_labExpAddition"), MainScene::additionalExperience()),
               300);
    addExperience(*panel, 240);

    Way out;
    out.remove = [dialog = Weak<Node>(dialog)] {
        FightResultData::setTotalSoul(0);
        if (dialog)
            dialog->removeFromParent();
    };
    out.close = [remove = out.remove, onClose = std::move(onClose)] {
        remove();
        onClose();
    };
    const ChannelLook look = channelLook();
    auto confirmButton =
        UiButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, text("Common_comfirm"));
    confirmButton->setTapHandler([out] { confirm(out); });
    panel->put(confirmButton, {look.confirmX, 90});
    if (look.shareX) {
        auto share = look.facebookSkin ? UiButton::create("ui/common/fb_button.png")
                                       : UiButton::create("ui/common/invite_upSkin.png",
                                                          "ui/common/invite_downSkin.png", {}, text("WEX_String1"));
        share->setTapHandler([out] { openSharePopup(out); });
        panel->put(share, {*look.shareX, 90});
    }
    scene.addChild(dialog, 999);
    dialog->check();
}

} // namespace InstanceTotalDialog
