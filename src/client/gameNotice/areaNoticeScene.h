// The update notice.
#pragma once

#include "engine/scene.h"

namespace areaNoticeScene {

void createScene(engine::Scene& scene);

} // namespace areaNoticeScene
