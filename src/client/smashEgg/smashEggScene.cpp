#include "client/smashEgg/smashEggScene.h"

#include "base/unbuilt.h"

namespace smashEggScene {

void requestScene() { unbuilt("smashEggScene.requestScene"); }

} // namespace smashEggScene
