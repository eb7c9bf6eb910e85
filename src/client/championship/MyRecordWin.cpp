#include "client/championship/MyRecordWin.h"

#include "base/unbuilt.h"

void MyRecordWin::createWindow() { unbuilt("csMyRecordWin.createWindow"); }
void MyRecordWin::updateView(const OwnStanding&, const std::vector<OwnMatch>&) { unbuilt("csMyRecordWin.updateView"); }
