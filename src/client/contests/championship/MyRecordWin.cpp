#include "client/contests/championship/MyRecordWin.h"

#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/championship/Contest.h"
#include "client/contests/championship/ContestTable.h"
#include "client/contests/championship/OwnRecord.h"

constexpr Color3 LOST{255, 80, 80}; // a red that can be read on wood

class RecordPanel : public ModalWindow {
  public:
    explicit RecordPanel(Contest& contest);
    void showMatches(const OwnRecord& record, const std::vector<OwnMatch>& matches);
    void showSummary(const std::string& summary) { summary_->setText(summary); }

  private:
    Ref<Node> replayLink(const OwnMatch& match, Color3 color);

    Contest& contest_;
    Ref<ContestTable> table_ =
        engine::make<ContestTable>(std::vector<ContestTable::Column>{{text("CHAMPIONSHIP_ROUND"), 220},
                                                                     {text("CHAMPIONSHIP_OPPONENT"), 250},
                                                                     {text("CHAMPIONSHIP_SCORES"), 110},
                                                                     {text("CHAMPIONSHIP_VIEWREPORTS"), 150}},
                                   370.0F);
    Ref<HyperLable> summary_ = HyperLable::create(text("Championship_NoJoinGame"));
};

RecordPanel::RecordPanel(Contest& contest)
    : ModalWindow({.title = text("Championship_MyRecordTitel")})
    , contest_(contest) {
    panel().put(table_, {30, 66});
    panel().put(summary_, {panel().width() / 2, 42}, {.anchor = {{0.5F, 0.5F}}});
}

void RecordPanel::showMatches(const OwnRecord& record, const std::vector<OwnMatch>& matches) {
    std::vector<ContestTable::Row> rows;
    for (const OwnMatch& match : matches) {
        const Color3 color = match.isWon ? ccGREEN : LOST;
        rows.push_back(
            {ContestTable::words(record.names()[rows.size()]), ContestTable::words(match.opponent.playerName),
             ContestTable::words(match.isWon ? text("Championship_ZeroOne") : text("Championship_OneZero"), color),
             replayLink(match, color)});
    }
    table_->show(rows);
}

Ref<Node> RecordPanel::replayLink(const OwnMatch& match, Color3 color) {
    const std::string opponent = plain(match.opponent.playerName);
    const std::string& you = text("Championship_You");
    const std::string result = format(text("Championship_WhoWin"), match.isWon ? you : opponent, //
                                      match.isWon ? opponent : you);
    auto link = ContestTable::link(match.isWon ? text("Championship_Win") : text("Championship_Lost"), color);
    link->onTap([this, report = match.reportID, result] {
        contest_.data.sendReportPacket(report);
        contest_.data.setFightResult(result);
    });
    return link;
}

// --- The module

void MyRecordWin::createWindow() {
    shown_ = openWindow<RecordPanel>(contest_);
    askWhile(
        *shown_, [this] { contest_.data.sendMyRecordPacket(); }, contest_.terms.server());
}

void MyRecordWin::updateView(const OwnStanding& standing, const std::vector<OwnMatch>& matches) {
    if (!shown_)
        return;
    CCLog("[championship] record: stage %d, round %d, %d left, phase %d", standing.gameType, standing.round,
          standing.remainNum, contest_.controller.getPhase());
    const OwnRecord record(contest_, matches);
    shown_->showMatches(record, matches);
    shown_->showSummary(record.summary(standing));
}
