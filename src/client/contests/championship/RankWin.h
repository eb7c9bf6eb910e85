// The best players and what they are worth.
#pragma once

#include "client/contests/championship/ContestModule.h"
#include "client/contests/championship/contestRecords.h"
#include "engine/ref.h"

class RankPanel;

class RankWin : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void createWindow();
    void closeWindow();
    void updateView(const std::vector<RankedPlayer>& players);

  private:
    engine::Weak<RankPanel> shown_;
};
