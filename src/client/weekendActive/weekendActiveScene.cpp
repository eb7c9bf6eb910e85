#include "client/weekendActive/weekendActiveScene.h"

#include "client/unbuilt.h"

namespace weekendActiveScene {

void requestScene() { unbuilt("weekendActiveScene.requestScene"); }

} // namespace weekendActiveScene
