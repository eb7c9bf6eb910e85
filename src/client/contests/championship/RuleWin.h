// The rules.
#pragma once

#include "client/contests/championship/ContestModule.h"

class RuleWin : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void createWindow();
};
