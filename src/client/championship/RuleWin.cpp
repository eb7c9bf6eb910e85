#include "client/championship/RuleWin.h"

#include "base/unbuilt.h"

void RuleWin::createWindow() { unbuilt("csRuleWin.createWindow"); }
