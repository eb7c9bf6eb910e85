#include "client/slots/slotsWindow.h"

#include "client/unbuilt.h"

namespace slotsWindow {

void pushScene() { unbuilt("slotsWindow.pushScene"); }

} // namespace slotsWindow
