// The player's own matches, each with its replay, and where he stands.
#pragma once

#include "client/contests/championship/ContestModule.h"
#include "client/contests/championship/contestRecords.h"
#include "engine/ref.h"

class RecordPanel;

class MyRecordWin : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void createWindow();
    void updateView(const OwnStanding& standing, const std::vector<OwnMatch>& matches);

  private:
    engine::Weak<RecordPanel> shown_;
};
