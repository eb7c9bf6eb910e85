// The update notice: what is new in this version.
#pragma once

#include "engine/scene.h"

#include <string>

namespace areaNoticeScene {

void setNoticeInfo(const std::string& text, const std::string& version);
engine::Ref<engine::Node> createScene(engine::Scene& scene);

} // namespace areaNoticeScene
