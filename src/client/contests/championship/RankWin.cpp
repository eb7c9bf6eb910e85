#include "client/contests/championship/RankWin.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/championship/Contest.h"
#include "client/contests/championship/ContestTable.h"
#include "client/people/playerView/selectTip.h"

namespace {

std::string priceText(int64_t price) {
    constexpr int64_t THOUSAND = 1000, MILLION = 1'000'000;
    if (price > MILLION)
        return FormatValue(static_cast<double>(price) / MILLION).text() + "M";
    if (price > THOUSAND)
        return FormatValue(static_cast<double>(price) / THOUSAND).text() + "K";
    return std::to_string(price);
}

} // namespace

class RankPanel : public ModalWindow {
  public:
    explicit RankPanel(Contest& contest);
    void showPlayers(const std::vector<RankedPlayer>& players);

  private:
    ContestTable::Row rowOf(size_t place, const RankedPlayer& player);
    Ref<Node> linkTo(const RankedPlayer& player);

    Contest& contest_;
    Ref<ContestTable> table_ = engine::make<ContestTable>(
        std::vector<ContestTable::Column>{
            {"", 80}, {text("Championship_Player"), 350}, {text("Championship_Status"), 300}},
        410.0F);
};

RankPanel::RankPanel(Contest& contest)
    : ModalWindow({.title = text("Championship_RankTitel")})
    , contest_(contest) {
    panel().put(table_, {30, 26});
}

void RankPanel::showPlayers(const std::vector<RankedPlayer>& players) {
    std::vector<ContestTable::Row> rows;
    for (const RankedPlayer& player : players)
        rows.push_back(rowOf(rows.size() + 1, player));
    table_->show(rows);
}

ContestTable::Row RankPanel::rowOf(size_t place, const RankedPlayer& player) {
    const auto price = ContestTable::words(priceText(player.price));
    if (contest_.terms.isBetweenServers)
        return {nullptr, HyperLable::create(format(text("Championship_PlayerNum"), place, plain(player.playerName))),
                price};
    return {ContestTable::words(std::to_string(place)), linkTo(player), price};
}

// Who goes on to the other from here leaves the championship.
Ref<Node> RankPanel::linkTo(const RankedPlayer& player) {
    auto link = ContestTable::link(player.playerName, ccRYELLOW);
    link->onTap([&contest = contest_, link = link.get(), id = player.playerID.handle, name = player.playerName] {
        auto leave = [&contest] {
            contest.rankWin.closeWindow();
            contest.scene.popScene();
        };
        if (id != playerInfo::getPlayerID())
            selectTip::createTip(*link, id, name, leave, true);
    });
    return link;
}

// --- The module

void RankWin::createWindow() {
    shown_ = openWindow<RankPanel>(contest_);
    askWhile(
        *shown_, [this] { contest_.data.sendCheckRankPacket(); }, contest_.terms.server());
}

void RankWin::closeWindow() {
    if (shown_)
        shown_->close();
}

void RankWin::updateView(const std::vector<RankedPlayer>& players) {
    if (shown_)
        shown_->showPlayers(players);
}
