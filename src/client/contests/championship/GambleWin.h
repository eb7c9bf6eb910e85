// Backs one player of a pair with copper. The server names the two, and takes the bet.
#pragma once

#include "client/contests/championship/ContestModule.h"
#include "client/contests/championship/contestRecords.h"
#include "engine/ref.h"

class BetPanel;

class GambleWin : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void setParam(int64_t group, int64_t pairIndex); // of the pair, before the window opens
    void createWindow();
    void updateView(const Contestant& playerA, const Contestant& playerB);
    void updateGambleSuccess(); // the bet stands
    void endBets();             // once the round has begun, or is over

  private:
    int64_t group_ = 0, pairIndex_ = 0, round_ = 0;
    engine::Weak<BetPanel> shown_;
};
