#include "client/fighting/fightingLayer.h"

#include "client/unbuilt.h"

namespace fightingLayer {

void pushScene() { unbuilt("fightingLayer.pushScene"); }

} // namespace fightingLayer
