// The main screen of a championship: the bracket of one group, round by round up to the final.
#pragma once

#include "base/lib/Common.h"
#include "client/contests/championship/ContestModule.h"
#include "client/contests/championship/contestRecords.h"
#include "client/items/model/packData_tips.h"

class BracketDlg;

class ContestScene : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void pushScene();
    void popScene();

    // --- What packets change in the open screen
    void updateShedulePanle(Bracket bracket);
    void createShedulePanel(); // again, after a bet
    void askAgain();           // a round has begun or ended
    void showPlayerInfo(const Contender& player, const packData::GoodTipData& tip);

  private:
    Weak<BracketDlg> shown_;
};
