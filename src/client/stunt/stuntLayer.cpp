#include "client/stunt/stuntLayer.h"

#include "client/unbuilt.h"

namespace stuntLayer {

void pushScene() { unbuilt("stuntLayer.pushScene"); }

} // namespace stuntLayer
