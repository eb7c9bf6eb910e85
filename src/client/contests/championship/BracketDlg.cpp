#include "client/contests/championship/BracketDlg.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LSelectBox.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "client/contests/championship/BracketPanel.h"
#include "client/contests/championship/Contest.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/model/packAlert.h"
#include "engine/menu.h"
#include "engine/scene.h"

namespace {

constexpr float LEFT = 28, BOTTOM = 26;
constexpr float HEADER_Y = 622, GROUPS_X = 600;
constexpr float PANEL_X = 200, PANEL_Y = 88;
constexpr float DESCRIPTION_Y = 556, TIMES_Y = 524;
constexpr float ROUNDS_Y = 462, ROUND_STEP = 62;

} // namespace

BracketDlg::BracketDlg(Contest& contest)
    : LBaseDlg("ui/common/bg2.png")
    , contest_(contest)
    , group_(contest.controller.getMyList() - 1) {
    addHeader();
    addGroups();
    addTimes();
    addRounds();
    addButtons();
    showRound();
    contest_.data.registerPacket(*this);
    askWhile(
        *this, [this] { askForBracket(); }, contest_.terms.server());
}

// --- What stands in it

void BracketDlg::addHeader() {
    addTitle(bgSprite(), contest_.terms.isBetweenServers ? "ui/crossServer/championshipTitle.png"
                                                         : "ui/championship/championshipTitle.png");
    addCloseButton(bgSprite(), [this] { free(); });
    putLine(bgSprite(), contest_.controller.getGameDescribe(), {PANEL_X + BracketPanel::SIZE.width / 2, DESCRIPTION_Y},
            BracketPanel::SIZE.width, FONT_SMM_SIZE, ccLYELLOW);
}

void BracketDlg::addGroups() {
    if (contest_.terms.isBetweenServers) {
        constexpr int64_t GROUPS = 10;
        constexpr float WIDTH = 200;
        std::vector<std::string> levels;
        for (int64_t group = 0; group < GROUPS; ++group)
            levels.push_back(text("CrossServerCS_Lv", group));
        auto box = LSelectBox::create(
            levels, [this](int row) { chooseGroup(row - 1); }, static_cast<int>(group_) + 1, LSelectBox::Opens::Below,
            WIDTH);
        bgSprite().put(box, {GROUPS_X, HEADER_Y - box->height() / 2}, {.z = 1});
        groups_ = box;
        return;
    }
    auto face = [](const std::string& picture, const std::string& words) {
        auto made = engine::Sprite::create(picture);
        putLine(*made, words, {made->width() / 2, made->height() / 2}, made->width() - 30);
        return made;
    };
    auto lists = engine::ToggleItem::create({face("common/tongyong_1073.png", text("Championship_GoldList")),
                                             face("common/tongyong_1072.png", text("Championship_SliverList"))});
    lists->onTap([this, lists = lists.get()] { chooseGroup(lists->index()); });
    bgSprite().put(lists, {GROUPS_X, HEADER_Y}, {.anchor = {{0, 0.5F}}});
    groups_ = lists;
}

// Of the five fights that a round's day has.
void BracketDlg::addTimes() {
    constexpr float DOT_FROM_TEXT = 50;
    const auto times = contest_.controller.getShowRoundTimeList();
    const int64_t dot = contest_.data.getOnGame() ? contest_.controller.getRoundDot() : 0;
    const float step = BracketPanel::SIZE.width / static_cast<float>(times.size());
    for (size_t i = 0; i < times.size(); ++i) {
        const Vec2 place{PANEL_X + (static_cast<float>(i) + 0.5F) * step, TIMES_Y};
        putLine(bgSprite(), times[i], place, step);
        if (dot == static_cast<int64_t>(i) + 1)
            bgSprite().put(engine::Sprite::create("ui/championship/timeDot.png"), {place.x - DOT_FROM_TEXT, place.y});
    }
}

void BracketDlg::addRounds() {
    const int64_t known = std::min(contest_.controller.getPhase(), Bracket::FINAL);
    for (int64_t round = 1; round <= known; ++round) {
        auto button = LButton::create("ui/equip/commonSwitch_downSkin.png", "ui/equip/commonSwitch_upSkin.png", {},
                                      text("Championship_GameRound", round));
        button->setTapHandler([this, round] { chooseRound(round); });
        bgSprite().put(button, {LEFT, ROUNDS_Y - static_cast<float>(round - 1) * ROUND_STEP});
        rounds_.push_back(button);
    }
    marker_ = engine::Sprite::create("ui/championship/roundMarker.png");
    bgSprite().addChild(marker_, 1);
}

void BracketDlg::addButtons() {
    const std::pair<const std::string&, std::function<void()>> buttons[] = {
        {text("Championship_RuleTitel"), [this] { contest_.ruleWin.createWindow(); }},
        {text("Championship_MyGambleTitel"), [this] { contest_.myGambleWin.createWindow(); }},
        {text("Championship_MyRecordTitel"), [this] { contest_.myRecordWin.createWindow(); }},
        {text("Championship_RankTitel"), [this] { contest_.rankWin.createWindow(); }}};
    constexpr float STEP = 238;
    float x = LEFT;
    for (const auto& [caption, open] : buttons) {
        auto button = LButton::create("common/tongyong_1073.png", {.caption = caption});
        button->setTapHandler(open);
        bgSprite().put(button, {x, BOTTOM});
        x += STEP;
    }
}

// --- What the player chooses

void BracketDlg::chooseGroup(int64_t group) {
    group_ = group;
    bracket_ = {}; // so that no tap takes one of the former group for this one's
    showRound();
    askForBracket();
}

void BracketDlg::askAgain() {
    const int page = page_; // which the list forgets while it is empty
    chooseGroup(group_);
    page_ = page;
}

void BracketDlg::askForBracket() {
    constexpr Size SIZE = BracketPanel::SIZE;
    contest_.data.sendCheckListPacket(group_);
    contest_.data.sendCheckGamblePacket(); // who has bet may not do so again
    stopWaiting();
    groups_->setVisible(false);
    waiting_ = putProgressWheel(bgSprite(), {PANEL_X + SIZE.width / 2, PANEL_Y + SIZE.height / 2});
    waiting_->onClean([groups = groups_] { groups->setVisible(true); }); // also when nobody answers
}

void BracketDlg::stopWaiting() {
    if (waiting_)
        waiting_->removeFromParent();
}

void BracketDlg::chooseRound(int64_t round) {
    round_ = round;
    page_ = 1;
    showRound();
}

void BracketDlg::look(Node& name, const Contender& player) {
    name_ = &name;
    lookedAt_ = player;
    if (auto known = tips_.find(player); known != tips_.end())
        packAlert::showTip(known->second, name);
    else
        contest_.data.sendCheckInfoPacket(player);
}

// --- What the server tells

void BracketDlg::show(Bracket bracket) {
    stopWaiting();
    bracket_ = std::move(bracket);
    tips_.clear();
    showRound();
}

void BracketDlg::showRound() {
    constexpr float MARKER_X = LEFT + 152;
    for (size_t i = 0; i < rounds_.size(); ++i) {
        const bool isChosen = static_cast<int64_t>(i) + 1 == round_;
        isChosen ? rounds_[i]->select() : rounds_[i]->unselect();
        if (isChosen)
            marker_->setPosition({MARKER_X, rounds_[i]->position().y + rounds_[i]->height() / 2});
    }
    if (panel_)
        panel_->removeFromParent();
    panel_ = engine::make<BracketPanel>(contest_, bracket_, group_, round_, page_,
                                        [this](Node& name, const Contender& player) { look(name, player); });
    bgSprite().put(panel_, {PANEL_X, PANEL_Y});
}

void BracketDlg::showPlayer(const Contender& player, const packData::GoodTipData& tip) {
    tips_[player] = tip;
    const Node* window = engine::topWindow();
    if (name_ && player == lookedAt_ && window && name_->isInside(*window)) // he hasn't gone on to another window
        packAlert::showTip(tip, *name_);
}
