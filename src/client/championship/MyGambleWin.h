// The player's bets of this championship, and what they come to.
#pragma once

#include "client/championship/ContestModule.h"
#include "client/championship/contestRecords.h"

class MyGambleWin : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void createWindow();
    void updateView(const std::vector<PastBet>& bets);
};
