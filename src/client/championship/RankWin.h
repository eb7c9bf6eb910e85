// The best players and their prizes.
#pragma once

#include "client/championship/ContestModule.h"
#include "client/championship/contestRecords.h"

class RankWin : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void createWindow();
    void updateView(const std::vector<RankedPlayer>& players);
};
