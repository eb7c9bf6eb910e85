#include "client/contests/championship/MyGambleWin.h"

#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/championship/Contest.h"
#include "client/contests/championship/ContestTable.h"

class BetsPanel : public ModalWindow {
  public:
    explicit BetsPanel(Contest& contest);
    void showBets(const std::vector<PastBet>& bets);

  private:
    std::string roundOf(const PastBet& bet) const;
    std::string sumOf(const std::vector<PastBet>& bets) const;

    Contest& contest_;
    Ref<ContestTable> table_ = engine::make<ContestTable>(
        std::vector<ContestTable::Column>{{text("CHAMPIONSHIP_ROUND"), 260}, {text("Championship_Detail"), 470}},
        370.0F);
    Ref<HyperLable> sum_ = HyperLable::create();
};

namespace {

// Who loses gets half of the stake back.
double lossOf(const PastBet& bet) { return static_cast<double>(bet.moneyNum) / 2; }

std::string detailOf(const PastBet& bet) {
    const std::string name = plain(bet.playerName);
    switch (bet.resultID) {
    case PastBet::Won:
        return format(text("Championship_GameWin"), name, bet.moneyNum, bet.moneyNum);
    case PastBet::Lost:
        return format(text("Championship_GameLost"), name, bet.moneyNum, lossOf(bet));
    case PastBet::Undecided:
        return format(text("Championship_GameWait"), name, bet.moneyNum);
    default:
        return "";
    }
}

} // namespace

BetsPanel::BetsPanel(Contest& contest)
    : ModalWindow({.title = text("Championship_MyGambleTitel")})
    , contest_(contest) {
    panel().put(table_, {30, 66});
    panel().put(sum_, {panel().width() / 2, 42}, {.anchor = {{0.5F, 0.5F}}});
}

void BetsPanel::showBets(const std::vector<PastBet>& bets) {
    std::vector<ContestTable::Row> rows;
    for (const PastBet& bet : bets)
        rows.push_back({ContestTable::words(roundOf(bet)), HyperLable::create(detailOf(bet))});
    table_->show(rows, text("Championship_noBets"));
    sum_->setText(sumOf(bets));
}

std::string BetsPanel::roundOf(const PastBet& bet) const {
    const std::string& group = contest_.terms.isBetweenServers ? text("CrossServerCS_Lv", bet.gameType)
                               : bet.gameType == 0             ? text("Championship_GoldList")
                                                               : text("Championship_SliverList");
    return group + ", " + text("Championship_GameRound", bet.round + 1);
}

// One server tells the stakes of lost bets, the other championship what was lost of them.
std::string BetsPanel::sumOf(const std::vector<PastBet>& bets) const {
    int64_t staked = 0;
    double lost = 0;
    for (const PastBet& bet : bets) {
        staked += bet.moneyNum;
        if (bet.resultID == PastBet::Lost)
            lost += contest_.terms.isBetweenServers ? lossOf(bet) : static_cast<double>(bet.moneyNum);
    }
    return format(text("Championship_HasedGambleDetail"), bets.size(), staked, lost);
}

// --- The module

void MyGambleWin::createWindow() {
    shown_ = openWindow<BetsPanel>(contest_);
    askWhile(
        *shown_, [this] { contest_.data.sendCheckGamblePacket(); }, contest_.terms.server());
}

void MyGambleWin::updateView(const std::vector<PastBet>& bets) {
    if (shown_)
        shown_->showBets(bets);
}
