#include "client/backpack/impartWindow.h"

#include "base/unbuilt.h"

namespace impartWindow {

bool isImparting() { return unbuilt<bool>("impartWindow.isImparting"); }
void setImpartState(bool) { unbuilt("impartWindow.setImpartState"); }

} // namespace impartWindow
