// The rules.
#pragma once

#include "client/championship/ContestModule.h"

class RuleWin : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void createWindow();
};
