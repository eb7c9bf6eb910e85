#include "client/backpack/rolePackLayer.h"

#include "base/unbuilt.h"

namespace rolePackLayer {

void pushScene() { unbuilt("rolePackLayer.pushScene"); }
void popScene() { unbuilt("rolePackLayer.popScene"); }
bool isOpen() { return unbuilt<bool>("rolePackLayer.isOpen"); }

} // namespace rolePackLayer
