#include "client/mineWarfare/mineWarScene.h"

#include "client/unbuilt.h"

namespace mineWarScene {

void createScene() { unbuilt("mineWarScene.createScene"); }

} // namespace mineWarScene
