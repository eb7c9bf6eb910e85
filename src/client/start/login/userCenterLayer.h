// The user-centre form. No service stands behind it, and no control of this build opens it.
#pragma once

namespace userCenterLayer {

void pushScene();

} // namespace userCenterLayer
