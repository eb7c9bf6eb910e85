#include "client/championship/RepotWin.h"

#include "base/unbuilt.h"

void RepotWin::createWindow(const Match&) { unbuilt("csRepotWin.createWindow"); }
