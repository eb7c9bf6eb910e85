#include "client/beset/besetScene.h"

#include "base/unbuilt.h"

namespace besetScene {

void requestScene() { unbuilt("besetScene.requestScene"); }

} // namespace besetScene
