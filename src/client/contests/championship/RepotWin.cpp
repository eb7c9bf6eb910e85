#include "client/contests/championship/RepotWin.h"

#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/championship/Contest.h"
#include "client/contests/championship/ContestTable.h"

class MatchPanel : public ModalWindow {
  public:
    MatchPanel(Contest& contest, const Match& match);

  private:
    void addScore(const Match& match);
    void addFights(const Match& match);
    Ref<Node> replayButton(int64_t report, const std::string& winner, const std::string& loser);

    Contest& contest_;
};

namespace {
constexpr Size WINDOW{700, 440};
constexpr float MARGIN = 30, TABLE_Y = 28, SCORE_Y = 340;
} // namespace

MatchPanel::MatchPanel(Contest& contest, const Match& match)
    : ModalWindow({.title = text("CHAMPIONSHIP_VIEWREPORTS"), .size = WINDOW})
    , contest_(contest) {
    addScore(match);
    addFights(match);
}

void MatchPanel::addScore(const Match& match) {
    constexpr float SCORE_WIDTH = 80;
    const float middle = WINDOW.width / 2, nameWidth = middle - SCORE_WIDTH / 2 - MARGIN;
    putLine(panel(), match.playerA.playerName, {middle - SCORE_WIDTH / 2, SCORE_Y}, nameWidth, FONT_SM_SIZE, ccRYELLOW,
            {1, 0.5F});
    putLine(panel(), std::to_string(match.winNum(true)) + ":" + std::to_string(match.winNum(false)), {middle, SCORE_Y},
            SCORE_WIDTH, FONT_SM_SIZE);
    putLine(panel(), match.playerB.playerName, {middle + SCORE_WIDTH / 2, SCORE_Y}, nameWidth, FONT_SM_SIZE, ccRYELLOW,
            {0, 0.5F});
}

void MatchPanel::addFights(const Match& match) {
    std::vector<ContestTable::Row> rows;
    auto number = [&] { return ContestTable::words(format(text("Championship_ReportRound"), rows.size() + 1)); };
    for (const Match::Fight& fight : match.fights) {
        const std::string& winner = (fight.isWonByA ? match.playerA : match.playerB).playerName;
        const std::string& loser = (fight.isWonByA ? match.playerB : match.playerA).playerName;
        rows.push_back({number(), ContestTable::words(winner), ContestTable::words(text("Championship_ReportWin")),
                        replayButton(fight.reportID, winner, loser)});
    }
    if (rows.size() < Match::MOST_FIGHTS && std::max(match.winNum(true), match.winNum(false)) < Match::WINS)
        rows.push_back({number(), ContestTable::words(text("Championship_OtherPlayerWait"))});
    auto table = engine::make<ContestTable>(
        std::vector<ContestTable::Column>{{"", 160}, {"", 240}, {"", 100}, {"", 140}}, SCORE_Y - TABLE_Y - 30);
    table->show(rows);
    panel().put(table, {MARGIN, TABLE_Y});
}

Ref<Node> MatchPanel::replayButton(int64_t report, const std::string& winner, const std::string& loser) {
    auto button = LButton::create("common/tongyong_upSkin.png", {.caption = text("Championship_View")});
    button->setTapHandler([this, report, result = format(text("Championship_WhoWin"), plain(winner), plain(loser))] {
        contest_.data.sendReportPacket(report);
        contest_.data.setFightResult(result);
    });
    return button;
}

// --- The module

void RepotWin::createWindow(const Match& match) {
    if (shown_)
        shown_->close();
    shown_ = openWindow<MatchPanel>(contest_, match);
}
