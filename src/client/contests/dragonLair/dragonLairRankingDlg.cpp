#include "client/contests/dragonLair/dragonLairRankingDlg.h"

#include "base/common/GameString.h"
#include "base/kit/modalWindow.h"
#include "base/kit/readWhile.h"
#include "client/contests/championship/ContestTable.h"
#include "client/contests/dragonLair/dragonLairData.h"
#include "client/contests/dragonLair/dragonLairPackData.h"
#include "client/contests/dragonLair/dragonLairScene.h"
#include "client/contests/dragonLair/packetIds.h"
#include "client/people/playerView/playerLink.h"

namespace dragonLairRankingDlg {

namespace {

Weak<ModalWindow> open;

void leave() {
    rankingToClose();
    dragonLairScene::btnClosed();
}

void show(ContestTable& table) {
    using ContestTable = ::ContestTable;
    std::vector<ContestTable::Row> rows;
    for (const auto& climber : dragonLairData::getRankingArr())
        rows.push_back({playerLink(climber.playerID, climber.playerName,
                                   ccf(FONT_NAME, FONT_SMM_SIZE, ccRYELLOW, {}, true), leave, true),
                        ContestTable::words(std::to_string(climber.level)),
                        ContestTable::words(dragonLairData::getLairTypeName(climber.item)),
                        ContestTable::words(std::to_string(dragonLairData::placeInLair(climber.item)))});
    table.show(rows);
}

} // namespace

void openRankingDlg() {
    rankingToClose();
    auto window = ModalWindow::open();
    open = window;
    Node& panel = window->panel();
    panel.put(engine::Sprite::create("ui/dragonLair/ranking.png"), {panel.width() / 2, panel.height() - 42});
    auto table = engine::make<ContestTable>(std::vector<ContestTable::Column>{{text("NEW_DRAGON_RANKINGID"), 270},
                                                                              {text("IDS_LEVEL_LABEL"), 110},
                                                                              {text("NEW_DRAGON_CUSTOMSPASS"), 230},
                                                                              {text("NEW_DRAGON_FLOOR"), 110}},
                                            410.0F);
    panel.put(table, {35, 30});
    show(*table);
    // The list may still be on its way.
    readWhile(*window, NetPacketID::PID_DRAGON_RANKINMG, [table = table.get()](BuffPacket& packet) {
        dragonLairPackData::receiveDragonRanking(packet);
        show(*table);
    });
}

void rankingToClose() {
    if (open)
        open->close();
}

} // namespace dragonLairRankingDlg
