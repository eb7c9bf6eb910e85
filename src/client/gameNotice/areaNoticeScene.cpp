#include "client/gameNotice/areaNoticeScene.h"

#include "base/unbuilt.h"

namespace areaNoticeScene {

void createScene(engine::Scene&) { unbuilt("areaNoticeScene.createScene"); }

} // namespace areaNoticeScene
