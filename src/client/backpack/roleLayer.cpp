#include "client/backpack/roleLayer.h"

#include "base/unbuilt.h"

namespace roleLayer {

void pushScene() { unbuilt("roleLayer.pushScene"); }

} // namespace roleLayer
