// The player's bets of this championship, and what they come to.
#pragma once

#include "client/contests/championship/ContestModule.h"
#include "client/contests/championship/contestRecords.h"
#include "engine/ref.h"

class BetsPanel;

class MyGambleWin : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void createWindow();
    void updateView(const std::vector<PastBet>& bets);

  private:
    engine::Weak<BetsPanel> shown_;
};
