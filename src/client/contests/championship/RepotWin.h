// The fights of one pair, each with its replay.
#pragma once

#include "client/contests/championship/ContestModule.h"
#include "client/contests/championship/contestRecords.h"
#include "engine/ref.h"

class MatchPanel;

class RepotWin : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void createWindow(const Match& match); // once the server has told of it

  private:
    engine::Weak<MatchPanel> shown_;
};
