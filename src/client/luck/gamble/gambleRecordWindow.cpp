#include "client/luck/gamble/gambleRecordWindow.h"

#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/ui/UiHyperLable.h"
#include "base/ui/UiLabel.h"
#include "client/luck/gamble/gambleData.h"
#include "client/luck/gamble/packetIds.h"
#include "client/people/playerView/PlayerPopupMenu.h"
#include "native/ZQDataList.h"

namespace {

constexpr Size LIST{720, 390}, ROW{LIST.width, 44};
constexpr float LEFT = 35, BOTTOM = 36, GAP = 14;

void addLine(Node& row, const std::string& words, float x) {
    auto line = HyperLable::create(words);
    line->setScale(std::min(1.0F, (ROW.width - x) / line->width()));
    row.put(line, {x, ROW.height / 2}, {.anchor = {{0, 0.5F}}});
}

template <typename Records, typename Fill>
Ref<ModalWindow> showGambleRecordWindow(const std::string& title, const Records& records, Fill fill) {
    auto window = ModalWindow::open({.title = title});
    auto list = native::ZQDataList::create(LIST, ROW, false);
    list->setVerticalFillOrder(true);
    for (const auto& record : records) {
        auto row = native::ZQDataListItem::create();
        row->setContentSize(ROW);
        fill(*row, record, window->panel());
        list->addDataItem(row);
    }
    window->panel().put(list, {LEFT, BOTTOM}, {.anchor = {{0, 0}}});
    list->reloadData();
    if (records.empty())
        putLine(window->panel(), text("GAMBLE_NO_BETS"), {LEFT + LIST.width / 2, BOTTOM + LIST.height / 2}, LIST.width);
    return window;
}

} // namespace

namespace gambleRecordWindow {

void showMyBetRecord() {
    auto window =
        showGambleRecordWindow(text("GAMBLE_MY_BET_INFO_TIP"), gambleData::getMyBetInfo(),
                               [](Node& row, const gambleData::GambleMyBetRecord& bet, Node&) {
                                   addLine(row,
                                           format(text("GAMBLE_MY_BET_RECORD_TEMPLATE"), plain(bet.betTime),
                                                  bet.betLongBi, bet.betGold, bet.rewardLongBi, bet.rewardGold),
                                           0);
                               });
    // The list comes after the roulette has opened, and after each draw.
    readWhileShown(*window, NetPacketID::PID_GAMBLE_MY_BET_INFO, [window = window.get()](BuffPacket& packet) {
        gambleData::receiveMyBetInfoBetInfo(packet);
        window->close();
        showMyBetRecord();
    });
}

void showOtherPlayerBetRecord() {
    showGambleRecordWindow(text("GAMBLE_BET_INFO"), gambleData::getOtherPlayerBetInfo(),
                           [](Node& row, const gambleData::GambleOtherBetRecord& bet, Node& panel) {
                               FontRecord font = m_Font.Link;
                               font.size = FONT_SMM_SIZE;
                               auto name = UiLabel::labelWithLink(bet.playerName, font);
                               name->onTap([&panel, name = name.get(), id = bet.playerID, who = bet.playerName] {
                                   const Vec2 point = panel.fromScreen(name->toScreen().apply({name->width(), 0}));
                                   PlayerPopupMenu::showPlayerPopupMenu(id, who, panel, point, true);
                               });
                               row.put(name, {0, ROW.height / 2}, {.anchor = {{0, 0.5F}}});
                               addLine(row,
                                       format(text("GAMBLE_OTHER_PLAYER_BET_RECORD_TEMPLATE"), bet.longBi, bet.gold),
                                       name->width() + GAP);
                           });
}

} // namespace gambleRecordWindow
