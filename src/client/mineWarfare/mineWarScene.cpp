#include "client/mineWarfare/mineWarScene.h"

#include "base/unbuilt.h"

namespace mineWarScene {

void createScene() { unbuilt("mineWarScene.createScene"); }

} // namespace mineWarScene
