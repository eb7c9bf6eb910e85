#include "client/backpack/roleLayer.h"

#include "client/unbuilt.h"

namespace roleLayer {

void pushScene() { unbuilt("roleLayer.pushScene"); }

} // namespace roleLayer
