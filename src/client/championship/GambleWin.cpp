#include "client/championship/GambleWin.h"

#include "base/unbuilt.h"

void GambleWin::setParam(int64_t, int64_t) { unbuilt("csGambleWin.setParam"); }
void GambleWin::createWindow() { unbuilt("csGambleWin.createWindow"); }
void GambleWin::updateView(const Contestant&, const Contestant&) { unbuilt("csGambleWin.updateView"); }
void GambleWin::updateGambleSuccess() { unbuilt("csGambleWin.updateGambleSuccess"); }
