#include "client/backpack/jiuGuanLayer.h"

#include "client/unbuilt.h"

namespace jiuGuanLayer {

void pushScene() { unbuilt("jiuGuanLayer.pushScene"); }

} // namespace jiuGuanLayer
