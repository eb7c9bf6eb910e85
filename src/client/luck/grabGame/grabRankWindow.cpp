#include "client/luck/grabGame/grabRankWindow.h"

#include "base/common/GameString.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/ui/UiLabel.h"
#include "client/contests/ranking/RankingRequestHandler.h"
#include "client/contests/ranking/packetIds.h"
#include "client/contests/ranking/rankingData.h"
#include "client/luck/grabGame/grabPanel.h"
#include "client/people/playerView/selectTip.h"
#include "native/ZQDataList.h"

namespace {

constexpr int64_t PLACES = 20;
constexpr Size LIST{560, 390}, ROW{LIST.width, 39};
constexpr Vec2 LIST_PLACE{40, 34};
constexpr float COLUMNS[] = {70, 270, 480}; // rank, player and score

class RankWindow : public GrabPanel {
  public:
    RankWindow();

  private:
    void rankDataReceive(BuffPacket& packet);

    Ref<native::ZQDataList> list_ = native::ZQDataList::create(LIST, ROW, false);
};

RankWindow::RankWindow()
    : GrabPanel("scoreRankingsprite.png") {
    constexpr float HEAD = LIST_PLACE.y + LIST.height + 24;
    const std::string heads[] = {text("grab_Lable008"), text("grab_Lable009"), text("grab_Lable010")};
    for (size_t i = 0; i < std::size(heads); ++i)
        putLine(panel(), heads[i], {LIST_PLACE.x + COLUMNS[i], HEAD}, 160, FONT_SMM_SIZE, ccLYELLOW);
    list_->setVerticalFillOrder(true);
    panel().put(list_, LIST_PLACE, {.anchor = {{0, 0}}});
    readWhile(*this, NetPacketID::PID_RANKING_QUERY_RANKING_INFO_ID,
              [this](BuffPacket& packet) { rankDataReceive(packet); });
    askWhile(*this, [] { RankingRequestHandler::SendQueryRankingPacket(rankingData::GiftCatching, 1, PLACES); });
}

Ref<Node> rowOf(const rankingData::Ranked& player) {
    auto row = native::ZQDataListItem::create();
    row->setContentSize(ROW);
    const float middle = ROW.height / 2;
    putLine(*row, std::to_string(player.rank), {COLUMNS[0], middle}, 100);
    FontRecord font = m_Font.Link;
    font.size = FONT_SMM_SIZE;
    auto name = UiLabel::labelWithLink(player.playerName, font);
    name->onTap([name = name.get(), player] { selectTip::createTip(*name, player.playerId, player.playerName); });
    row->put(name, {COLUMNS[1], middle}, {.anchor = {{0.5F, 0.5F}}});
    putLine(*row, std::to_string(player.value), {COLUMNS[2], middle}, 140);
    return row;
}

void RankWindow::rankDataReceive(BuffPacket& packet) {
    const rankingData::Ranking ranking = rankingData::readRanking(packet);
    if (ranking.id != rankingData::GiftCatching)
        return;
    list_->removeAll();
    for (const auto& player : ranking.players)
        list_->addDataItem(rowOf(player));
    list_->reloadData();
}

} // namespace

void grabRankWindow::pushScene() { openWindow<RankWindow>(); }
