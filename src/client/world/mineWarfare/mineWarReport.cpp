#include "client/world/mineWarfare/mineWarReport.h"

#include "base/UiFrame/LMail.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/timeAgo.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/world/mineWarfare/MineWarHandler.h"
#include "client/world/mineWarfare/mineWarPackData.h"
#include "client/world/mineWarfare/mineWarScene.h"
#include "client/world/mineWarfare/packetIds.h"
#include "native/ZQDataList.h"

using mineWarData::Fight;

namespace {

constexpr Size VIEW{730, 410};
constexpr Vec2 LIST{30, 26};
constexpr float ROW_GAP = 14;

std::string ago(const Fight& fight) {
    return timeAgo(ServerTime::getServerTime() - fight.time, text("Arena_RightNow")) + ": ";
}

std::string attackOf(const Fight& fight, const std::string& challenger) {
    return challenger +
           (fight.isPlunder ? text("MineWar_Plunder_Property_Label") : text("MineWar_Occupy_Property_Label"));
}

std::string outcomeFor(int64_t playerID, const Fight& fight) {
    return fight.winnerID == playerID ? "<font color='#0FB705'>" + text("MineWar_AcquireWin_Label") + "</font>"
                                      : "<font color='#FF0000'>" + text("MineWar_AcquireFailure_Label") + "</font>";
}

std::string wordsOf(const Fight& fight) {
    const int64_t playerID = playerInfo::getPlayerID();
    const auto named = [](const std::string& name) { return "<font color='#DDA44A'>" + plain(name) + "</font>"; };
    if (fight.challengerID == playerID)
        return ago(fight) + (fight.isPlunder ? text("MineWar_YouPlunder_Label") : text("MineWar_YouOccupy_Label")) +
               named(fight.holderName) + ". " + outcomeFor(playerID, fight);
    std::string words = ago(fight) + attackOf(fight, named(fight.challengerName)) + outcomeFor(playerID, fight);
    if (fight.winnerID != playerID)
        words += "\n" + format(text("MineWar_LossCoin_Label"), fight.coins);
    return words;
}

// The record's left side is whoever attacked, so that it doesn't say whether the player has won.
void replay(const Fight& fight) {
    MineWarHandler::sendReplayPack(fight.reportID);
    FightScene::pushScene({}, mineWarScene::BATTLEGROUND);
    FightScene::setResultDlgCallBack(
        [isWon = fight.winnerID == playerInfo::getPlayerID()](FightResultDlg& dialog, const FightScene::Outcome&) {
            isWon ? dialog.showWinPvp() : dialog.showLose("", {.withAdvice = true});
        });
}

Ref<Node> rowOf(const Fight& fight) {
    constexpr Color3 GREEN{0, 216, 80};
    constexpr float ROOM = 140; // of the replay
    constexpr Size FINGER{16, 8};
    auto words = HyperLable::create(wrapped(wordsOf(fight), VIEW.width - ROOM));
    auto row = native::ZQDataListItem::create();
    row->setContentSize(VIEW.width, words->height() + ROW_GAP);
    row->put(words, {0, ROW_GAP / 2});
    auto caption = engine::Label::create(text("MineWar_Replay_Label"), FONT_NAME, FONT_SMM_SIZE);
    caption->setColor(GREEN);
    auto again = engine::MenuItem::ofLabel(caption);
    again->setTouchGrowth(FINGER);
    again->onTap([fight] { replay(fight); });
    row->put(again, {VIEW.width - ROOM / 2, row->height() / 2});
    return row;
}

void open(const std::vector<Fight>& fights) {
    auto window = ModalWindow::open({.title = text("MineWar_Fight_Notice_Label")});
    auto list = native::ZQDataList::create(VIEW, {VIEW.width, 30}, false);
    list->setVerticalFillOrder(true);
    for (const Fight& fight : fights)
        list->addDataItem(rowOf(fight));
    list->reloadData();
    window->panel().put(list, LIST, {.anchor = {{0, 0}}});
    if (fights.empty())
        putLine(window->panel(), text("MineWar_NoFights"), LIST + Vec2{VIEW.width / 2, VIEW.height / 2}, VIEW.width);
}

} // namespace

namespace mineWarReport {

void noticeTheSituation() {
    askServer(NetPacketID::kMineFightInfoID, MineWarHandler::sendFightListPack,
              [](BuffPacket& packet) { open(mineWarPackData::receiveFightInfoList(packet)); });
}

void execOnlineTip(const Fight& attack) {
    showMail({.call = [attack] {
        showMessage(ago(attack) + attackOf(attack, plain(attack.challengerName)) +
                    outcomeFor(playerInfo::getPlayerID(), attack));
    }});
}

} // namespace mineWarReport
