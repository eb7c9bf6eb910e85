#include "client/altar/altarWindow.h"

#include "base/unbuilt.h"

namespace altarWindow {

void showAltarWindow() { unbuilt("altarWindow.showAltarWindow"); }

} // namespace altarWindow
