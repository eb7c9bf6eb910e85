#include "client/contests/championship/GambleWin.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/UiFrame/LPopMenu.h"
#include "base/globals.h"
#include "base/kit/keepOnScreen.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/staticData/characterTables.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/championship/Contest.h"

class BetPanel : public ModalWindow {
  public:
    BetPanel(Contest& contest, int64_t group, int64_t pairIndex);
    void showPair(const Contestant& playerA, const Contestant& playerB);

  private:
    struct Side {
        Contestant player;
        Ref<LCheckBox> box;
    };
    struct Stake {
        int64_t index, amount;
    };

    Side addSide(const Contestant& player, float x);
    void addStakes();
    void openPicker();
    void pick(const Stake& stake);
    void confirm();

    Contest& contest_;
    const int64_t group_, pairIndex_;
    Ref<Node> content_; // once the two are known
    std::array<Side, 2> sides_;
    std::optional<Stake> stake_;
    Ref<engine::Label> stakeText_;
    Ref<LButton> pickerButton_;
};

namespace {
constexpr Size CARD{330, 250};
constexpr float MARGIN = 30, CARDS_Y = 186;
constexpr float RATIO_Y = 158, STAKE_Y = 112, CONFIRM_Y = 28;
} // namespace

BetPanel::BetPanel(Contest& contest, int64_t group, int64_t pairIndex)
    : ModalWindow({.title = text("Championship_Gamble")})
    , contest_(contest)
    , group_(group)
    , pairIndex_(pairIndex) {}

void BetPanel::showPair(const Contestant& playerA, const Contestant& playerB) {
    if (content_) // what he has chosen stays chosen
        return;
    content_ = Node::create();
    panel().addChild(content_);
    const float width = panel().width();
    sides_ = {addSide(playerA, MARGIN), addSide(playerB, width - MARGIN - CARD.width)};
    sides_[1].box->setSelected(false);
    content_->put(engine::Sprite::create("ui/guild/guildWarVS_background.png"), {width / 2, CARDS_Y + CARD.height / 2});
    addStakes();
}

BetPanel::Side BetPanel::addSide(const Contestant& player, float x) {
    constexpr float HEAD_Y = 184, NAME_Y = 112, LEVEL_Y = 86, PRESTIGE_Y = 62, BOX_Y = 28;
    auto card = engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, CARD);
    const float middle = CARD.width / 2, room = CARD.width - 20;
    if (const auto* role = commonData::getRoleInfo(player.templateID))
        card->put(engine::Sprite::create("headIco/" + std::to_string(role->imageId) + ".png"), {middle, HEAD_Y});
    putLine(*card, player.playerName, {middle, NAME_Y}, room, FONT_SM_SIZE, ccRYELLOW);
    putLine(*card, format(text("Championship_RankOnly"), player.lv), {middle, LEVEL_Y}, room);
    if (!contest_.terms.isBetweenServers)
        putLine(*card, format(text("Championship_RankSW"), player.shengwang), {middle, PRESTIGE_Y}, room);
    auto box = LCheckBox::create(text("MyClan_clanBossSelected"));
    box->setFontSize(FONT_SM_SIZE);
    box->setTapHandler([this, box = box.get()] {
        for (const Side& side : sides_)
            if (box->isSelected() && side.box.get() != box)
                side.box->setSelected(false);
    });
    card->put(box, {middle, BOX_Y});
    content_->put(card, {x, CARDS_Y}, {.anchor = {{0, 0}}});
    return {player, box};
}

void BetPanel::addStakes() {
    constexpr float FIELD_WIDTH = 200, GAP = 14;
    const float middle = panel().width() / 2;
    putLine(*content_, text("Championship_GambleRatio"), {middle, RATIO_Y}, panel().width() - 2 * MARGIN, FONT_SMM_SIZE,
            ccLYELLOW);
    auto field = engine::NineSlice::create("ui/common/sudoku8.png", {10, 10, 86, 22}, {FIELD_WIDTH, 42});
    content_->put(field, {middle, STAKE_Y});
    putLine(*content_, text("Championship_GambleNum"), {middle - FIELD_WIDTH / 2 - GAP, STAKE_Y}, 200, FONT_SMM_SIZE,
            ccWHITE, {1, 0.5F});
    stake_.reset();
    stakeText_ = Ref(
        &putLine(*field, text("Championship_SelectNum"), {FIELD_WIDTH / 2, field->height() / 2}, FIELD_WIDTH - GAP));

    pickerButton_ = LButton::create("common/tongyong_1027.png", {.caption = text("Championship_SelectNum")});
    pickerButton_->setTapHandler([this] { openPicker(); });
    content_->put(pickerButton_, {middle + FIELD_WIDTH / 2 + GAP, STAKE_Y - pickerButton_->height() / 2});
    auto confirmButton = LButton::create("common/tongyong_1063.png", {.caption = text("IDS_CONFIRM")});
    confirmButton->setTapHandler([this] { confirm(); });
    content_->put(confirmButton, {middle - confirmButton->width() / 2, CONFIRM_Y});
}

void BetPanel::openPicker() {
    const auto amounts = contest_.data.getGambleList();
    std::vector<LPopMenu::Row> rows;
    for (int64_t amount : amounts)
        rows.push_back({std::to_string(amount), static_cast<int>(rows.size())});
    auto picker = LPopMenu::create(rows);
    picker->onMenuTap = [this, amounts, picker = picker.get()](int index) {
        pick({index, amounts[index]});
        picker->hide();
    };
    picker->setCloseCallBack([picker = picker.get()] { picker->removeFromParent(); });
    content_->addChild(picker, 1);
    picker->show();
    picker->setPosition(pickerButton_->position() + Vec2{0, pickerButton_->height()});
    keepOnScreen(*picker);
}

void BetPanel::pick(const Stake& stake) {
    stake_ = stake;
    stakeText_->setText(std::to_string(stake.amount));
}

void BetPanel::confirm() {
    if (!stake_)
        return showMessage(text("Championship_SelectGambleNum"));
    const auto chosen =
        std::find_if(sides_.begin(), sides_.end(), [](const Side& side) { return side.box->isSelected(); });
    if (chosen == sides_.end())
        return showMessage(text("Championship_SelectGambleChar"));
    if (!canPay(Purse::Gold, stake_->amount))
        return;
    const Contestant& player = chosen->player;
    showMessage(format(text("Championship_SureGambleWho"), plain(player.playerName), stake_->amount),
                {.owner = this, .confirm = [this, id = player.playerID, stake = stake_->index] {
                     sendOnce(contest_.terms.packets.gamble,
                              [&] { contest_.data.sendGamblePacket(group_, pairIndex_, id, stake); });
                 }});
}

// --- The module

void GambleWin::setParam(int64_t group, int64_t pairIndex) {
    group_ = group;
    pairIndex_ = pairIndex;
}

void GambleWin::createWindow() {
    round_ = contest_.controller.getPhase();
    shown_ = openWindow<BetPanel>(contest_, group_, pairIndex_);
    askWhile(
        *shown_, [this] { contest_.data.sendOpenGamblePacket(group_, pairIndex_); }, contest_.terms.server());
}

void GambleWin::updateView(const Contestant& playerA, const Contestant& playerB) {
    if (shown_)
        shown_->showPair(playerA, playerB);
}

void GambleWin::updateGambleSuccess() {
    if (!shown_)
        return;
    showMessage(text("Championship_GambleSuccess"));
    shown_->close();
}

void GambleWin::endBets() {
    if (!shown_ || contest_.data.getCanGamble(round_))
        return;
    if (const std::string phase = contest_.controller.getGameDescribe(); !phase.empty()) // the final may be over
        showMessage(phase);
    shown_->close();
}
