/*
 * pushScene hands its qualified name to unbuilt and does nothing more.
 */
#include "client/thaumaturgy/thaumaturgyLayer.h"

#include "base/unbuilt.h"

namespace thaumaturgyLayer {

void pushScene() { unbuilt("thaumaturgyLayer.pushScene"); }

} // namespace thaumaturgyLayer
