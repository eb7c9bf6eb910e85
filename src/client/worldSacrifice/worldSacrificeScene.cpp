#include "client/worldSacrifice/worldSacrificeScene.h"

#include "base/unbuilt.h"

namespace worldSacrificeScene {

void pushScene() { unbuilt("worldSacrificeScene.pushScene"); }

} // namespace worldSacrificeScene
