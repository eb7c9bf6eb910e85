#include "client/pandemonium/pandemoniumScene.h"

#include "client/unbuilt.h"

namespace pandemoniumScene {

void requestScene() { unbuilt("pandemoniumScene.requestScene"); }

} // namespace pandemoniumScene
