/*
 * Reports the request to open the choice by name through unbuilt.
 */
#include "client/dragonLair/dragonLairScene.h"

#include "base/unbuilt.h"

namespace dragonLairScene {

void openDragonChoose() { unbuilt("dragonLairScene.openDragonChoose"); }

} // namespace dragonLairScene
