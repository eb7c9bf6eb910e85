#include "client/backpack/rolePackLayer.h"

#include "client/unbuilt.h"

namespace rolePackLayer {

void pushScene() { unbuilt("rolePackLayer.pushScene"); }
void popScene() { unbuilt("rolePackLayer.popScene"); }
bool isOpen() { return unbuilt<bool>("rolePackLayer.isOpen"); }

} // namespace rolePackLayer
