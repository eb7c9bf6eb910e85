#include "client/contests/championship/ContestScene.h"

#include "client/contests/championship/BracketDlg.h"

void ContestScene::pushScene() { openDialog(shown_, contest_); }

void ContestScene::popScene() {
    if (shown_)
        shown_->free();
}

void ContestScene::updateShedulePanle(Bracket bracket) {
    if (shown_)
        shown_->show(std::move(bracket));
}

void ContestScene::createShedulePanel() {
    if (shown_)
        shown_->showRound();
}

void ContestScene::askAgain() {
    if (shown_)
        shown_->askAgain();
}

void ContestScene::showPlayerInfo(const Contender& player, const packData::GoodTipData& tip) {
    if (shown_)
        shown_->showPlayer(player, tip);
}
