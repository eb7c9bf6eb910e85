// Another first scene: a full-screen logo for a frame, then the loading scene. And two calls to a channel's phone side.
#pragma once

#include "engine/scene.h"

namespace advertisementScene {

engine::Ref<engine::Scene> createScene();

void recordValidUserInterface(); // after a role was created
void showJTBuoy();               // the channel's floating icon, after a login

} // namespace advertisementScene
