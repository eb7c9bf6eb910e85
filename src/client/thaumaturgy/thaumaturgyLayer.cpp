#include "client/thaumaturgy/thaumaturgyLayer.h"

#include "client/unbuilt.h"

namespace thaumaturgyLayer {

void pushScene() { unbuilt("thaumaturgyLayer.pushScene"); }

} // namespace thaumaturgyLayer
