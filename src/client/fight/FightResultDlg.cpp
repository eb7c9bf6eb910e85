/*
 * Makes the hidden result dialog and, whichever result it is asked to show, reports the call by
 * name and leaves the battle through FightScene::onLeave, without becoming visible.
 */
#include "client/fight/FightResultDlg.h"

#include "base/unbuilt.h"
#include "client/fight/FightScene.h"

namespace {
// Nobody is held in a battle whose result cannot be shown yet.
void leaveUnbuilt(const char* name) {
    unbuilt(name);
    FightScene::onLeave();
}
} // namespace

// It has to start hidden: FightScene fills a dialog only while isHide() is true.
Ref<FightResultDlg> FightResultDlg::create() {
    auto dialog = engine::make<FightResultDlg>();
    dialog->setVisible(false);
    return dialog;
}

void FightResultDlg::showWin() { leaveUnbuilt("FightResultDlg.showWin"); }
void FightResultDlg::showWinPvp(const std::string&) { leaveUnbuilt("FightResultDlg.showWinPvp"); }
void FightResultDlg::showLose(const std::string&) { leaveUnbuilt("FightResultDlg.showLose"); }
void FightResultDlg::showMsg(const std::string&) { leaveUnbuilt("FightResultDlg.showMsg"); }
