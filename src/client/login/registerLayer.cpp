#include "client/login/registerLayer.h"

#include "client/unbuilt.h"

namespace registerLayer {

void initAndPush() { unbuilt("registerLayer.initAndPush"); }

} // namespace registerLayer
