#include "client/contests/championship/BracketPanel.h"

#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/lib/libAnimation.h"
#include "base/staticData/characterTables.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/championship/Contest.h"

namespace {

constexpr Size ROW{BracketPanel::SIZE.width, 84};
constexpr float MARK_FROM_EDGE = 40, NAME_FROM_EDGE = 190, NAME_WIDTH = 230;
constexpr float CARD_FROM_MIDDLE = 230;

} // namespace

BracketPanel::BracketPanel(Contest& contest, const Bracket& bracket, int64_t group, int64_t round, int& page, Look look)
    : contest_(contest)
    , bracket_(bracket)
    , group_(group)
    , look_(std::move(look)) {
    setContentSize(SIZE);
    setAnchor(0, 0);
    if (round == Bracket::FINAL)
        addFinal();
    else
        addPairs(round, page);
}

// --- The rounds before the final

void BracketPanel::addPairs(int64_t round, int& page) {
    auto list = native::ZQDataList::create(SIZE, ROW, true);
    list->setVerticalFillOrder(true);
    for (const ContestPair& pair : bracket_.pairsOf(round))
        list->addDataItem(pairRow(pair));
    list->openAt(page);
    list->onPage([&page](int shown) { page = shown; });
    list->reloadData();
    addChild(list);
}

Ref<Node> BracketPanel::pairRow(const ContestPair& pair) {
    constexpr float GAP = 6;
    auto row = native::ZQDataListItem::create();
    row->setContentSize(ROW);
    const float middle = ROW.height / 2;
    row->put(engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, {ROW.width, ROW.height - GAP}),
             {ROW.width / 2, middle});
    addName(*row, pair.playerA, {NAME_FROM_EDGE, middle});
    addName(*row, pair.playerB, {ROW.width - NAME_FROM_EDGE, middle});
    if (pair.round < contest_.controller.getPhase())
        addVictory(*row, pair);
    addButton(*row, pair, {ROW.width / 2, middle});
    return row;
}

void BracketPanel::addVictory(Node& row, const ContestPair& pair) {
    const Contestant &a = pair.playerA, &b = pair.playerB;
    const bool isAs = !b.isPresent() || (a.isPresent() && bracket_.getPlayWinRecord(a.playerName, pair.round + 1));
    row.put(engine::Sprite::create("ui/championship/victory.png"),
            {isAs ? MARK_FROM_EDGE : ROW.width - MARK_FROM_EDGE, ROW.height / 2});
}

// --- The final

void BracketPanel::addFinal() {
    auto ground = engine::Sprite::create("ui/championship/final_background.png");
    put(ground, {SIZE.width / 2, SIZE.height / 2});
    addFinalist(bracket_.finalistA, SIZE.width / 2 - CARD_FROM_MIDDLE);
    addFinalist(bracket_.finalistB, SIZE.width / 2 + CARD_FROM_MIDDLE);
    addButton(*this, {bracket_.finalistA, bracket_.finalistB, Bracket::FINAL, 1}, {SIZE.width / 2, 60});
}

void BracketPanel::addFinalist(const Contestant& player, float x) {
    constexpr float BADGE_Y = 376, RANK_Y = 330, LEVEL_Y = 300, FEET_Y = 90, NAME_Y = 40;
    constexpr float WIDTH = 260, LARGE = 1.6F;
    if (!player.isPresent())
        return;
    if (const auto* role = commonData::getRoleInfo(player.templateID))
        put(libAnimation::createAvatar(role->imageId), {x, FEET_Y}).setScale(LARGE);
    if (!contest_.terms.isBetweenServers)
        putLine(*this, format(text("Championship_RankSW"), player.shengwang), {x, RANK_Y}, WIDTH);
    putLine(*this, format(text("Championship_RankOnly"), player.lv), {x, LEVEL_Y}, WIDTH);
    addName(*this, player, {x, NAME_Y});
    if (bracket_.champion.isPresent())
        put(engine::Sprite::create(player.playerID == bracket_.champion.playerID ? "ui/championship/champion.png"
                                                                                 : "ui/championship/runnerUp.png"),
            {x, BADGE_Y});
}

// --- What both have

void BracketPanel::addName(Node& to, const Contestant& player, Vec2 place) {
    if (!player.isPresent())
        return;
    auto label = engine::Label::create(player.playerName, {.size = FONT_SMM_SIZE});
    label->setColor(ccRYELLOW);
    auto name = engine::MenuItem::ofLabel(label);
    name->setScale(std::min(1.0F, NAME_WIDTH / std::max(1.0F, name->width())));
    name->onTap([this, name = name.get(), id = player.playerID] { look_(*name, id); });
    to.put(name, place);
}

// The player bets once in a round, and before it is fought.
void BracketPanel::addButton(Node& to, const ContestPair& pair, Vec2 place) {
    if (!pair.playerA.isPresent() || !pair.playerB.isPresent())
        return;
    const ContestData& data = contest_.data;
    const bool isBetTime = pair.round == Bracket::FINAL || (data.isNowRound(pair.round) && !data.getOnGame());
    Ref<LButton> button = data.getCanGamble(pair.round)       ? betButton(pair)
                          : data.getGambleInfo() && isBetTime ? placedBetButton(pair)
                                                              : reportButton(pair);
    if (button)
        to.put(button, {place.x - button->width() / 2, place.y - button->height() / 2});
}

Ref<LButton> BracketPanel::betButton(const ContestPair& pair) {
    auto button = LButton::create("common/tongyong_1062.png", {.caption = text("Championship_Gamble")});
    button->setTapHandler([this, index = pair.group - 1] {
        contest_.gambleWin.setParam(group_, index);
        contest_.gambleWin.createWindow();
    });
    return button;
}

Ref<LButton> BracketPanel::placedBetButton(const ContestPair& pair) {
    const ContestBet& bet = *contest_.data.getGambleInfo();
    if (bet.playerID != pair.playerA.playerID && bet.playerID != pair.playerB.playerID)
        return nullptr;
    auto button = LButton::create("common/tongyong_1062.png", {.caption = text("Championship_Gambled")});
    button->setTapHandler(
        [bet] { showMessage(format(text("Championship_RecordGambleWho"), plain(bet.playerName), bet.moneyNum)); });
    return button;
}

Ref<LButton> BracketPanel::reportButton(const ContestPair& pair) {
    auto button = LButton::create("common/tongyong_upSkin.png", {.caption = text("CHAMPIONSHIP_VIEWREPORTS")});
    button->setTapHandler([this, round = pair.round - 1, index = pair.group - 1] {
        contest_.data.sendCheckNodePacket(group_, round, index);
    });
    return button;
}
