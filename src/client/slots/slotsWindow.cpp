#include "client/slots/slotsWindow.h"

#include "base/unbuilt.h"

namespace slotsWindow {

void pushScene() { unbuilt("slotsWindow.pushScene"); }

} // namespace slotsWindow
