#include "client/championship/MyGambleWin.h"

#include "base/unbuilt.h"

void MyGambleWin::createWindow() { unbuilt("csMyGambleWin.createWindow"); }
void MyGambleWin::updateView(const std::vector<PastBet>&) { unbuilt("csMyGambleWin.updateView"); }
