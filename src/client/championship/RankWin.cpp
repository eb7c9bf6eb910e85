#include "client/championship/RankWin.h"

#include "base/unbuilt.h"

void RankWin::createWindow() { unbuilt("csRankWin.createWindow"); }
void RankWin::updateView(const std::vector<RankedPlayer>&) { unbuilt("csRankWin.updateView"); }
