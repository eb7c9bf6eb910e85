#include "client/pandemonium/pandemoniumScene.h"

#include "base/unbuilt.h"

namespace pandemoniumScene {

void requestScene() { unbuilt("pandemoniumScene.requestScene"); }

} // namespace pandemoniumScene
