/*
 * pushScene hands its qualified name to unbuilt and does nothing more.
 */
#include "client/stunt/stuntLayer.h"

#include "base/unbuilt.h"

namespace stuntLayer {

void pushScene() { unbuilt("stuntLayer.pushScene"); }

} // namespace stuntLayer
