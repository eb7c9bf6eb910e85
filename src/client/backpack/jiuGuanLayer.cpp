#include "client/backpack/jiuGuanLayer.h"

#include "base/unbuilt.h"

namespace jiuGuanLayer {

void partnersChanged() { unbuilt("jiuGuanLayer.partnersChanged"); }
void pushScene() { unbuilt("jiuGuanLayer.pushScene"); }

} // namespace jiuGuanLayer
