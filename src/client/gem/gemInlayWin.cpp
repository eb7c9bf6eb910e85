#include "client/gem/gemInlayWin.h"

#include "base/unbuilt.h"

namespace gemInlayWin {

void createScene(Node&) { unbuilt("gemInlayWin.createScene"); }
void setNewHandStatus(bool) { unbuilt("gemInlayWin.setNewHandStatus"); }

} // namespace gemInlayWin
