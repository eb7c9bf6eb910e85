#include "client/altar/altarWindow.h"

#include "client/unbuilt.h"

namespace altarWindow {

void showAltarWindow() { unbuilt("altarWindow.showAltarWindow"); }

} // namespace altarWindow
