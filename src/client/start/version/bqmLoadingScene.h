// No screen opens this yet.
// Another first scene: the splash of one publisher's editions, a second for each picture, then the loading scene.
#pragma once

#include "engine/scene.h"

namespace bqmLoadingScene {

engine::Ref<engine::Scene> createScene();

} // namespace bqmLoadingScene
