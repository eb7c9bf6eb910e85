#include "client/slots/slotsWindow.h"

#include "base/unbuilt.h"

namespace slotsWindow {

void showSlotsWindow() { unbuilt("slotsWindow.showSlotsWindow"); }

} // namespace slotsWindow
