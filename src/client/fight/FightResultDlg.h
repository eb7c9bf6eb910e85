// What a battle ends with. The battle scene makes one for each battle (FightScene::setResultDlgCallBack) and the
// feature that fought fills it; its buttons leave the battle or replay it.
#pragma once

#include "base/lib/Common.h"

class FightResultDlg : public Node {
  public:
    static Ref<FightResultDlg> create(); // hidden, in the middle of the screen

    bool isHide() const { return !isVisible(); }

    void showWin();                           // the light of victory, then the battle is left by itself
    void showWinPvp(const std::string& text); // marked-up, as are the others
    void showLose(const std::string& text = "");
    void showMsg(const std::string& text);
};
