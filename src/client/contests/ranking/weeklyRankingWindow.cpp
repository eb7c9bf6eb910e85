#include "client/contests/ranking/weeklyRankingWindow.h"

#include "base/common/GameString.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/ui/UiLabel.h"
#include "client/contests/ranking/RankingRequestHandler.h"
#include "client/contests/ranking/packetIds.h"
#include "client/contests/ranking/rankingData.h"
#include "client/journeys/instance/instanceData.h"
#include "client/people/playerView/PlayerPopupMenu.h"

namespace {

constexpr int64_t PLACES = 5;
constexpr float COLUMNS[] = {110, 330, 610}; // rank, player and value
constexpr Size TABLE{730, 288};
constexpr float ROW_HEIGHT = 46;
constexpr Vec2 TABLE_PLACE{30, 118};
constexpr float TITLE_Y = 474, MINE_Y = 432, TIP_Y = 66;

struct Kind {
    std::string title, icon; // pictures
    std::string mine, value, name;
};
Kind kindOf(int64_t ranking) {
    if (ranking == rankingData::Gold)
        return {"weeklyGoldRankingTitle", "goldRankingSmallIcon", text("WEEKLY_RANKING_MY_GOLD_TIP"),
                text("RankWin_JinBiLeiJi"), text("WEEKLY_RANKING_GOLD_RANKING")};
    if (ranking == rankingData::Stage)
        return {"weeklyStageRaningTitle", "stageRankingSmallIcon", text("WEEKLY_RANKING_MY_STAGE_TIP"),
                text("RankWin_FuBenJinDu"), text("WEEKLY_RANKING_STAGE_RANKING")};
    return {"weeklyReputationRankingTitle", "reputationRankingSmallIcon", text("WEEKLY_RANKING_MY_REPUTATION_TIP"),
            text("RankWin_ShengWangLeiJi"), text("WEEKLY_RANKING_REPUTATION_RANKING")};
}
Ref<engine::Sprite> pictureOf(const std::string& name) {
    return engine::Sprite::create("ui/weeklyRanking/" + name + ".png");
}

// Progress is told by the instance that somebody has reached.
std::string shownValue(int64_t ranking, int64_t value) {
    const auto* instance = ranking == rankingData::Stage ? instanceData::getInstanceInfo(value) : nullptr;
    return instance ? instance->subName : std::to_string(value);
}

class WeeklyRanking : public ModalWindow {
  public:
    explicit WeeklyRanking(int64_t ranking);

  private:
    void addTable(const std::string& valueHead);
    void receiveRankingInfo(BuffPacket& packet);
    void addRow(Node& rows, int64_t rank, int64_t playerId, const std::string& name, const std::string& value);

    Ref<Node> table_, rows_ = Node::create();
    engine::Label* mine_ = nullptr;
};

WeeklyRanking::WeeklyRanking(int64_t ranking)
    : ModalWindow() {
    const Kind kind = kindOf(ranking);
    panel().put(pictureOf(kind.title), {panel().width() / 2, TITLE_Y});
    auto icon = pictureOf(kind.icon);
    panel().put(icon, {TABLE_PLACE.x, MINE_Y}, {.anchor = {{0, 0.5F}}});
    auto& caption = putLine(panel(), kind.mine, {TABLE_PLACE.x + icon->width() + 8, MINE_Y}, 380, FONT_SMM_SIZE,
                            ccLYELLOW, {0, 0.5F});
    mine_ = &putLine(panel(), "", caption.position() + Vec2{caption.width() * caption.scale() + 8, 0}, 280,
                     FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    addTable(kind.value);
    panel().put(engine::Label::create(format(text("WEEKLY_RANKING_TIP"), kind.name, kind.name), {.size = FONT_SMM_SIZE},
                                      {TABLE.width, 0}, engine::Align::Center),
                {panel().width() / 2, TIP_Y});
    readWhile(*this, NetPacketID::PID_RANKING_QUERY_RANKING_INFO_ID,
              [this](BuffPacket& packet) { receiveRankingInfo(packet); });
    askWhile(*this, [ranking] { RankingRequestHandler::SendQueryRankingPacket(ranking, 1, PLACES); });
}

void WeeklyRanking::addTable(const std::string& valueHead) {
    table_ = engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, TABLE);
    panel().put(table_, TABLE_PLACE, {.anchor = {{0, 0}}});
    const std::string heads[] = {text("RankWin_PaiMing"), text("RankWin_WanJia"), valueHead};
    for (size_t i = 0; i < std::size(heads); ++i)
        putLine(*table_, heads[i], {COLUMNS[i], TABLE.height - ROW_HEIGHT / 2}, 200, FONT_SMM_SIZE, ccLYELLOW);
    table_->addChild(rows_);
}

void WeeklyRanking::receiveRankingInfo(BuffPacket& packet) {
    const rankingData::Ranking ranking = rankingData::readRanking(packet);
    auto rows = Node::create();
    for (const auto& player : ranking.players)
        if (rows->children().size() < PLACES)
            addRow(*rows, player.rank, player.playerId, player.playerName, shownValue(ranking.id, player.value));
    mine_->setText(shownValue(ranking.id, ranking.ownValue));
    rows_->removeFromParent();
    table_->addChild(rows_ = rows);
}

void WeeklyRanking::addRow(Node& rows, int64_t rank, int64_t playerId, const std::string& name,
                           const std::string& value) {
    auto row = Node::create();
    putLine(*row, std::to_string(rank), {COLUMNS[0], 0}, 120);
    FontRecord font = m_Font.Link;
    font.size = FONT_SMM_SIZE;
    auto link = UiLabel::labelWithLink(name, font);
    link->onTap([this, playerId, name, link = link.get()] {
        const Vec2 point = panel().fromScreen(link->toScreen().apply({link->width(), 0}));
        PlayerPopupMenu::showPlayerPopupMenu(playerId, name, panel(), point);
    });
    row->put(link, {COLUMNS[1], 0}, {.anchor = {{0.5F, 0.5F}}});
    putLine(*row, value, {COLUMNS[2], 0}, 230);
    rows.put(row, {0, TABLE.height - ROW_HEIGHT * (static_cast<float>(rows.children().size()) + 1.5F)});
}

} // namespace

namespace weeklyRankingWindow {

void showWeeklyRankingWindow() {
    openWindow<WeeklyRanking>(rankingData::getActiveWeeklyRankingID().value_or(rankingData::Reputation));
}

} // namespace weeklyRankingWindow
