// Signing up: the rules, what can be won, and the button.
#pragma once

#include "base/kit/modalWindow.h"
#include "client/contests/championship/ContestModule.h"

class SignPanel;

class SignWin : public ContestModule {
  public:
    using ContestModule::ContestModule;

    void createWindow();
    void closeWindow();
    void updateView(); // the server has told whether he has signed up

  private:
    Weak<SignPanel> shown_;
};
