#include "client/beset/besetScene.h"

#include "client/unbuilt.h"

namespace besetScene {

void requestScene() { unbuilt("besetScene.requestScene"); }

} // namespace besetScene
