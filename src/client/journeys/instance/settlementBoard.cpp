#include "client/journeys/instance/settlementBoard.h"

#include "base/common/buffs.h"
#include "base/globals.h"
#include "base/kit/popIn.h"
#include "base/ui/UiHyperLable.h"
#include "client/items/model/packAlert.h"

namespace {

constexpr float LEFT = 325, RIGHT = 820, MIDDLE = (LEFT + RIGHT) / 2; // of the parchment

// --- Stars and marks

int starsOf(int64_t marks) { return marks <= 3 ? 1 : marks <= 6 ? 2 : 3; }

void addStars(Node& panel, int count) {
    constexpr float STEP = 90, Y = 622;
    for (int i = 1; i <= 3; ++i) {
        Vec2 place{MIDDLE + STEP * static_cast<float>(i - 2), Y};
        panel.put(engine::Sprite::create("ui/bombWindow/bgStar.png"), place).setScale(1.3F);
        if (i > count)
            continue;
        auto& star = panel.put(engine::Sprite::create("ui/bombWindow/star.png"), place, {.z = 1});
        star.setScale(1.3F);
        popIn(star, i * 0.5);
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
    label.setColor({7, 166, 30});
}

void addPrizes(Node& panel, const std::vector<Reward>& prizes, float y) {
    constexpr float GAP = 20;
    auto row = Node::create();
    float x = 0;
    for (const Reward& prize : prizes) {
        auto cell = rewardCell(prize);
        const std::string said = format(prize.kind == Reward::Item ? "%s +%d" : "%s %d", prize.name(), prize.amount);
        cell->setTapHandler([=, &cell = *cell] { packAlert::simpleAlert(said, cell, packAlert::getWordPos(cell)); });
        row->put(cell, {x, 0});
        x += cell->width() + GAP;
    }
    row->setScale(std::min(1.0F, (RIGHT - LEFT) / (x - GAP))); // a full chest
    panel.put(row, {LEFT, y});
}

void addExperience(Node& panel, const SettlementLook& look, float y) {
    constexpr float ROW = 35, GAP = 16;
    float x = LEFT;
    for (const std::string& name : look.fighters) {
        auto line = HyperLable::create(format(text("ClearOutWindow_Exp"), plain(name), look.exp));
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

std::vector<Reward> coinPrizes(int64_t copper, int64_t dragonCoins) {
    std::vector<Reward> prizes;
    if (copper > 0)
        prizes.push_back(amountOf(Reward::Gold, copper));
    if (dragonCoins > 0)
        prizes.push_back(amountOf(Reward::DragonCoins, dragonCoins));
    return prizes;
}

std::string doubleGoldBonus() {
    return arrayBuffIcons[DOUBLE_GOLD].empty()
               ? ""
               : format(text("PickUpRewardItem_labAddition"), 100 + arrayBuffRate[DOUBLE_GOLD]);
}

SettlementDialog::SettlementDialog(const SettlementLook& look)
    : board_(engine::Sprite::create("ui/bombWindow/clearing_background.png")) {
    board_->setScale(FS());
    put(board_, {winSize.width / 2, winSize.height / 2});
    darkenAround(*this, board_->contentSize() * FS());

    addStars(*board_, starsOf(look.attackScore + look.defenceScore));
    addMarks(*board_, "ui/bombWindow/attack.png", "ui/bombWindow/attack_Coefficient.png", look.attackScore, 555);
    addMarks(*board_, "ui/bombWindow/defense.png", "ui/bombWindow/defense_Coefficient.png", look.defenceScore, 512);
    addHeading(*board_, "ui/bombWindow/award.png", look.prizeBonus, 460);
    addPrizes(*board_, look.prizes, 345);
    addHeading(*board_, "ui/bombWindow/exp.png", look.expBonus, 300);
    addExperience(*board_, look, 240);
}

void SettlementDialog::show(Node& scene, int z) {
    scene.addChild(Ref<Node>(this), z);
    check();
}
