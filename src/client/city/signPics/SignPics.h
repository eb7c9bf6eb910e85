// A guide to the activities, as a screen of its own. Its buttons have nothing to do yet, and no other screen opens it.
#pragma once

#include "engine/scene.h"

namespace SignPics {

void initAndPush();
engine::Ref<engine::Scene> init();
void popScene();

} // namespace SignPics
