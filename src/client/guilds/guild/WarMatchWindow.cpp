#include "client/guilds/guild/WarMatchWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/fight/FightScene.h"
#include "native/Utils.h"

namespace {

// On the field, from its lower left corner.
constexpr Size FIELD{922, 485}, SIDE{225, 465}, ROSTER{215, 390}, PLAYER{215, 30}, FIGHTS{380, 320}, FIGHT{380, 64};
constexpr float SIDE_X[] = {10, 686}, LISTS_Y = 30, FIGHTS_X = 270, HEAD = 43, MARGIN = 6;
constexpr Rect CENTRE{10, 10, 212, 243};

Ref<native::ZQDataList> addList(Node& field, Size view, Size row, Vec2 place) {
    auto list = native::ZQDataList::create(view, row, true);
    list->setDirection(engine::ScrollDirection::Vertical);
    list->setVerticalFillOrder(true);
    field.put(list, place, {.anchor = {{0, 0}}, .z = 1});
    return list;
}

std::string withServer(const std::string& server, const std::string& name) {
    return server.empty() ? name : server + "," + name;
}

} // namespace

WarMatchWindow::WarMatchWindow(std::shared_ptr<const WarMatch> match)
    : ModalWindow({.size = {960, 589}, .closeImage = "ui/common/smallClose_downSkip.png"})
    , match_(std::move(match))
    , wasDecided_(match_->getWinGuildIndex().has_value())
    , field_(panel().put(engine::NineSlice::create("ui/common/sudoku10.png", {20, 20, 64, 64}, FIELD),
                         {panel().width() / 2, 25}, {.anchor = {{0.5F, 0}}})) {
    panel().put(engine::Sprite::create("ui/guild/guildWarFightInfoTitle_background.png"), {panel().width() / 2, 548});
    field_.put(engine::Sprite::create("ui/guild/guildWarVS_background.png"), {FIELD.width / 2, 415});
    for (int side : {0, 1}) {
        field_.put(engine::NineSlice::create("ui/common/sudoku2.png", CENTRE, SIDE), {SIDE_X[side], 10},
                   {.anchor = {{0, 0}}});
        field_.put(engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, {SIDE.width, HEAD}),
                   {SIDE_X[side], 10 + SIDE.height - HEAD}, {.anchor = {{0, 0}}});
        rosters_[side] = addList(field_, ROSTER, PLAYER, {SIDE_X[side] + 5, LISTS_Y});
    }
    field_.put(heads_, {0, 0});
    fights_ = addList(field_, FIGHTS, FIGHT, {FIGHTS_X, LISTS_Y});
    noFights_ = engine::Label::create("", {.size = FONT_SMM_SIZE}, {FIGHTS.width, 0}, engine::Align::Center);
    field_.put(noFights_, {FIELD.width / 2, 200});
}

std::string WarMatchWindow::shortened(const std::string& name) {
    constexpr int LONGEST = 9;
    std::string start = native::Utils::GetSubString(name, LONGEST);
    return start == name ? name : start + "...";
}

void WarMatchWindow::refresh(const WarMatch* told) {
    if (!match_->isKnown())
        return;
    if (!isTold_) // what the bracket knows may be a minute old
        addRosters();
    isTold_ = isTold_ || told == match_.get();
    showHeads();
    strikeThrough();
    addFights();
    noFights_->setText(match_->getFightIDList().empty() ? whyNoFights() : "");
    if (match_->winner() && !std::exchange(wasDecided_, true))
        showMessage(format(text("GUILD_VICTORY_MSG"), plain(match_->winner()->name)));
}

void WarMatchWindow::showHeads() {
    constexpr Color3 GUILD{253, 92, 4};
    heads_->removeAllChildren();
    for (int side : {1, 2}) {
        putLine(*heads_, withServer(match_->getServerName(side), match_->getGuildName(side)),
                {SIDE_X[side - 1] + SIDE.width / 2, 10 + SIDE.height - HEAD / 2}, SIDE.width - 2 * MARGIN, FONT_SM_SIZE,
                GUILD);
        addStars(side);
    }
}

void WarMatchWindow::addRosters() {
    constexpr Color3 POWER{8, 175, 32};
    for (int side : {1, 2}) {
        rosters_[side - 1]->removeAll();
        rows_[side - 1].clear();
        for (const WarMatch::Player& player : match_->getSortedPlayerList(side)) {
            auto row = native::ZQDataListItem::create();
            row->setContentSize(PLAYER);
            row->put(nameOf(player), {MARGIN, PLAYER.height / 2}, {.anchor = {{0, 0.5F}}});
            putLine(*row, text("GUILD_FIGHTING_CAPACITY") + std::to_string(player.fightingCapacity),
                    {PLAYER.width - MARGIN, PLAYER.height / 2}, 100, FONT_SMMM_SIZE, POWER, {1, 0.5F});
            rosters_[side - 1]->addDataItem(row);
            rows_[side - 1].push_back({.player = player.id, .node = row});
        }
        rosters_[side - 1]->reloadData();
    }
}

void WarMatchWindow::addStars(int64_t side) {
    constexpr int64_t STARS_OF_A_PLAYER = 3;
    constexpr float X[] = {340, 582};
    if (!match_->getTotalStar(side))
        return;
    int64_t most = STARS_OF_A_PLAYER * std::ssize(match_->getSortedPlayerList(side));
    auto line = Node::create();
    float x = 0;
    auto add = [&](const auto& part) {
        Rect box = line->put(part, {x, 0}, {.anchor = {{0, 0.5F}}}).boxInParent();
        x = box.x + box.width;
    };
    add(engine::Label::create(format(text("GuildGVG_Battle_StarNum_Label"), *match_->getTotalStar(side), most),
                              {.size = FONT_SMM_SIZE}));
    auto star = engine::Sprite::create("ui/crossServerGVG/star.png");
    star->setScale(0.35F);
    add(star);
    add(engine::Label::create(")", {.size = FONT_SMM_SIZE}));
    heads_->put(line, {X[side - 1] - x / 2, 385});
}

void WarMatchWindow::strikeThrough() {
    for (int side : {1, 2})
        for (const WarMatch::Player& player : match_->getSortedPlayerList(side)) {
            auto row = std::ranges::find(rows_[side - 1], player.id, &Row::player);
            if (player.isSurvival || row == rows_[side - 1].end() || std::exchange(row->isStruck, true))
                continue;
            row->node->put(engine::Sprite::create("ui/guild/deleteLine_background.png"),
                           {PLAYER.width / 2, PLAYER.height / 2}, {.z = 1});
        }
}

void WarMatchWindow::addFights() {
    constexpr float BUTTON_SCALE = 0.8F, STORY_WIDTH = 264, STORY = 8.5F;
    const auto& fights = match_->getFightIDList();
    if (fights.size() == fights_->items().size())
        return;
    for (size_t i = fights_->items().size(); i < fights.size(); ++i) {
        auto row = native::ZQDataListItem::create();
        row->setContentSize(FIGHT);
        auto story = HyperLable::create(wrapped(storyOf(*match_->getFightInfo(fights[i])), STORY_WIDTH, STORY), STORY);
        story->setScale(std::min(1.F, FIGHT.height / story->height()));
        row->put(story, {MARGIN, FIGHT.height / 2}, {.anchor = {{0, 0.5F}}});
        auto play = LButton::create("ui/common/tongyong_upSkin.png", "ui/common/tongyong_downSkin.png", {},
                                    text("battlehistorywindowtitle"));
        play->setScale(BUTTON_SCALE);
        play->setTapHandler([this, id = fights[i]] { replay(id); });
        row->put(play, {FIGHT.width - play->width() * BUTTON_SCALE - MARGIN,
                        (FIGHT.height - play->height() * BUTTON_SCALE) / 2});
        fights_->addDataItem(row);
    }
    fights_->reloadData();
}

void WarMatchWindow::replay(const std::string& fightId) {
    FightScene::pushScene({}, askReplay(fightId));
    FightScene::setResultDlgCallBack(Node::create(), [](const FightScene::Outcome&) { FightScene::onLeave(); });
}
