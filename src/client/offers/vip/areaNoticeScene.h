// The update notice: what is new in this version.
#pragma once

#include "engine/scene.h"

#include <string>

namespace areaNoticeScene {

void setNoticeInfo(const std::string& text, const std::string& version);
void createScene(engine::Scene& scene);

} // namespace areaNoticeScene
