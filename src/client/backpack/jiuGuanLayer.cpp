#include "client/backpack/jiuGuanLayer.h"

#include "base/unbuilt.h"

namespace jiuGuanLayer {

void pushScene() { unbuilt("jiuGuanLayer.pushScene"); }

} // namespace jiuGuanLayer
