#include "client/contests/faction/factionResult.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/fight/FightScene.h"

namespace {

constexpr Size WINDOW{560, 330};

std::string textOf(const factionData::Report& own) {
    constexpr int64_t WINNERS_SHARE = 1000, REPUTATION = 5; // a defeat pays that much less gold, and this
    const int64_t playerID = playerInfo::getPlayerID();
    const std::string rival = plain(own.player1ID == playerID ? own.player2Name : own.player1Name);
    if (own.isWonBy(playerID))
        return format(text("FACTION_WIN_MSG"), rival, own.streakCount, own.gold, own.reputation);
    return format(text("FACTION_LOSE_MSG"), rival, std::max<int64_t>(0, own.gold - WINNERS_SHARE), REPUTATION);
}

class ResultWindow : public ModalWindow {
  public:
    explicit ResultWindow(const factionData::Report& own);

  private:
    void showSecondsLeft();
    void leave();

    int64_t secondsLeft_ = 3;
    engine::Label* closing_ = nullptr;
};

ResultWindow::ResultWindow(const factionData::Report& own)
    : ModalWindow({.size = WINDOW, .closeImage = ""}) {
    constexpr float MIDDLE = WINDOW.width / 2, ROOM = WINDOW.width - 80;
    const bool isWon = own.isWonBy(playerInfo::getPlayerID());
    panel().put(engine::Sprite::create(isWon ? "ui/faction/win.png" : "ui/faction/lose.png"), {MIDDLE, 262});

    auto words = HyperLable::create(wrapped(textOf(own), ROOM));
    words->centreLines();
    panel().put(words, {MIDDLE - words->width() / 2, 168 - words->height() / 2});

    auto confirm = LButton::create("ui/common/tongyong1_upSkin.png",
                                   {.down = "ui/common/tongyong1_downSkin.png", .caption = text("IDS_CONFIRM")});
    confirm->setTapHandler([this] { leave(); });
    panel().put(confirm, {MIDDLE - confirm->width() / 2, 54});

    closing_ = &putLine(panel(), "", {MIDDLE, 34}, ROOM, FONT_NINE_SIZE, ccLGRAY);
    showSecondsLeft();
    closing_->runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] {
                                                             --secondsLeft_;
                                                             secondsLeft_ > 0 ? showSecondsLeft() : leave();
                                                         }))));
}

void ResultWindow::showSecondsLeft() {
    closing_->setText(format(text("FACTION_FIGHT_RESULT_DIALOG_AUTO_CLOSE_MSG"), secondsLeft_));
}

void ResultWindow::leave() {
    close();
    FightScene::onLeave();
}

} // namespace

void showFactionResult(const factionData::Report& own) { openWindow<ResultWindow>(own); }
