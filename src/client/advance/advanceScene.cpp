#include "client/advance/advanceScene.h"

#include "base/unbuilt.h"

namespace advanceScene {

void pushScene() { unbuilt("advanceScene.pushScene"); }

} // namespace advanceScene
