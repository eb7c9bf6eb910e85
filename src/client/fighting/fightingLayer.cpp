#include "client/fighting/fightingLayer.h"

#include "base/unbuilt.h"

namespace fightingLayer {

void pushScene() { unbuilt("fightingLayer.pushScene"); }

} // namespace fightingLayer
