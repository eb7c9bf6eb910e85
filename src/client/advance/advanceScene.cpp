#include "client/advance/advanceScene.h"

#include "client/unbuilt.h"

namespace advanceScene {

void pushScene() { unbuilt("advanceScene.pushScene"); }

} // namespace advanceScene
