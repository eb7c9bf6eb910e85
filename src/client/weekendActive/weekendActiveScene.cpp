/*
 * requestScene hands its qualified name to unbuilt and does nothing more.
 */
#include "client/weekendActive/weekendActiveScene.h"

#include "base/unbuilt.h"

namespace weekendActiveScene {

void requestScene() { unbuilt("weekendActiveScene.requestScene"); }

} // namespace weekendActiveScene
