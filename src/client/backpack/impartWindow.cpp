#include "client/backpack/impartWindow.h"

#include "base/unbuilt.h"

namespace impartWindow {

void showImpartWindow(int64_t) { unbuilt("impartWindow.showImpartWindow"); }
bool isImparting() { return unbuilt<bool>("impartWindow.isImparting"); }
void setImpartState(bool) { unbuilt("impartWindow.setImpartState"); }

} // namespace impartWindow
