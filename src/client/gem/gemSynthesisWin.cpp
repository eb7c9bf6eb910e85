#include "client/gem/gemSynthesisWin.h"

#include "base/unbuilt.h"

namespace gemSynthesisWin {

void createScene(Node&) { unbuilt("gemSynthesisWin.createScene"); }

} // namespace gemSynthesisWin
