#include "client/contests/championship/RuleWin.h"

#include "base/common/GameString.h"
#include "base/kit/rulesPopup.h"
#include "client/contests/championship/Contest.h"

void RuleWin::createWindow() {
    showRules(text("Championship_RuleTitel"),
              contest_.terms.isBetweenServers ? text("CrossServerCS_Rules") : text("CHAMPIONSHIP_RULES"));
}
